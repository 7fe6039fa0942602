// The console's area "Patterns".
export { PatternsArea } from './PatternsArea'
