import { Component, type ReactNode } from 'react'
import { Logger, messageOf } from '@/core'
import { ErrorPage } from './ErrorPage'

interface Props {
  /** Stands in for what could not be drawn. */
  fallback?: ReactNode
  onError?: () => void
  children: ReactNode
}

/** An error while its contents are drawn ends here, and not in a window without a word or a button. */
export class ErrorBoundary extends Component<Props, { hasFailed: boolean }> {
  override state = { hasFailed: false }

  static getDerivedStateFromError = () => ({ hasFailed: true })

  override componentDidCatch(error: unknown) {
    Logger.error('[ErrorBoundary]', 'This could not be drawn', { error: messageOf(error) })
    this.props.onError?.()
  }

  override render() {
    const { children, fallback = <ErrorPage /> } = this.props
    return this.state.hasFailed ? fallback : children
  }
}
