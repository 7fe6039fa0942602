import { StyleSheet } from 'react-native'
import { useAdminAuth } from '@/admin/access'
import { ConsoleText, consoleColors, DmsButton } from '@/admin/kit'
import { Control, useStore } from '@/design'
import { rescoring } from './rescoring'

export function RescoringTools() {
  const mayEdit = useAdminAuth().can('wordLists', 'edit')
  const isShown = useStore(rescoring, ({ isOffered }) => isOffered)
  const progress = useStore(rescoring, ({ isRunning, done, total }) => isRunning && `${done} of ${total}`)
  if (!mayEdit) return null
  const isRunning = progress !== false
  return (
    <>
      {isShown && (
        <DmsButton
          label={isRunning ? `Recalculating: ${progress}` : 'Recalculate Complexity Scores'}
          disabled={isRunning}
          onPress={() => void rescoring.run()}
        />
      )}
      <Control
        label={isShown ? 'Hide complexity tools' : 'Show complexity tools'}
        gap={{ x: 8 }}
        disabled={isRunning}
        onPress={() => rescoring.offer(!isShown)}
        style={({ pressed }) => [styles.toggle, (pressed || isRunning) && styles.dimmed]}
      >
        <ConsoleText weight="bold">{isShown ? '×' : '+'}</ConsoleText>
      </Control>
    </>
  )
}

const styles = StyleSheet.create({
  toggle: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: consoleColors.line,
  },
  dimmed: { opacity: 0.6 },
})
