import { useNavigation } from '@react-navigation/native'
import { CardSurfaceV2, DEV_ROUTES, ThemedTextV2, useDevMode } from '@/design'

/** The diagnostics have no place in the sidebar. */
const LINKS = [...DEV_ROUTES, { route: 'DebugInfo', label: 'Debug Info' }]

/** Leads to the developer's screens at every width, while developer mode is on. */
export function DevRouteLinks() {
  const navigation = useNavigation()
  if (!useDevMode()) return null
  return LINKS.map(({ route, label }) => (
    <CardSurfaceV2 key={route} role="link" onPress={() => navigation.navigate(route as 'NewDesign')}>
      <ThemedTextV2 font="display" size="md">
        {label}
      </ThemedTextV2>
    </CardSurfaceV2>
  ))
}
