import { Component, type ReactNode } from 'react'
import { FetchFailure } from './FetchStatusView'

interface BlockGuardProps {
  /** Reads the block's data anew. */
  readonly onReload?: () => void
  readonly children: ReactNode
}

/** A block whose data can't be drawn says so in its place, and the rest of the page is shown. */
export class BlockGuard extends Component<BlockGuardProps, { readonly isBroken: boolean }> {
  override state = { isBroken: false }

  static getDerivedStateFromError = () => ({ isBroken: true })

  private readonly retry = () => {
    this.props.onReload?.()
    this.setState({ isBroken: false })
  }

  override render() {
    return this.state.isBroken ? <FetchFailure onReload={this.retry} /> : this.props.children
  }
}
