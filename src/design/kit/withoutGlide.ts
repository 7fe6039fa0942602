import { Platform, type View } from 'react-native'

/**
 * Chrome takes the end of a quick swipe for the push of a glide, and the next tap only stops that.
 * For the `ref` of whatever one finger drags.
 */
export function withoutGlide(view: View | null): void {
  if (Platform.OS !== 'web' || !view) return
  const hold = (event: TouchEvent) => {
    if (event.touches.length === 1 && event.cancelable) event.preventDefault()
  }
  const area = view as unknown as HTMLElement
  area.addEventListener('touchmove', hold, { passive: false })
}
