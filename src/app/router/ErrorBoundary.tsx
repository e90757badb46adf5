/*
 * Catches an error thrown while its children render and shows a failure screen in their place. A
 * thrown error sets `hasError`; `retry`, called by the button or through `useReconnect`, clears it
 * and renders the children again, and so does a new `address`.
 */
import { Component, type ReactNode } from 'react'
import { useReconnect } from '@/core/utils/useReconnect'
import { Text } from '@/i18n/startText'
import { Button } from '@/ui/button/Button'
import './errorBoundary.css'

interface ErrorBoundaryProps {
  readonly address: string
  readonly children: ReactNode
}

interface ErrorBoundaryState {
  readonly address: string
  readonly hasError: boolean
}

function PageFailure({ onRetry }: { readonly onRetry: () => void }) {
  useReconnect(onRetry)
  return (
    <div className="error-boundary-background" role="alert">
      <h1>
        <Text k={navigator.onLine ? 'app/pageFailure' : 'app/noConnection/title'} />
      </h1>
      <Button classModifiers={['second', 'supplemental']} onClick={onRetry}>
        <Text k="app/reconnect" />
      </Button>
    </div>
  )
}

/** Replaces a page that fails, until the customer tries again or opens another address. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, ErrorBoundaryState> {
  override state: ErrorBoundaryState = { address: this.props.address, hasError: false }

  static getDerivedStateFromError = () => ({ hasError: true })

  /**
   * React calls this before each render, so the state holds the last address seen. A failure on
   * `/cards` is dropped when `/main` arrives, while null for an unchanged address keeps the
   * failure on the screen.
   */
  static getDerivedStateFromProps({ address }: ErrorBoundaryProps, state: ErrorBoundaryState) {
    return address === state.address ? null : { address, hasError: false }
  }

  private readonly retry = () => this.setState({ hasError: false })

  override render() {
    return this.state.hasError ? <PageFailure onRetry={this.retry} /> : this.props.children
  }
}
