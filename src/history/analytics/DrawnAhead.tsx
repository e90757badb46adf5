import { type ReactNode, useDeferredValue } from 'react'

/** Is drawn and laid out unseen when there is time, so that showing it costs hardly more than painting it. */
export function DrawnAhead({ isShown, children }: { readonly isShown: boolean; readonly children: ReactNode }) {
  const later = useDeferredValue(children, null)
  return (
    <div className={isShown ? undefined : 'ryx-drawn-ahead'} aria-hidden={!isShown}>
      {isShown ? children : later}
    </div>
  )
}
