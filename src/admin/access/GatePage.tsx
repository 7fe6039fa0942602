import type { ReactNode } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BackControl, consoleColors } from '@/admin/kit'
import { ScrollView, usePlayerBottomPadding } from '@/design'

/** The dark page on which the console asks and waits. */
export function GatePage({ children }: { children?: ReactNode }) {
  const { top } = useSafeAreaInsets()
  const paddingBottom = usePlayerBottomPadding()
  return (
    <View style={styles.page}>
      <View style={[styles.back, { top: top + 16 }]}>
        <BackControl />
      </View>
      <ScrollView
        contentContainerStyle={[styles.content, { paddingTop: top + 56, paddingBottom: paddingBottom + 24 }]}
      >
        {children ?? <ActivityIndicator aria-label="Loading" size="large" color="#FFFFFF" />}
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: consoleColors.page },
  back: { position: 'absolute', left: 12, zIndex: 1 },
  content: {
    flexGrow: 1,
    justifyContent: 'center',
    gap: 16,
    width: '100%',
    maxWidth: 420,
    alignSelf: 'center',
    paddingHorizontal: 24,
  },
})
