import { type ReactNode, useCallback, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ConsoleText, DmsButton } from '@/admin/kit'
import { EditorsShown } from '@/components/editor'
import { AuthService } from '@/core'
import { useLast, usePlayerSize, useResponsiveLayout, useStore } from '@/design'
import { AdminAuth, AdminAuthProvider, useAdminAuth } from './AdminAuthProvider'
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

/**
 * Shows its content to the app's makers only. When a session ends, or a right is taken away, the content stays as it is
 * behind the answer to that: whoever comes back with the same account finds what was typed. In wide windows the sidebar
 * alone has the player.
 */
export function AdminAuthGate({ title = 'Admin Access Required', ...body }: AdminAuthGateProps) {
  const { breakpoint } = useResponsiveLayout()
  usePlayerSize(breakpoint === 'desktop' ? 'none' : 'fullWidthBottom')
  const { user, isKnown } = useStore(AuthService)
  const [isUnreachable, setUnreachable] = useState(false)
  useEffect(() => {
    if (!isUnreachable) AuthService.connect().catch(() => setUnreachable(true))
  }, [isUnreachable])

  const account = user?.isAnonymous ? null : user
  const [opened, setOpened] = useState(account)
  if (account && account.uid !== opened?.uid) setOpened(account)
  const signOut = useCallback(async () => {
    await AuthService.signOut()
    setOpened(null)
  }, [])

  if (isUnreachable) return <TryAgain onPress={() => setUnreachable(false)} />
  if (!isKnown) return <GatePage />
  if (!opened) return <SignInForm title={title} />
  return (
    <AdminAuthProvider key={opened.uid} user={opened} signOut={signOut}>
      <AdminAuthBody {...body} title={title} isSignedIn={account !== null} />
    </AdminAuthProvider>
  )
}

interface AdminAuthBodyProps extends AdminAuthGateProps {
  title: string
  isSignedIn: boolean
}

function AdminAuthBody({ children, title, requirePermission, isSignedIn }: AdminAuthBodyProps) {
  const access = useAdminAuth()
  const { profileLoading, retryProfile, isOverQuota, adminProfile, user, can } = access
  const isWelcome = isSignedIn && adminProfile !== null && (!requirePermission || can(requirePermission))
  const shown = useLast(isWelcome ? access : null)
  return (
    <>
      {shown && (
        <AdminAuth value={shown}>
          <EditorsShown value={isWelcome}>
            <View style={isWelcome ? styles.content : styles.hidden}>{children}</View>
          </EditorsShown>
        </AdminAuth>
      )}
      {isWelcome ? null : !isSignedIn ? (
        <SignInForm title={title} hasEnded={shown !== null} />
      ) : profileLoading ? (
        <GatePage />
      ) : retryProfile ? (
        <TryAgain onPress={retryProfile} isOverQuota={isOverQuota} />
      ) : (
        <NoAccessScreen email={user.email} hasEnded={shown !== null} />
      )}
    </>
  )
}

function TryAgain({ onPress, isOverQuota = false }: { onPress: () => void; isOverQuota?: boolean }) {
  return (
    <GatePage>
      <ConsoleText role="alert" style={{ textAlign: 'center' }}>
        {isOverQuota
          ? 'The project has used up its quota. Try again later.'
          : 'The server does not answer. Check your connection.'}
      </ConsoleText>
      <DmsButton label="Try again" onPress={onPress} style={{ alignSelf: 'center' }} />
    </GatePage>
  )
}

const styles = StyleSheet.create({ content: { flex: 1 }, hidden: { display: 'none' } })
