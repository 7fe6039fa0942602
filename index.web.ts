import { registerRootComponent } from 'expo'
import { App } from '@/navigation'

registerRootComponent(App)
