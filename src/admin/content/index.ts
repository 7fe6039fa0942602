// The makers' writes: each leaves an entry in the audit log, from which it can be taken back.
export { AuditContext } from './AuditContext'
export type { AuditLogEntry, AuditOptions } from './auditEntry'
export { AUDIT_LOG_COLLECTION, auditedBulkWrite, auditedWrite } from './auditedWrite'
export { FirestoreService } from './FirestoreService'
export { nounOf } from './logged'
export { type AuditResourceType, RETIRED_BEATS_COLLECTION } from './resourceTypes'
export { entriesToRevert, revertAuditEntry, revertBySessionId } from './revert'
export { leftText, runThrough } from './runThrough'
