import { type Fields, FirestoreService as reads, SERVER_TIME } from '@/core'
import type { AuditOptions } from './auditEntry'
import { auditedWrite } from './auditedWrite'
import { addFieldToAllBeats, bulkDeleteBeats, bulkUpdateBeats, importBeats } from './beatBatches'
import { contentWrites, nameBy } from './contentWrites'
import { logged, textsOf } from './logged'

const beats = contentWrites({
  type: 'beat',
  idField: 'beatId',
  nameFields: ['beatTitle', 'title'],
  missingId: 'importBeat requires beatId',
})
const wordLists = contentWrites({
  type: 'wordList',
  idField: 'id',
  nameFields: ['name'],
  missingId: 'Word list must have an id',
  textsOfSave({ name, words }, { automatic = false } = {}) {
    return {
      start: `Importing word list "${name}" (${listOf(words).length} words, automatic=${automatic})...`,
      done: `Word list "${name}" imported successfully`,
      failed: `Error importing word list "${name}"`,
    }
  },
})
const patterns = contentWrites({
  type: 'pattern',
  idField: 'id',
  nameFields: ['name'],
  missingId: 'Pattern must have an id',
})
const artists = contentWrites({
  type: 'artist',
  idField: 'artistId',
  nameFields: ['artistName'],
  missingId: 'Artist must have an id',
})
const announcements = contentWrites({
  type: 'announcement',
  idField: 'id',
  nameFields: ['title'],
  missingId: 'Announcement id is required',
  verbs: { remove: 'Permanently deleted' },
})
const systemMessages = contentWrites({
  type: 'systemMessage',
  idField: 'id',
  nameFields: ['type'],
  missingId: 'System message id is required',
  verbs: { save: 'Saved' },
})

const listOf = (value: unknown) => (Array.isArray(value) ? value : [])

function saveGenresMoodsMaster(master: { genres: unknown; moods: unknown }, options?: AuditOptions) {
  const fields = { genres: listOf(master.genres), moods: listOf(master.moods), updatedAt: SERVER_TIME }
  const mutation = { kind: 'set', fields, merge: true } as const
  return logged(
    textsOf('Saved', 'genresMoods master'),
    auditedWrite('genresMoodsMaster', { docId: 'master', mutation }, options),
  )
}

/** With `merge` single rights can be changed, and the others stay as they are stored. */
async function saveAdminUser(
  uid: string,
  fields: Fields,
  { merge = true, ...options }: AuditOptions & { merge?: boolean } = {},
) {
  if (!uid) throw new Error('saveAdminUser requires uid')
  const item = { docId: uid, mutation: { kind: 'set', fields, merge } as const, nameOf: nameBy('email') }
  return logged(textsOf('Saved', `admin user ${uid}`), auditedWrite('adminUser', item, options))
}

async function deleteAdminUser(uid: string, options?: AuditOptions) {
  if (!uid) throw new Error('deleteAdminUser requires uid')
  const item = { docId: uid, mutation: { kind: 'delete' } as const, nameOf: nameBy('email') }
  return logged(textsOf('Deleted', `admin user ${uid}`), auditedWrite('adminUser', item, options))
}

/** All of the app's content: what players read, and the makers' writes. All but one leave an entry in the log. */
export const FirestoreService = {
  ...reads,
  importBeat: beats.save,
  importBeats,
  updateBeatField: (id: string, field: string, value: unknown, options?: AuditOptions) =>
    beats.update(id, { [field]: value }, options),
  softDeleteBeat: beats.softDelete,
  restoreBeat: beats.restore,
  deleteBeat: beats.remove,
  bulkUpdateBeats,
  bulkDeleteBeats,
  addFieldToAllBeats,
  importWordList: wordLists.save,
  importWordLists: wordLists.saveAll,
  updateWordList: wordLists.update,
  softDeleteWordList: wordLists.softDelete,
  restoreWordList: wordLists.restore,
  deleteWordList: wordLists.remove,
  importPattern: patterns.save,
  importPatterns: patterns.saveAll,
  updatePattern: patterns.update,
  deletePattern: patterns.remove,
  importArtist: artists.save,
  importArtists: artists.saveAll,
  softDeleteArtist: artists.softDelete,
  restoreArtist: artists.restore,
  deleteArtist: artists.remove,
  importAnnouncement: announcements.save,
  softDeleteAnnouncement: announcements.softDelete,
  restoreAnnouncement: announcements.restore,
  deleteAnnouncement: announcements.remove,
  saveSystemMessage: systemMessages.save,
  saveGenresMoodsMaster,
  saveAdminUser,
  deleteAdminUser,
}
