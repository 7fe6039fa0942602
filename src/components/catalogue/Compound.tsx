/*
 * Shows larger components at work, with a card for each: settings rows, a sheet, the end of a game
 * and a screen header. The toggle values belong to the caller and come in with their setter,
 * whereas the sheet and the game end keep their open state here. The header is not drawn in place;
 * its card only asks the caller to open it.
 */
import { type Dispatch, type SetStateAction, useState } from 'react'
import { View } from 'react-native'
import { GameEndOverlay } from '@/components/game'
import { SettingsRow, SlideUpSheet, ThemedButton, ThemedSurface, ThemedText, useTheme } from '@/design'
import { CatalogueCard, Muted } from './Section'

/**
 * The keys double as the names that toggle in Rows accepts, so another switch needs its field here
 * first.
 */
export interface Toggles {
  first: boolean
  second: boolean
}

interface CompoundProps {
  toggles: Toggles
  /**
   * Has to be a React state setter or act like one, because Rows hands it an updater function and
   * not a finished value.
   */
  onToggles: Dispatch<SetStateAction<Toggles>>
  onOpenHeader: () => void
}

export const Compound = ({ toggles, onToggles, onOpenHeader }: CompoundProps) => (
  <>
    <CatalogueCard title="SettingsRow">
      <Rows toggles={toggles} onToggles={onToggles} />
    </CatalogueCard>
    <CatalogueCard title="SlideUpSheet">
      <Sheet />
    </CatalogueCard>
    <CatalogueCard title="GameEndOverlay">
      <GameEnd />
    </CatalogueCard>
    <CatalogueCard title="ScreenHeader">
      <Muted>It keeps clear of the status bar, so its place is the top of a screen. This opens one.</Muted>
      <ThemedButton variant="secondary" onPress={onOpenHeader}>
        Open ScreenHeader demo
      </ThemedButton>
    </CatalogueCard>
  </>
)

/**
 * For rows that take a press handler but lead nowhere in the catalogue.
 */
const doNothing = () => {}

function Rows({ toggles, onToggles }: Pick<CompoundProps, 'toggles' | 'onToggles'>) {
  // Builds the trailing prop for one of the fields. Without "as const" the type of kind would
  // widen to string and no longer single out the toggle form.
  const toggle = (name: keyof Toggles) => ({
    kind: 'toggle' as const,
    value: toggles[name],
    // Starts from the latest state and not from this render's toggles, so two changes in quick
    // succession cannot undo each other. With first true and second false, switching second on
    // gives true for both.
    onValueChange: (value: boolean) => onToggles(before => ({ ...before, [name]: value })),
  })
  return (
    <ThemedSurface>
      <SettingsRow icon="settings" label="Chevron trailing" onPress={doNothing} />
      <SettingsRow icon="eye" label="Toggle on" trailing={toggle('first')} />
      <SettingsRow icon="hidden" label="Toggle off" trailing={toggle('second')} />
      <SettingsRow icon="music" label="Value trailing" trailing="Jewel Tone" onPress={doNothing} />
      <SettingsRow
        icon="info"
        label="With description"
        description="Secondary text describing this row"
        onPress={doNothing}
      />
      <SettingsRow icon="trophy" label="Destructive" destructive trailing="none" onPress={doNothing} />
      <SettingsRow icon="folder" label="Disabled" disabled />
    </ThemedSurface>
  )
}

/**
 * All three choices of the overlay just close it, so no game starts and no screen is left.
 */
function GameEnd() {
  const [isOpen, setOpen] = useState(false)
  const close = () => setOpen(false)
  return (
    <>
      <ThemedButton variant="cta" onPress={() => setOpen(true)}>
        End a game
      </ThemedButton>
      <GameEndOverlay visible={isOpen} replaySameWords={close} replayNewWords={close} backToMenu={close} />
    </>
  )
}

/**
 * The sheet's own onClose and the button inside it end in the same close. The sheet stays rendered
 * while shut, with visible false, which leaves it the chance to slide out; rendered on condition,
 * it would vanish at once.
 */
function Sheet() {
  const { spacing } = useTheme()
  const [isOpen, setOpen] = useState(false)
  const close = () => setOpen(false)
  return (
    <>
      <ThemedButton variant="cta" onPress={() => setOpen(true)}>
        Open sheet
      </ThemedButton>
      <SlideUpSheet label="SlideUpSheet" visible={isOpen} onClose={close}>
        <View style={{ padding: spacing['2xl'], gap: spacing.xl }}>
          <ThemedText role="heading" font="heading" size="2xl">
            SlideUpSheet
          </ThemedText>
          <Muted>
            It slides in and out. A tap beside it closes it as well; the handle at its top is only a sign.
          </Muted>
          <ThemedButton variant="cta" onPress={close}>
            Close
          </ThemedButton>
        </View>
      </SlideUpSheet>
    </>
  )
}
