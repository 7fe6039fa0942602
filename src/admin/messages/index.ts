// What the app posts into players' feeds by itself, and the texts of it.
export { AutomatedMessages } from './AutomatedMessages'
