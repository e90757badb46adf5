import type { ReactNode } from 'react'
import './NoticeBar.css'

interface NoticeBarProps {
  /** What is missing on the page below, as a paragraph. */
  readonly children: ReactNode
  /** The button that helps. */
  readonly button?: ReactNode
}

export const NoticeBar = ({ children, button }: NoticeBarProps) => (
  <div className="ryx-notice">
    {children}
    {button}
  </div>
)
