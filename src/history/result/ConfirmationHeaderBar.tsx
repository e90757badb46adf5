import type { ReactNode } from 'react'

/** The head of a result: what became of the document. */
export const ConfirmationHeaderBar = ({ children }: { readonly children: ReactNode }) => (
  <header className="ryx-result__head">{children}</header>
)
