import { type ReactNode, useDeferredValue } from 'react'

/** Draws its content invisibly when the browser has time, so that it can be shown at once later. */
export function DrawnAhead({ isShown, children }: { readonly isShown: boolean; readonly children: ReactNode }) {
  const later = useDeferredValue(children, null)
  return (
    <div className={isShown ? undefined : 'ryx-drawn-ahead'} aria-hidden={!isShown}>
      {isShown ? children : later}
    </div>
  )
}
