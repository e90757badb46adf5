import { Component, type ReactNode } from 'react'
import { Text } from '@/i18n/localize'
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

/** Stands in for a page that fails, until the customer tries again or goes on to another address. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, ErrorBoundaryState> {
  override state: ErrorBoundaryState = { address: this.props.address, hasError: false }

  static getDerivedStateFromError = () => ({ hasError: true })

  static getDerivedStateFromProps({ address }: ErrorBoundaryProps, state: ErrorBoundaryState) {
    return address === state.address ? null : { address, hasError: false }
  }

  override render() {
    if (!this.state.hasError) return this.props.children
    return (
      <div className="error-boundary-background" role="alert">
        <h1>
          <Text k="app/pageFailure" />
        </h1>
        <Button classModifiers={['second', 'supplemental']} onClick={() => this.setState({ hasError: false })}>
          <Text k="app/reconnect" />
        </Button>
      </div>
    )
  }
}
