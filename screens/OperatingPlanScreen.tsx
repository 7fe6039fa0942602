/*
 * Puts the operating plan's card behind a gate that is given the permission it requires. Inside,
 * the build settings decide between a card that leads to the document and a heading saying that
 * the address is absent.
 */
import { AdminAuthGate, GatePage } from '@/admin/access'
import { ConsoleText } from '@/admin/kit'
import { HostedDocument } from '@/components/dev'
import { SETTINGS } from '@/platform/build'

/** Leads the app's makers to their plan. */
export function OperatingPlanScreen() {
  return (
    <AdminAuthGate requirePermission="operatingPlan">
      <OperatingPlanContent />
    </AdminAuthGate>
  )
}

/**
 * A component of its own, so that its body runs only when the gate renders its children.
 */
function OperatingPlanContent() {
  const url = SETTINGS.operatingPlanUrl
  return (
    <GatePage>
      {url ? (
        <HostedDocument
          url={url}
          name="Operating Plan"
          buttonLabel="Open Operating Plan"
          description="The Operating Plan is a long, multi-section HTML document built for a full-size browser. It's not embedded inside the native app — opening it here would be hard to read and miss the side navigation."
        />
      ) : (
        <ConsoleText role="heading" aria-level={1} style={{ textAlign: 'center' }}>
          This copy of the app was built without the plan's address.
        </ConsoleText>
      )}
    </GatePage>
  )
}
