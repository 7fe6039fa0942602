import type { ReactNode } from 'react'

export interface OverlayProps {
  visible: boolean
  /** The player wants to go back: the back button or gesture, or Escape. */
  onRequestClose: () => void
  /** Fades in and out. Without it the content brings its own movement and leaves at once. */
  fades?: boolean
  /** What a screen reader says when the overlay opens. */
  label?: string
  role?: 'dialog' | 'alertdialog'
  children?: ReactNode
}
