/*
 * Explains in words how the screen templates use narrow and wide windows, with a heading and a
 * muted paragraph for each note in one card. Nothing here measures the window, so the numbers in
 * the texts have to be kept in step with the templates by hand.
 */
import { View } from 'react-native'
import { ThemedText } from '@/design'
import { CatalogueCard, Muted } from './Section'

/**
 * The keys become the headings on screen, and the order of the entries is the order shown.
 */
const NOTES = {
  HubScreen:
    'Phone: from edge to edge. Tablet and desktop: the sidebar stands beside it, and the hub keeps the main pane.',
  FormScreen:
    'Phone: a column as wide as the window. Tablet and desktop: the column ends at 640 px and is centred, so that forms do not stretch.',
  LibraryScreen:
    'useLibraryColumns() says how many columns there are: 1 on a phone, 2 on a tablet, 3 on a desktop. The cards flow into them.',
  DetailScreen:
    'Phone: the detail pane alone. Tablet and desktop: a master pane of 320 px on the left, where the screen gives one; without it, the same as FormScreen.',
  PickerScreen:
    'Phone: the whole window. Tablet and desktop: a centred column of at most 640 px. Always a cross and never a way back; it comes up from below.',
  GameplayScreen:
    'Phone: the game from edge to edge. Tablet and desktop: room for a rail of 280 px on the right, for a tap target or a switch that would otherwise lie below the game.',
}

/**
 * The headings are level 4 because the card's own title is level 3 by default.
 */
export const ResponsiveNotes = () => (
  <CatalogueCard title="How templates use the window">
    {Object.entries(NOTES).map(([title, text]) => (
      <View key={title}>
        <ThemedText role="heading" aria-level={4} font="heading" weight="semibold" size="md">
          {title}
        </ThemedText>
        <Muted>{text}</Muted>
      </View>
    ))}
  </CatalogueCard>
)
