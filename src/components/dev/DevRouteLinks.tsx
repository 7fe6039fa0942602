import { useNavigation } from '@react-navigation/native'
import { SettingRow } from '@/components/settings'
import { DEV_ROUTES, useDevMode } from '@/design'

/** The diagnostics have no place in the sidebar. */
const LINKS = [...DEV_ROUTES, { route: 'DebugInfo', label: 'Debug Info' }]

/** Leads to the developer's screens at every width, while developer mode is on. */
export function DevRouteLinks() {
  const navigation = useNavigation()
  if (!useDevMode()) return null
  return LINKS.map(({ route, label }) => (
    <SettingRow key={route} label={label} onPress={() => navigation.navigate(route as 'NewDesign')} />
  ))
}
