import type { ReactNode } from 'react'

export interface OverlayProps {
  visible: boolean
  /** The player wants to go back: the back button or gesture, or Escape. */
  onRequestClose: () => void
  /** Fades in and out. Without it the content brings its own movement and leaves at once. */
  fades?: boolean
  /** A whole page: it covers the sidebar of desktop windows too, where a box stands beside it. */
  isPage?: boolean
  /** What a screen reader says when the overlay opens. */
  label?: string
  role?: 'dialog' | 'alertdialog'
  children?: ReactNode
}
