import { confirm } from '@/components/editor'
import { fetchBeat, playbackActions } from '@/components/playback'
import { type BeatRecord, type NamedBeat, unawaited } from '@/core'
import { BeatCatalogue, getBeatGenres, getBeatMoods } from '@/game'
import { dialogs } from '@/platform/dialogs'
import { BeatDownloads, trackOf } from '@/playback'

export interface BeatAction {
  label: string
  run: () => void
  isDestructive?: boolean
  disabled?: boolean
  /** What it does shows in the library. */
  opensLibrary?: boolean
}

interface Marks {
  isFavorite: boolean
  isHidden: boolean
  isDownloaded: boolean
}

async function hide(beatId: string, title: string) {
  const message = `Are you sure you want to hide "${title}" from your library?`
  const isSure = await confirm({ title: 'Hide Beat', message, confirmText: 'Hide', destructive: true })
  if (isSure) await playbackActions.toggleHidden(beatId)
}

async function removeDownload(beatId: string, title: string) {
  const message = `Are you sure you want to delete "${title}" from your downloads?`
  const question = { title: 'Remove Download', message, confirmText: 'Delete', destructive: true }
  if (!(await confirm(question))) return
  try {
    await BeatDownloads.remove(beatId)
  } catch (error) {
    console.error('Error removing download:', error)
    void dialogs.tell('The download could not be removed', 'Please try again.')
  }
}

/** Everything that a player can do with one beat. Each menu picks what it shows. */
export function beatActions(beat: NamedBeat, { isFavorite, isHidden, isDownloaded }: Marks) {
  const { beatId = '', beatTitle = '', beatArtist = '' } = beat
  const record = BeatCatalogue.find(beatId) ?? (beat as BeatRecord)
  const filter = (kind: string, name: string, select: (names: string[]) => void): BeatAction => ({
    label: `Filter by ${kind}: ${name}`,
    run: () => select([name]),
    opensLibrary: true,
  })
  const queue = (label: string, add: (track: ReturnType<typeof trackOf>) => void): BeatAction => ({
    label: `Add to Queue: ${label}`,
    run: () => add(trackOf(record)),
    disabled: !isDownloaded,
  })
  return {
    artistFilters: beatArtist ? [filter('Artist', beatArtist, playbackActions.setSelectedArtists)] : [],
    genreFilters: getBeatGenres(beat).map(name => filter('Genre', name, playbackActions.setSelectedGenres)),
    moodFilters: getBeatMoods(beat).map(name => filter('Mood', name, playbackActions.setSelectedMoods)),
    playNext: queue('Next', playbackActions.addToPriorityFirst),
    playLast: queue('Last', playbackActions.addToPriority),
    favorite: {
      label: isFavorite ? 'Remove from Favorites' : 'Add to Favorites',
      run: () => unawaited(playbackActions.toggleFavorite(beatId)),
      isDestructive: true,
    },
    hide: isHidden
      ? { label: 'Unhide', run: () => unawaited(playbackActions.toggleHidden(beatId)) }
      : {
          label: 'Hide from Library',
          run: () => unawaited(hide(beatId, beatTitle)),
          isDestructive: true,
        },
    /** None for a built-in beat that is there. */
    downloads: [
      isDownloaded
        ? {
            label: 'Remove from Downloads',
            run: () => void removeDownload(beatId, beatTitle),
            isDestructive: true,
          }
        : { label: 'Download', run: () => void fetchBeat(record) },
    ].filter(() => !isDownloaded || BeatDownloads.canRemove(beatId)),
  } satisfies Record<string, BeatAction | readonly BeatAction[]>
}
