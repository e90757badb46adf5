import { MoreIcon } from '../controls/MoreIcon'
import { DocumentIcon } from '../documents/DocumentIcon'
import type { Drawing } from '../drawing'
import { CreditRepaymentIcon } from '../products/CreditRepaymentIcon'
import { PaymentScheduleIcon } from '../products/PaymentScheduleIcon'
import { DefaultActionIcon } from './DefaultActionIcon'
import { HistoryIcon } from './HistoryIcon'
import { InfoIcon } from './InfoIcon'
import { ReplenishIcon } from './ReplenishIcon'

/** The quick buttons under a product, by their ids. */
export const productButtonIcons: Readonly<Record<string, Drawing>> & { readonly unknown: Drawing } = {
  details: InfoIcon,
  transactions: HistoryIcon,
  statement: DocumentIcon,
  replenish: ReplenishIcon,
  creditPays: PaymentScheduleIcon,
  creditRepayment: CreditRepaymentIcon,
  actions: MoreIcon,
  unknown: DefaultActionIcon,
}
