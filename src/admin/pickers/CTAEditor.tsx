/*
 * A modal form that edits a button's label, its kind and, depending on the kind, an address or a
 * screen. Edits stay in the form's own state until Apply, which hands one finished FeedCta to
 * onChange and then closes; closing any other way hands over nothing. Apply stays disabled while
 * the label is blank or the target does not suit the chosen kind.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import {
  Caption,
  Chip,
  ConsoleField,
  ConsoleText,
  consoleColors,
  DMS_TOOLBAR_COLORS,
  PickerModalShell,
  PrimaryButton,
} from '@/admin/kit'
import { CTA_KINDS, type FeedCta } from '@/components/feed'
import { Control, RadioGroup, ScrollView } from '@/design'
import { addressOf } from '@/platform/links'

const KIND_LABELS: Record<FeedCta['kind'], string> = {
  url: 'Open URL',
  navigate: 'Navigate',
  dismiss: 'Dismiss',
}

interface FormProps {
  /**
   * Null means there is no button yet: the form starts with empty texts and the kind 'url'.
   */
  value: FeedCta | null
  onChange: (cta: FeedCta) => void
  onClose: () => void
  /** The screens that a button can lead to. */
  screenOptions: readonly string[]
}

/** What the button under an announcement says and does. */
export const CTAEditor = ({ visible, ...form }: FormProps & { visible: boolean }) => (
  <PickerModalShell visible={visible} onClose={form.onClose} title="Call-to-action button">
    <Form {...form} />
  </PickerModalShell>
)

/**
 * The value is copied into state when the form mounts, so a different value passed to a mounted
 * form does not replace what is in the fields.
 */
function Form({ value, onChange, onClose, screenOptions }: FormProps) {
  const [label, setLabel] = useState(value?.label ?? '')
  const [kind, setKind] = useState(value?.kind ?? 'url')
  // One target serves every kind. An address typed under 'url' is still here after a change to
  // 'navigate', where it matches no screen and so keeps Apply disabled until one is chosen.
  const [target, setTarget] = useState(value?.target ?? '')
  // A screen that was stored by other means stays a choice.
  const [screens] = useState(() => [
    ...new Set([...screenOptions, ...(value?.kind === 'navigate' && value.target ? [value.target] : [])]),
  ])
  // Keyed by kind, so a new kind of FeedCta will not compile until it gets its own rule.
  const leadsSomewhere: Record<FeedCta['kind'], boolean> = {
    url: addressOf(target) !== null,
    navigate: screens.includes(target),
    dismiss: true,
  }
  // An empty address disables Apply without a message; the alert waits until something has been
  // typed that cannot be opened.
  const isWrongAddress = kind === 'url' && target.trim() !== '' && !leadsSomewhere.url

  const apply = () => {
    const cta = { label: label.trim(), kind, target: kind === 'dismiss' ? null : target.trim() }
    // With a null value the kind is compared with undefined, so a new button always counts as
    // leading elsewhere.
    const leadsElsewhere = cta.kind !== value?.kind || cta.target !== value.target
    // Extra fields such as params belong to the old destination. Renaming a button for PlayMenu
    // with params { mode: 'tap' } keeps them, while switching it to BeatLibrary sends label, kind
    // and target alone, so that the new screen is not opened with another screen's params.
    onChange(leadsElsewhere ? cta : { ...value, ...cta })
    onClose()
  }

  return (
    <>
      <Caption>Label</Caption>
      <ConsoleField
        label={'e.g. "Take me there"'}
        aria-label="Label"
        autoCapitalize="sentences"
        value={label}
        onChangeText={setLabel}
      />
      <Caption>Kind</Caption>
      <RadioGroup label="Kind" style={styles.chips}>
        {CTA_KINDS.map(option => (
          <Chip
            key={option}
            label={KIND_LABELS[option]}
            active={option === kind}
            onPress={() => setKind(option)}
          />
        ))}
      </RadioGroup>
      {kind === 'url' && (
        <>
          <Caption>URL</Caption>
          <ConsoleField
            label="https://example.com"
            aria-label="URL"
            inputMode="url"
            value={target}
            onChangeText={setTarget}
          />
        </>
      )}
      {isWrongAddress && (
        <ConsoleText role="alert" tone="danger" size="body">
          The app cannot open this address.
        </ConsoleText>
      )}
      {kind === 'navigate' && (
        <>
          <Caption>Screen name</Caption>
          <ScrollView style={styles.screens}>
            <RadioGroup label="Screen name">
              {screens.map(screen => (
                <Control
                  key={screen}
                  role="radio"
                  aria-checked={screen === target}
                  gap={{ x: 0, y: 0 }}
                  onPress={() => setTarget(screen)}
                  style={({ pressed }) => [
                    styles.screen,
                    screen === target && styles.chosen,
                    pressed && styles.pressed,
                  ]}
                >
                  <ConsoleText size="body" weight={screen === target ? 'bold' : undefined}>
                    {screen}
                  </ConsoleText>
                </Control>
              ))}
            </RadioGroup>
          </ScrollView>
        </>
      )}
      <PrimaryButton label="Apply" disabled={!label.trim() || !leadsSomewhere[kind]} onPress={apply} />
    </>
  )
}

/**
 * The screen list stops at 160. Its rows are at least 44 high, so no more than three fit
 * completely and the rest are reached by scrolling.
 */
const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  screens: { flexGrow: 0, maxHeight: 160, borderRadius: 8, borderWidth: 1, borderColor: consoleColors.line },
  screen: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 12 },
  chosen: { backgroundColor: DMS_TOOLBAR_COLORS.primary },
  pressed: { opacity: 0.8 },
})
