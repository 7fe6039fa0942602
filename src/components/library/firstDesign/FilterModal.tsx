/*
 * Lets the player narrow the library by genre, mood, artist, tempo and three switches. Choices of
 * names go straight to playbackActions and the switches to setShow, so they count before "Apply"
 * is pressed. One piece of state, picker, decides which sheet is up: the filter sheet while it is
 * null, otherwise the list whose title it holds. Closing a list sets it back to null, which brings
 * the filter sheet back.
 */
import { useState } from 'react'
import { playbackActions } from '@/components/playback'
import type { BeatRecord } from '@/core'
import { SettingsRow } from '@/design'
import { clearFilters, setShow, useFilterChoices, useLibraryFilters } from '../libraryFilters'
import { BpmFields, useBpmTexts } from './BpmFields'
import { MultiSelectModal } from './MultiSelectModal'
import { Sheet, SheetGroup, SheetLabel } from './Sheet'

interface Props {
  visible: boolean
  onClose: () => void
  beats: readonly BeatRecord[]
  /** How many of them are not on the device. */
  downloadableCount: number
}

/**
 * One name stands for itself, several become a count, and none gives way to the fallback: ['Trap']
 * reads "Trap", ['Trap', 'Drill'] reads "2 selected" and [] reads "All Genres".
 */
const summary = (names: readonly string[], none: string) =>
  names.length > 1 ? `${names.length} selected` : (names[0] ?? none)

/** The first design's filters. A list of names slides in over the sheet, which then comes back. */
export function FilterModal({ visible, onClose, beats, downloadableCount }: Props) {
  const { filters, show } = useLibraryFilters()
  const choices = useFilterChoices(beats)
  const bpm = useBpmTexts(filters.bpmRange)
  const [picker, setPicker] = useState<string | null>(null)
  // Each title is the row's label, the React key and the value that picker is compared with, so no
  // two may be alike. The selections come from useLibraryFilters, which has already dropped names
  // that no beat has, so the next press in a list also stores the selection without them.
  const lists = [
    {
      title: 'Genres',
      items: choices.genres,
      selectedItems: filters.selectedGenres,
      onSelectionChange: playbackActions.setSelectedGenres,
    },
    {
      title: 'Moods',
      items: choices.moods,
      selectedItems: filters.selectedMoods,
      onSelectionChange: playbackActions.setSelectedMoods,
    },
    {
      title: 'Artists',
      items: choices.artists,
      selectedItems: filters.selectedArtists,
      onSelectionChange: playbackActions.setSelectedArtists,
    },
  ]
  const toggle = (key: keyof typeof show) =>
    ({
      kind: 'toggle',
      value: show[key] as boolean,
      // Goes through setShow because two of the switches exclude each other: turning on "Hidden
      // Beats Only" turns "Favorites Only" off.
      onValueChange: (value: boolean) => setShow(key, value),
    }) as const
  return (
    <>
      <Sheet
        visible={visible && picker === null}
        title="Filters"
        done="Apply"
        onClose={onClose}
        onClear={clearFilters}
      >
        <SheetLabel>CONTENT</SheetLabel>
        <SheetGroup>
          {lists.map(({ title, selectedItems }) => (
            <SettingsRow
              key={title}
              label={title}
              trailing={summary(selectedItems, `All ${title}`)}
              onPress={() => setPicker(title)}
            />
          ))}
          <BpmFields key="BPM" {...bpm} />
        </SheetGroup>
        <SheetLabel>SHOW</SheetLabel>
        <SheetGroup>
          <SettingsRow
            label="Downloadable Beats"
            description={`${downloadableCount} beats not yet downloaded`}
            trailing={toggle('showDownloadable')}
          />
          <SettingsRow label="Favorites Only" trailing={toggle('showFavoritesOnly')} />
          <SettingsRow label="Hidden Beats Only" trailing={toggle('showHiddenOnly')} />
        </SheetGroup>
      </Sheet>
      {lists.map(list => (
        <MultiSelectModal
          searchable
          key={list.title}
          {...list}
          visible={visible && picker === list.title}
          onClose={() => setPicker(null)}
        />
      ))}
    </>
  )
}
