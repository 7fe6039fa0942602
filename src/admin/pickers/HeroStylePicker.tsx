/*
 * A modal that offers the hero styles as chips with a short explanation below; pressing one
 * reports it and closes.
 */
import { StyleSheet } from 'react-native'
import { Chip, ConsoleText, PickerModalShell } from '@/admin/kit'
import { HERO_STYLES } from '@/components/feed'
import { RadioGroup } from '@/design'

interface HeroStylePickerProps {
  visible: boolean
  /**
   * Wider than the type onPick reports: a stored style that is not offered is accepted and leaves
   * no chip active.
   */
  value: string
  onPick: (style: (typeof HERO_STYLES)[number]) => void
  onClose: () => void
}

/**
 * Indexed by the entries of HERO_STYLES, so a style added there needs a label here.
 */
const LABELS = { image: 'Image', gradient: 'Gradient' }

export const HeroStylePicker = ({ visible, value, onPick, onClose }: HeroStylePickerProps) => (
  <PickerModalShell visible={visible} onClose={onClose} title="Hero style">
    <RadioGroup label="Hero style" closes style={styles.chips}>
      {HERO_STYLES.map(style => (
        <Chip
          key={style}
          label={LABELS[style]}
          active={style === value}
          onPress={() => {
            // Reported first, then closed, as in the category picker.
            onPick(style)
            onClose()
          }}
        />
      ))}
    </RadioGroup>
    <ConsoleText tone="soft" size="body">
      {
        'Image: upload a hero photo via the R2 picker.\nGradient: two-color sweep with an optional centered emoji.'
      }
    </ConsoleText>
  </PickerModalShell>
)

const styles = StyleSheet.create({ chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 16 } })
