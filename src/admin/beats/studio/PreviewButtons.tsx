/*
 * Offers three places to start the preview from, each described by a function from the form's
 * values to a position. The same function serves twice: here it tells whether the button can be
 * used, and in the preview's playFrom it yields the position. The alert below the row appears when
 * the address now in the form has failed to play.
 */
import { View } from 'react-native'
import { ThemedText, useStore } from '@/design'
import type { BeatForm } from '../useBeatForm'
import { StudioButton, studioRow } from './StudioButton'
import { type BeatPreview, type StartOf, startOfIntro } from './useBeatPreview'

const STARTS: readonly { label: string; startOf: StartOf }[] = [
  { label: 'Preview', startOf: () => 0 },
  { label: 'From Beat Drop', startOf: beat => beat.beatDropMs },
  { label: 'From Intro', startOf: startOfIntro },
]

export function PreviewButtons({ editor, preview }: { editor: BeatForm; preview: BeatPreview }) {
  return (
    <>
      <View style={studioRow}>
        {STARTS.map(start => (
          <StartButton key={start.label} {...start} editor={editor} preview={preview} />
        ))}
      </View>
      {preview.hasFailed && (
        <ThemedText role="alert" font="body" weight="semibold" size="md">
          This sound cannot be played. Check the MP3 URL and your connection.
        </ThemedText>
      )}
    </>
  )
}

interface StartButtonProps {
  label: string
  startOf: StartOf
  editor: BeatForm
  preview: BeatPreview
}

function StartButton({ label, startOf, editor, preview }: StartButtonProps) {
  // Compares with null because 0 is a valid start. Only the answer is kept here; the position
  // itself is worked out at the press, from the draft as it is then.
  const hasStart = useStore(editor, ({ draft }) => startOf(draft) !== null)
  return (
    <StudioButton
      label={label}
      disabled={!preview.hasSound || !hasStart}
      onPress={() => preview.playFrom(startOf)}
    />
  )
}
