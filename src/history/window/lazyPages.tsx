/*
 * Loads the heavier pages of an operation's window only when they are first shown, with a loader
 * in their place until then.
 */
import { Suspense, useState } from 'react'
import { retryingLazy } from '@/core/utils/retryingLazy'
import { Loader } from '@/ui/loader/Loader'
import type { OperationPageProps } from './operationPageProps'

const repayment = retryingLazy(() =>
  import('@/credits/repayment/CreditRepaymentPage').then(module => module.CreditRepaymentInOperation),
)
const earlyRepayment = retryingLazy(() =>
  import('@/credits/earlyRepayment/CreditEarlyRepaymentPage').then(module => module.CreditEarlyRepaymentInOperation),
)
const recallFps = retryingLazy(() => import('../recall/RecallFpsPage').then(module => module.RecallFpsPage))

function LazyPage({ view, ...props }: OperationPageProps & { readonly view: typeof repayment }) {
  // React calls a function given to `useState` as an initialiser, so `view()` runs on mount and
  // its component is kept across renders. Calling it in each render could yield a new component
  // type and lose the page's state.
  const [Content] = useState(view)
  return (
    <Suspense fallback={<Loader />}>
      <Content {...props} />
    </Suspense>
  )
}

export const CreditRepaymentPage = (props: OperationPageProps) => <LazyPage view={repayment} {...props} />
export const CreditEarlyRepaymentPage = (props: OperationPageProps) => <LazyPage view={earlyRepayment} {...props} />
export const RecallFpsPage = (props: OperationPageProps) => <LazyPage view={recallFps} {...props} />
