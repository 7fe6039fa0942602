import { beatUrl } from '@/playback'
import media from '../../../data/own-media.json'
import type { R2File, R2Listing } from './types'

interface OwnFile {
  key: string
  size: number
  picture?: string
  beat?: string
}

/** A phone that knows of no host has the pictures alone. */
const files: readonly R2File[] = (media as OwnFile[]).flatMap(({ key, size, picture, beat }) => {
  const publicUrl = picture ?? beatUrl(beat ?? '')
  return publicUrl ? { key, size, publicUrl } : []
})

/** What the app brought along, listed as a media store would. */
export function listOwnBucket(prefix: string, suffix: string): R2Listing {
  const below = files.filter(({ key }) => key.startsWith(prefix))
  const folders = below.map(({ key }) => key.slice(prefix.length).split('/')).filter(path => path.length > 1)
  return {
    files: below.filter(({ key }) => (prefix || !key.includes('/')) && key.endsWith(suffix)),
    folders: [...new Set(folders.map(([name = '']) => name))],
    nextCursor: null,
  }
}
