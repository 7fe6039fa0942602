import { idFault } from '@/admin/data'
import { isFileAddress } from '@/components/fields'
import type { ArtistRecord } from '@/core'

export interface ArtistDraft {
  artistId: string
  artistName: string
  artistLocation: string
  artistLink: string
  artistImageURL: string
  artistBio: string
  /** The artist's folder in the media store. */
  r2FolderName: string
  /** Whether the folder must hold a signed document before the artist's beats may come out. */
  licenseRequired: boolean
}

const text = (value: unknown) => (typeof value === 'string' ? value : '')

export const makeInitial = (record?: Partial<ArtistRecord> | null): ArtistDraft => ({
  artistId: text(record?.artistId),
  artistName: text(record?.artistName),
  artistLocation: text(record?.artistLocation),
  artistLink: text(record?.artistLink),
  artistImageURL: text(record?.artistImageURL),
  artistBio: text(record?.artistBio),
  r2FolderName: text(record?.r2FolderName),
  licenseRequired: record?.licenseRequired !== false,
})

/** The artist as it is stored. */
export const contentOfArtist = (draft: ArtistDraft): ArtistDraft => ({
  ...draft,
  artistId: draft.artistId.trim(),
  artistLink: draft.artistLink.trim(),
  artistImageURL: draft.artistImageURL.trim(),
  r2FolderName: draft.r2FolderName.trim(),
})

/** The first reason why an artist cannot be stored. */
export function validateArtist(artist: ArtistDraft, isCreate: boolean): string | null {
  const { artistName, artistId, artistImageURL } = artist
  if (!artistName.trim()) return 'Artist name is required'
  if (artistImageURL.trim() && !isFileAddress(artistImageURL)) return 'Image URL must be an address'
  if (!isCreate) return null
  if (!artistId.trim()) return 'Artist ID is required for new artists'
  return idFault(artistId, 'Artist ID')
}
