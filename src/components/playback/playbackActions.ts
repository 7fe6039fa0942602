import { loopActions } from './actions/loopActions'
import { markActions } from './actions/markActions'
import { queueActions } from './actions/queueActions'
import { resetActions } from './actions/resetActions'
import { settingActions } from './actions/settingActions'
import { soundActions } from './actions/soundActions'

/** Everything that a screen can do to the sound and to what is remembered of it. */
export const playbackActions = {
  ...soundActions,
  ...queueActions,
  ...loopActions,
  ...markActions,
  ...settingActions,
  ...resetActions,
}
