import type { ReactNode } from 'react'
import { SbpLogo } from '@/icons/brands/SbpLogo'
import './FpsHistoryTip.css'

/** A note on an operation of the Faster Payments System, beside its logo. */
export const FpsHistoryTip = ({ text }: { readonly text?: ReactNode }) => (
  <div className="ryx-history-tip">
    <SbpLogo className="ryx-sbp__logo ryx-sbp__logo--textRow" />
    <span className="ryx-history-tip__text">{text}</span>
  </div>
)
