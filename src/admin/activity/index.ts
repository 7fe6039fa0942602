// The console's area "Audit Log".
export { ActivityTab } from './ActivityTab'
