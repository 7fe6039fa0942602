import type { IconName } from './icons/AppIcon'
import type { RouteName } from './routes'

/** The screens that developer mode opens, wherever they are listed. */
export const DEV_ROUTES: readonly { route: RouteName; label: string; icon: IconName }[] = [
  { route: 'DataSystems', label: 'Data Management', icon: 'folder' },
  { route: 'ThemeViewer', label: 'Design System', icon: 'diamond' },
  { route: 'NewDesign', label: 'New Design', icon: 'bolt' },
  { route: 'OperatingPlan', label: 'Operating Plan', icon: 'chart' },
]
