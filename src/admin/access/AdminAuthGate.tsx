import { type ReactNode, useEffect, useState, useSyncExternalStore } from 'react'
import { ConsoleText, DmsButton } from '@/admin/kit'
import { usePlayerSize } from '@/components/player'
import { AuthService } from '@/core'
import { useEffectsOnFocus, useResponsiveLayout } from '@/design'
import { AdminAuthProvider, useAdminAuth } from './AdminAuthProvider'
import { GatePage } from './GatePage'
import { NoAccessScreen } from './NoAccessScreen'
import type { PermissionKey } from './permissions'
import { SignInForm } from './SignInForm'

interface AdminAuthGateProps {
  children: ReactNode
  title?: string
  /** The account must at least see this area. */
  requirePermission?: PermissionKey
}

/** Shows its content to the app's makers only. In wide windows the sidebar alone has the player. */
export function AdminAuthGate({ title = 'Admin Access Required', ...body }: AdminAuthGateProps) {
  const { breakpoint } = useResponsiveLayout()
  usePlayerSize(breakpoint === 'desktop' ? 'none' : 'fullWidthBottom')
  useEffectsOnFocus(false) // nobody sees them behind this page, and they would slow it down
  const { user, isKnown } = useSyncExternalStore(AuthService.subscribe, AuthService.getState)
  const [isUnreachable, setUnreachable] = useState(false)
  useEffect(() => {
    if (!isUnreachable) AuthService.connect().catch(() => setUnreachable(true))
  }, [isUnreachable])

  if (isUnreachable) return <TryAgain onPress={() => setUnreachable(false)} />
  if (!isKnown) return <GatePage />
  if (!user || user.isAnonymous) return <SignInForm title={title} />
  return (
    <AdminAuthProvider key={user.uid} user={user}>
      <AdminAuthBody {...body} />
    </AdminAuthProvider>
  )
}

function AdminAuthBody({ children, requirePermission }: Omit<AdminAuthGateProps, 'title'>) {
  const { profileLoading, retryProfile, adminProfile, user, can } = useAdminAuth()
  if (profileLoading) return <GatePage />
  if (retryProfile) return <TryAgain onPress={retryProfile} />
  const isWelcome = adminProfile && (!requirePermission || can(requirePermission))
  return isWelcome ? children : <NoAccessScreen email={user.email} />
}

function TryAgain({ onPress }: { onPress: () => void }) {
  return (
    <GatePage>
      <ConsoleText role="alert" style={{ textAlign: 'center' }}>
        The server does not answer. Check your connection.
      </ConsoleText>
      <DmsButton label="Try again" onPress={onPress} style={{ alignSelf: 'center' }} />
    </GatePage>
  )
}
