// The package's own door would bring its native modules along.
import registerRootComponent from 'expo/src/launch/registerRootComponent'
import { App } from '@/navigation'
import { appCode } from '@/platform/appCode'

appCode.askForSilentFiles()
registerRootComponent(App)
