// The console's frame: its home, its areas and the way between them.
export { DataSystemsContent } from './DataSystemsContent'
