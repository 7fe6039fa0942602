// Who may use the console, and what each of the app's makers may see and change.
export { AdminAuthGate } from './AdminAuthGate'
export { type AdminAuthContext, useAdminAuth } from './AdminAuthProvider'
export { GatePage } from './GatePage'
export {
  ADMIN_USERS_COLLECTION,
  type AdminUser,
  normalizePermissions,
  PERMISSION_KEYS,
  type PermissionKey,
  type PermissionLevel,
} from './permissions'
export { ViewAsBanner, ViewAsRoleToggle } from './ViewAs'
