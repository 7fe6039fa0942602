// The console's area "Members".
export { MembersTab } from './MembersTab'
