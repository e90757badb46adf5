import { Component, type ReactNode } from 'react'

interface RowGuardProps {
  /** The row is tried again when the bank sends another one in its place. */
  readonly record: unknown
  readonly children: ReactNode
}

interface RowGuardState {
  readonly record: unknown
  readonly isBroken: boolean
}

/** A record that can't be drawn costs its own row, not the page. */
export class RowGuard extends Component<RowGuardProps, RowGuardState> {
  override state: RowGuardState = { record: this.props.record, isBroken: false }

  static getDerivedStateFromError = () => ({ isBroken: true })

  static getDerivedStateFromProps = ({ record }: RowGuardProps, state: RowGuardState) =>
    record === state.record ? null : { record, isBroken: false }

  override render() {
    return this.state.isBroken ? null : this.props.children
  }
}
