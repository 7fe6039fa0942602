import type { ReactNode } from 'react'
import { ActivityIndicator, ScrollView, StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { consoleColors } from '@/admin/kit'
import { usePlayerBottomPadding } from '@/components/player'

/** The dark page on which the console asks and waits. */
export function GatePage({ children }: { children?: ReactNode }) {
  const { top } = useSafeAreaInsets()
  const paddingBottom = usePlayerBottomPadding()
  return (
    <ScrollView
      style={styles.page}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={[styles.content, { paddingTop: top + 24, paddingBottom: paddingBottom + 24 }]}
    >
      {children ?? <ActivityIndicator aria-label="Loading" size="large" color="#FFFFFF" />}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: consoleColors.page },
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
