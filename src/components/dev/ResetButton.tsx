/*
 * Asks for confirmation, clears the app's data through playbackActions and sends navigation back
 * to the Splash screen. The reset flag comes from the parent and both renames and disables the
 * button while the work runs.
 */
import { confirmDialog } from '@/components/editor'
import { playbackActions } from '@/components/playback'
import { AppStart } from '@/components/start'
import { messageOf } from '@/core'
import type { NavigationRef } from '@/design'
import { dialogs } from '@/platform/dialogs'
import { PanelButton } from './PanelButton'

const isCertain = () =>
  confirmDialog({
    title: 'Reset App & Re-onboard?',
    message:
      'This will clear all data (stats, settings, downloads) and restart the app into onboarding. Are you sure?',
    confirmText: 'Yes, Reset',
    destructive: true,
  })

interface Props {
  /** The overlay remembers it while another tab is shown. */
  isResetting: boolean
  setResetting: (isResetting: boolean) => void
  onHide: () => void
  navigationRef: NavigationRef
}

/** Makes the app new to this device again, and starts it. */
export function ResetButton({ isResetting, setResetting, ...props }: Props) {
  // The order matters. A refusal returns before the flag is set, so the button does not change.
  // Hiding the overlay, restarting and navigating come after the awaited reset, so if that fails
  // the user stays on the same screen with the overlay open and gets the message.
  async function reset() {
    if (!(await isCertain())) return
    setResetting(true)
    try {
      await playbackActions.resetAndReonboard()
      props.onHide()
      AppStart.restart()
      // Under a new key its screen begins anew.
      const key = `Splash-reset-${Date.now()}`
      // The new state has Splash as its single route, so going back cannot lead to a screen from
      // before the reset.
      props.navigationRef.resetRoot({ index: 0, routes: [{ name: 'Splash', key }] })
    } catch (error) {
      void dialogs.tell('Error', `Failed to reset: ${messageOf(error)}`)
    } finally {
      // Runs after success too, since the overlay that holds the flag stays mounted when hidden.
      setResetting(false)
    }
  }

  return (
    <PanelButton
      title={isResetting ? 'Resetting...' : 'Reset & Re-onboard'}
      kind="danger"
      disabled={isResetting}
      onPress={reset}
    />
  )
}
