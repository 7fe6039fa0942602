import { render, waitFor } from '@testing-library/react'
import { AuditContext } from '@/admin/content'
import { AdminAuthProvider } from './AdminAuthProvider'

test('what a maker has begun is logged as theirs, also after the console has closed', async () => {
  const user = { uid: 'partner', email: 'partner@lyrivo.example', isAnonymous: false }
  const open = () =>
    render(
      <AdminAuthProvider user={user} signOut={jest.fn()}>
        {null}
      </AdminAuthProvider>,
    )
  const isKnown = () => expect(AuditContext.getActor()).toMatchObject({ uid: 'partner', role: 'partner' })
  const { unmount } = open()
  await waitFor(isKnown, { timeout: 30_000 })
  unmount()
  isKnown()
  open().unmount() // and while it opens again
  isKnown()
})
