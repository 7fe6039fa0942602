// The app's root and its routes.
export { App } from './App'
