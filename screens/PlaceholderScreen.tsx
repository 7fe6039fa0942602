/*
 * Stands in for a route by showing its title and a note that it is not built yet.
 */
import { useNavigation, useRoute } from '@react-navigation/native'
import { FormScreenV2, ROUTE_TITLES, ThemedTextV2 } from '@/design'

/** Says honestly that a route has no screen yet. */
export function PlaceholderScreen() {
  const navigation = useNavigation()
  // The title is looked up by route name; a route without an entry in ROUTE_TITLES shows its bare
  // name.
  const { name } = useRoute()
  const title = (
    <ThemedTextV2 role="heading" aria-level={2} font="display" size="xl">
      {ROUTE_TITLES[name as keyof typeof ROUTE_TITLES]?.title ?? name}
    </ThemedTextV2>
  )
  // With no history to go back to, as when the route was the first one opened, the back button
  // leads to Splash.
  return (
    <FormScreenV2
      onBack={() => (navigation.canGoBack() ? navigation.goBack() : navigation.navigate('Splash'))}
    >
      {title}
      <ThemedTextV2 variant="secondary" size="md">
        This screen is not built yet.
      </ThemedTextV2>
    </FormScreenV2>
  )
}
