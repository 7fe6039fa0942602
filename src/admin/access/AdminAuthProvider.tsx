import { createContext, type ReactNode, useContext, useEffect, useMemo, useState } from 'react'
import { AuditContext } from '@/admin/content'
import { useLiveDocument, useLiveList } from '@/admin/live'
import { TextOwner } from '@/components/editor'
import { CloudRefusal, type CloudUser } from '@/core'
import {
  ADMIN_USERS_COLLECTION,
  type AdminUser,
  allows,
  everywhere,
  normalizePermissions,
  type PermissionKey,
  type PermissionLevel,
  type PermissionMap,
} from './permissions'

export interface AdminAuthContext {
  user: CloudUser
  /** Null while there is none, whether it was never made or taken away. */
  adminProfile: AdminUser | null
  profileLoading: boolean
  /** Set when nobody knows whether there is a record. */
  retryProfile: (() => void) | null
  /** That was because the project may not be read any more today. */
  isOverQuota: boolean
  role: string | null
  isOwner: boolean
  permissions: PermissionMap
  /** For owners only. */
  allAdmins: readonly AdminUser[]
  /** Null once they have been read. */
  missingAdmins: { error: Error | undefined; retry: () => void } | null
  viewAsUid: string | null
  setViewAsUid: (uid: string | null) => void
  impersonatedAdmin: AdminUser | null
  /** These decide what is shown: an owner may look through a partner's eyes. */
  effectivePermissions: PermissionMap
  effectiveRole: string | null
  can: (key: PermissionKey, level?: PermissionLevel) => boolean
  /** Also closes the console. */
  signOut: () => Promise<void>
}

export const AdminAuth = createContext<AdminAuthContext | null>(null)

export function useAdminAuth(): AdminAuthContext {
  const access = useContext(AdminAuth)
  if (!access) throw new Error('useAdminAuth must be used inside <AdminAuthProvider>')
  return access
}

const NOBODY: readonly AdminUser[] = []

interface AdminAuthProviderProps {
  user: CloudUser
  signOut: () => Promise<void>
  children: ReactNode
}

/** Follows what the signed-in account may do: a change of its record takes effect at once. */
export function AdminAuthProvider({ user, signOut, children }: AdminAuthProviderProps) {
  const record = useLiveDocument<AdminUser>(ADMIN_USERS_COLLECTION, user.uid, error =>
    console.warn('[AdminAuthContext] adminUsers snapshot error:', error),
  )
  const adminProfile = record.value ?? null
  const role = adminProfile?.role ?? null
  const isOwner = role === 'owner'

  const admins = useLiveList<AdminUser>(ADMIN_USERS_COLLECTION, isOwner ? {} : null, error =>
    console.warn('[AdminAuthContext] adminUsers collection error:', error),
  )
  const { value: allAdmins = NOBODY, error: adminsError, retry: retryAdmins } = admins
  const [chosenUid, setViewAsUid] = useState<string | null>(null)
  if (chosenUid && !isOwner) setViewAsUid(null)

  const { isLoading, error, retry } = record
  // Long work goes on after the console has closed, and is still logged as its author's.
  useEffect(() => {
    if (isLoading) return
    AuditContext.setActor(adminProfile && { ...adminProfile, email: adminProfile.email || user.email })
  }, [isLoading, adminProfile, user.email])

  const access = useMemo((): AdminAuthContext => {
    const viewAsUid = isOwner ? chosenUid : null
    const impersonatedAdmin = allAdmins.find(({ uid }) => uid === viewAsUid) ?? null
    const permissions = isOwner ? everywhere('edit') : normalizePermissions(adminProfile?.permissions)
    const effectivePermissions = impersonatedAdmin
      ? normalizePermissions(impersonatedAdmin.permissions)
      : permissions
    return {
      user,
      adminProfile,
      profileLoading: isLoading,
      retryProfile: error && !(error instanceof CloudRefusal && error.reason === 'denied') ? retry : null,
      isOverQuota: error instanceof CloudRefusal && error.reason === 'tooMuch',
      role,
      isOwner,
      permissions,
      allAdmins,
      missingAdmins: allAdmins === NOBODY ? { error: adminsError, retry: retryAdmins } : null,
      viewAsUid,
      setViewAsUid: uid => isOwner && setViewAsUid(uid || null),
      impersonatedAdmin,
      effectivePermissions,
      effectiveRole: impersonatedAdmin ? (impersonatedAdmin.role ?? null) : role,
      can: (key, level) => allows(effectivePermissions, key, level),
      signOut,
    }
  }, [
    user,
    signOut,
    adminProfile,
    isLoading,
    error,
    retry,
    role,
    isOwner,
    allAdmins,
    adminsError,
    retryAdmins,
    chosenUid,
  ])

  return (
    <AdminAuth value={access}>
      <TextOwner value={user.uid}>{children}</TextOwner>
    </AdminAuth>
  )
}
