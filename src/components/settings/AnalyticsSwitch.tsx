/*
 * Shows the analytics setting as a toggle row. The value comes from the manager's store and a
 * press goes back to the manager, so no state is kept here.
 */
import { AnalyticsManager } from '@/core'
import { useStore } from '@/design'
import { SettingRow } from './SettingRow'

export function AnalyticsSwitch() {
  const value = useStore(AnalyticsManager, AnalyticsManager.getEnabled)
  return (
    <SettingRow
      label="Analytics"
      description="Help improve the app by sharing anonymous usage data"
      trailing={{
        kind: 'toggle',
        value,
        onValueChange: isEnabled => void AnalyticsManager.setEnabled(isEnabled),
      }}
    />
  )
}
