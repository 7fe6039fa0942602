import { useState } from 'react'
import { AnalyticsManager } from '@/core'
import { SettingRow } from './SettingRow'

export function AnalyticsSwitch() {
  const [value, setValue] = useState(AnalyticsManager.getEnabled)
  const change = (next: boolean) => {
    setValue(next)
    void AnalyticsManager.setEnabled(next)
  }
  return (
    <SettingRow
      label="Analytics"
      description="Help improve the app by sharing anonymous usage data"
      trailing={{ kind: 'toggle', value, onValueChange: change }}
    />
  )
}
