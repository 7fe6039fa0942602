/*
 * Wraps the admin console in AdminAuthGate and passes on the route's initialTab, which is
 * undefined when the route has no params.
 */
import { AdminAuthGate } from '@/admin/access'
import { DataSystemsContent } from '@/admin/console'
import type { ScreenProps } from '@/design'

/** Where the app's makers manage its content. */
export function DataSystemsScreen({ route }: ScreenProps<'DataSystems'>) {
  return (
    <AdminAuthGate>
      <DataSystemsContent initialTab={route.params?.initialTab} />
    </AdminAuthGate>
  )
}
