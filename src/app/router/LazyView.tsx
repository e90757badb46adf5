import { type ComponentType, type ReactNode, Suspense, useState } from 'react'
import { ErrorBoundary } from './ErrorBoundary'

interface LazyViewProps<Props> {
  /** What `retryingLazy` has made. */
  readonly view: () => ComponentType<Props>
  readonly props: Props
  /** A failure is forgotten when this changes. */
  readonly address: string
  readonly fallback?: ReactNode
}

/** Asks for the code below the error boundary, so that trying again there fetches it again. */
function Fetching<Props extends object>({ view, props, fallback }: Omit<LazyViewProps<Props>, 'address'>) {
  const [View] = useState(view)
  return (
    <Suspense fallback={fallback}>
      <View {...props} />
    </Suspense>
  )
}

/** A part of the shell that is its own download, with the way to try again when it doesn't arrive. */
export const LazyView = <Props extends object>({ address, ...view }: LazyViewProps<Props>) => (
  <ErrorBoundary address={address}>
    <Fetching {...view} />
  </ErrorBoundary>
)
