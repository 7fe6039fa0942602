import { View, type ViewProps } from 'react-native'
import { spokenAloud } from '../type/spokenAloud'

interface Props extends ViewProps {
  role: 'status' | 'alert'
}

/** What appears by itself to tell the player something. */
export const Message = (view: Props) => <View {...view} {...spokenAloud(view.role)} />
