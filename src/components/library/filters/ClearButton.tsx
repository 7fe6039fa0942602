import { Control, ThemedTextV2 } from '@/design'

interface Props {
  text: string
  disabled: boolean
  onPress: () => void
}

export function ClearButton({ text, disabled, onPress }: Props) {
  return (
    <Control disabled={disabled} onPress={onPress} style={({ pressed }) => ({ opacity: pressed ? 0.6 : 1 })}>
      <ThemedTextV2 weight="semibold" size="caption" variant={disabled ? 'tertiary' : 'accent'}>
        {text}
      </ThemedTextV2>
    </Control>
  )
}
