import { Component, type ReactNode } from 'react'

interface RowGuardProps {
  /** When it changes, a row that could not be drawn is tried again. */
  readonly record: unknown
  /** Stands in the place of a row that can't be left out. */
  readonly instead?: ReactNode
  readonly children: ReactNode
}

interface RowGuardState {
  readonly record: unknown
  readonly isBroken: boolean
}

/** Leaves out a row whose record can't be drawn, so that the rest of the page is shown. */
export class RowGuard extends Component<RowGuardProps, RowGuardState> {
  override state: RowGuardState = { record: this.props.record, isBroken: false }

  static getDerivedStateFromError = () => ({ isBroken: true })

  static getDerivedStateFromProps = ({ record }: RowGuardProps, state: RowGuardState) =>
    record === state.record ? null : { record, isBroken: false }

  override render() {
    return this.state.isBroken ? this.props.instead : this.props.children
  }
}
