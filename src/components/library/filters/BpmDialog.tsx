import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import {
  Backdrop,
  Control,
  DialogCard,
  fontFace,
  fontSizes,
  Overlay,
  radii,
  spacing,
  TextInput,
  ThemedTextV2,
  useDesignTokens,
} from '@/design'
import { bpmEntry, type Range, typedRange } from './bpmRange'

interface Props {
  visible: boolean
  range: Range
  domain: Range
  onDone: (range: Range) => void
  onClose: () => void
}

/** For exact numbers, and for a slider whose ends have met. */
export function BpmDialog({ visible, onClose, ...form }: Props) {
  return (
    <Overlay visible={visible} onRequestClose={onClose} role="dialog" label="BPM range">
      <Backdrop onPress={onClose} />
      <DialogCard maxWidth={260}>
        <Form {...form} />
      </DialogCard>
    </Overlay>
  )
}

function Form({ range, domain, onDone }: Omit<Props, 'visible' | 'onClose'>) {
  const [min, setMin] = useState(String(range.min))
  const [max, setMax] = useState(String(range.max))
  const finish = () => onDone(typedRange(min, max, domain))
  return (
    <>
      <ThemedTextV2 role="heading" aria-level={3} weight="bold" size="md" style={styles.title}>
        BPM range
      </ThemedTextV2>
      <View style={styles.fields}>
        <Field name="MIN" text={min} onChange={setMin} placeholder={domain.min} onSubmit={finish} />
        <ThemedTextV2 variant="tertiary" style={styles.dash}>
          –
        </ThemedTextV2>
        <Field name="MAX" text={max} onChange={setMax} placeholder={domain.max} onSubmit={finish} />
      </View>
      <Control onPress={finish} style={styles.done}>
        <ThemedTextV2 variant="accent" weight="bold" size="md">
          Done
        </ThemedTextV2>
      </Control>
    </>
  )
}

interface FieldProps {
  name: string
  text: string
  placeholder: number
  onChange: (text: string) => void
  onSubmit: () => void
}

function Field({ name, text: entry, placeholder, onChange, onSubmit }: FieldProps) {
  const { grid, surface, text } = useDesignTokens()
  return (
    <View style={styles.field}>
      <ThemedTextV2 variant="tertiary" size="caption" style={styles.name}>
        {name}
      </ThemedTextV2>
      <TextInput
        aria-label={name}
        value={entry}
        onChangeText={text => onChange(bpmEntry(text))}
        onSubmitEditing={onSubmit}
        selectTextOnFocus
        inputMode="numeric"
        placeholder={String(placeholder)}
        placeholderTextColor={text.tertiary}
        style={[
          styles.input,
          {
            color: text.primary,
            borderColor: surface.chipInactiveBorder,
            backgroundColor: grid.cellEmptyBackground,
          },
        ]}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  title: { textAlign: 'center' },
  fields: { flexDirection: 'row', alignItems: 'flex-end', gap: spacing.md, marginTop: spacing.xl },
  dash: { paddingBottom: 14 },
  field: { flex: 1, minWidth: 0, gap: spacing.xs },
  name: { textAlign: 'center', letterSpacing: 0.5 },
  input: {
    height: 48,
    width: '100%',
    borderWidth: 1,
    borderRadius: radii.button,
    textAlign: 'center',
    fontFamily: fontFace('body', 'bold'),
    fontSize: fontSizes.lg,
  },
  done: {
    alignSelf: 'center',
    marginTop: spacing.xxl,
    paddingHorizontal: spacing.xxl,
    paddingVertical: spacing.sm,
  },
})
