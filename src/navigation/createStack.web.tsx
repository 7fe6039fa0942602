import {
  createNavigatorFactory,
  type StackNavigationState,
  StackRouter,
  useNavigationBuilder,
} from '@react-navigation/native'
import type { createNativeStackNavigator, NativeStackNavigatorProps } from '@react-navigation/native-stack'
import { StyleSheet, View } from 'react-native'
import type { RouteParams } from '@/design'

/** Every screen fills the stack, the last one is seen. The packages' own stack brings headers and their code. */
function Stack(props: NativeStackNavigatorProps) {
  const { state, descriptors, render } = useNavigationBuilder(StackRouter, props)
  return render(
    <View style={styles.stack}>
      {(state as StackNavigationState<RouteParams>).routes.map(({ key }, index) => {
        const isShown = index === state.index
        return (
          <View key={key} aria-hidden={!isShown} style={[styles.screen, !isShown && styles.covered]}>
            {descriptors[key]?.render()}
          </View>
        )
      })}
    </View>,
  )
}

export const createStack = createNavigatorFactory(Stack) as unknown as typeof createNativeStackNavigator

const styles = StyleSheet.create({
  stack: { flex: 1 },
  screen: StyleSheet.absoluteFill,
  covered: { display: 'none' },
})
