import { useNavigation } from '@react-navigation/native'

/** For routes that somebody wrote down; one that the app does not have opens nothing. */
export function useOpenRoute() {
  const navigation = useNavigation()
  return (name: string, params?: object): void => {
    if (!navigation.getState()?.routeNames.includes(name)) return
    ;(navigation.navigate as (name: string, params?: object) => void)(name, params)
  }
}
