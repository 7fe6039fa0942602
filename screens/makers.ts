// The screens of the app's makers. Players never fetch this file.
export { DataSystemsScreen } from './DataSystemsScreen'
export { OperatingPlanScreen } from './OperatingPlanScreen'
