import type { ReactNode } from 'react'
import { Text } from '@/i18n/localize'
import './bills.css'

/** The sum of a row that leads to its payment. It looks like a button, but the whole row can be tapped. */
export const DueSum = ({ children }: { readonly children: ReactNode }) => (
  <span className="ryx-due-sum">
    <Text k="charges/modal/button/pay" /> <span className="ryx-due-sum__amount">{children}</span>
  </span>
)
