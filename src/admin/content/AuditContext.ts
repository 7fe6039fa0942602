import { Platform } from 'react-native'
import { APP_VERSION } from '@/platform/build'
import { uuid } from '@/platform/uuid'

export interface AuditActor {
  uid: string
  email: string
  role: 'owner' | 'partner' | 'unknown'
}

let actor: AuditActor | null = null

/** Who is writing, for the entries of the audit log. */
export const AuditContext = {
  setActor(next: { uid: string; email?: string | null; role?: string | null } | null) {
    const role = next?.role === 'owner' || next?.role === 'partner' ? next.role : 'unknown'
    actor = next?.uid ? { uid: next.uid, email: next.email ?? '', role } : null
  },
  getActor: () => actor,
  newSessionId: uuid,
  getPlatform: (): string => Platform.OS,
  getAppVersion: () => APP_VERSION || '0.0.0',
}
