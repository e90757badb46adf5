import type { ReactNode } from 'react'

/** The head of a result page. */
export const ConfirmationHeaderBar = ({ children }: { readonly children: ReactNode }) => (
  <header className="ryx-result__head">{children}</header>
)
