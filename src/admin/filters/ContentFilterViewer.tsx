/*
 * Lets an admin look up the built-in word lists by category. The chosen category decides which
 * list is fetched from ContentFilterManager, and the search text then narrows that list on each
 * render. Nothing is written back: the state here is just the choice, the search text and the
 * counts taken on mount.
 */
import { useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Chip, ConsoleField, ConsoleText, consoleColors } from '@/admin/kit'
import { counted, plainText } from '@/core'
import { RadioGroup, ScrollView } from '@/design'
import { ContentFilterManager } from '@/words'
import { CATEGORIES, noteOf } from './categories'

/** The words that the app hides, to look up. They are built in, so nothing here can be changed. */
export function ContentFilterViewer() {
  // Passed uncalled, so React runs it once on mount and later renders reuse the counts.
  const [counts] = useState(ContentFilterManager.getCategories)
  const [category, setCategory] = useState(CATEGORIES[0])
  const [search, setSearch] = useState('')
  // Typing in the search field reuses this list; a new category fetches another. The words also
  // serve as React keys below, so a list must not repeat one.
  const words = useMemo(() => (category ? ContentFilterManager.getWords(category.key) : []), [category])
  const wanted = plainText(search)
  // Every string includes the empty one, so an empty wanted text shows the whole list.
  const shown = words.filter(word => word.includes(wanted))
  // Stands below the hooks because React needs them to run in the same order on each render.
  if (!category) return null
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <ConsoleText size="body" tone="soft">
        Read-only. These lists ship in the app bundle (data/contentFilters/en). To change them, edit the
        source and rebuild the app.
      </ConsoleText>
      <RadioGroup label="Category" style={styles.chips}>
        {CATEGORIES.map(choice => (
          <Chip
            key={choice.key}
            label={`${choice.label}${choice.isLocked ? ' (locked)' : ''} · ${counts[choice.key]?.count ?? 0}`}
            active={choice === category}
            onPress={() => {
              setCategory(choice)
              // Without this the new category would open already narrowed by the old search.
              setSearch('')
            }}
          />
        ))}
      </RadioGroup>
      <ConsoleField label="Filter words…" value={search} onChangeText={setSearch} />
      <ConsoleText role="status" size="body" tone="soft">
        {counted(shown.length, 'word')} — {noteOf(category)}
      </ConsoleText>
      <View role="list" style={styles.words}>
        {shown.map(word => (
          <View key={word} role="listitem" style={styles.word}>
            <ConsoleText size="body">{word}</ConsoleText>
          </View>
        ))}
      </View>
      {shown.length === 0 && <ConsoleText tone="soft">No words match.</ConsoleText>}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: { width: '100%', maxWidth: 1100, alignSelf: 'center', padding: 16, gap: 16 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 8, rowGap: 16 },
  words: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  word: {
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 12,
    backgroundColor: consoleColors.raised,
  },
})
