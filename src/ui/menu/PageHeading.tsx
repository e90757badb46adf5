import type { ReactNode } from 'react'
import './menu.css'

/** For a page whose title the frame doesn't show. */
export const PageHeading = ({ header }: { readonly header: ReactNode }) => (
  <h1 className="ryx-page-heading">{header}</h1>
)
