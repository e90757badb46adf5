import { type ComponentType, type ReactNode, Suspense, useState } from 'react'
import { ErrorBoundary } from './ErrorBoundary'

interface LazyViewProps<Props> {
  /** The result of `retryingLazy`. */
  readonly view: () => ComponentType<Props>
  readonly props: Props
  /** An error is cleared when this changes. */
  readonly address: string
  readonly fallback?: ReactNode
}

/** Requests the code inside the error boundary, so that trying again loads it again. */
function Fetching<Props extends object>({ view, props, fallback }: Omit<LazyViewProps<Props>, 'address'>) {
  const [View] = useState(view)
  return (
    <Suspense fallback={fallback}>
      <View {...props} />
    </Suspense>
  )
}

/** A part of the shell with its own download. If the download fails, the customer can try again. */
export const LazyView = <Props extends object>({ address, ...view }: LazyViewProps<Props>) => (
  <ErrorBoundary address={address}>
    <Fetching {...view} />
  </ErrorBoundary>
)
