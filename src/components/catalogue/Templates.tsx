/*
 * Lists the screen templates as rows and reports the pressed one by name through `onOpen`; what
 * opening means is left to the caller.
 */
import { SettingsRow, ThemedSurface } from '@/design'
import type { DemoName } from './demos'
import { CatalogueCard, Muted } from './Section'

/**
 * `Partial` because a demo may go without a row: `ScreenHeader` is a `DemoName` but has none here.
 * A key that is no `DemoName` does not compile.
 */
const TEMPLATES: Partial<Record<DemoName, string>> = {
  HubScreen: 'Top-level destination, no back, optional trailing slot',
  FormScreen: 'Settings / info — centered max-width 640 column on tablet+',
  LibraryScreen: 'Browseable list — 1 / 2 / 3 columns by breakpoint',
  DetailScreen: 'One item in depth — split view on tablet+',
  PickerScreen: 'Focused choice flow — close-X, modal presentation',
  GameplayScreen: 'Full-bleed gameplay — optional 280px side rail on tablet+',
}

/**
 * `Object.entries` gives its keys as plain strings, hence the cast. It holds because the type of
 * `TEMPLATES` admits no other keys.
 */
export const Templates = ({ onOpen }: { onOpen: (name: DemoName) => void }) => (
  <CatalogueCard title="Open a template">
    <Muted>
      Each opens as a real screen with placeholder content. Resize the window while it is open: wide windows
      centre columns, add some to grids, and show split views and side rails.
    </Muted>
    <ThemedSurface>
      {Object.entries(TEMPLATES).map(([name, description]) => (
        <SettingsRow
          key={name}
          label={name}
          description={description}
          onPress={() => onOpen(name as DemoName)}
        />
      ))}
    </ThemedSurface>
  </CatalogueCard>
)
