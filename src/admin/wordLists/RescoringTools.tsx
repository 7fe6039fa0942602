import { useState } from 'react'
import { useAdminAuth } from '@/admin/access'
import { consoleColors, DmsButton } from '@/admin/kit'
import { rescoring, useRescoring } from './rescoring'

/** Seldom needed, so a button in the console's header folds it out. */
export function RescoringTools() {
  const mayEdit = useAdminAuth().can('wordLists', 'edit')
  const [isShown, show] = useState(false)
  const progress = useRescoring(({ isRunning, done, total }) => isRunning && `${done} of ${total}`)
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
      <DmsButton
        label={isShown ? '×' : '+'}
        name={isShown ? 'Hide complexity tools' : 'Show complexity tools'}
        color={consoleColors.line}
        disabled={isRunning}
        onPress={() => show(!isShown)}
      />
    </>
  )
}
