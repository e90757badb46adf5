import { isZero } from '@/core/money'
import { isEmpty } from '@/core/utils/values'
import { Text } from '@/i18n/localize'
import type { ProductRecord } from '@/products/productRecords'
import { OutsideLink } from '@/ui/text/OutsideLink'
import type { TransferCommission } from '../documentRecords'
import { commissionTextHelper } from './commissionTextHelper'
import { FeeSource } from './FeeSource'
import './CommissionBlock.css'

declare module '@/core/data/configs' {
  interface Configs {
    readonly commissionConfig?: CommissionConfig
  }
  interface CommissionConfig {
    /** Where the bank explains its fees. */
    readonly commissionDescriptionHref?: string
    readonly showZeroCommission?: boolean
  }
}

interface CommissionBlockProps {
  /** The bank's answer about the fee; absent until it has come. */
  readonly commission: TransferCommission | null | undefined
  /** Shows the line also when there is no fee. */
  readonly displayWhenZeroAmount?: boolean
  /** The address of a page that explains the fee. */
  readonly link?: string | undefined
  /** The product that pays the fee, for a request that moves no other money. */
  readonly payer?: ProductRecord | undefined
}

const isFree = ({ amount, minAmount, maxAmount, commissionText }: TransferCommission) =>
  !commissionText && [amount, minAmount, maxAmount].every(isZero)

/** The line of a form that shows the fee. */
export function CommissionBlock({ commission, displayWhenZeroAmount = false, link, payer }: CommissionBlockProps) {
  if (!commission || (isFree(commission) && !displayWhenZeroAmount)) return null
  const text = commissionTextHelper.getCommissionText(commission, displayWhenZeroAmount)
  if (isEmpty(text)) return null
  return (
    <div className="ryx-commission" aria-live="polite">
      <p>
        {text}{' '}
        {link && (
          <OutsideLink className="ryx-link" href={link}>
            <Text k="common/commissionDetailsLink" />
          </OutsideLink>
        )}
      </p>
      {payer && <FeeSource commission={commission} payer={payer} />}
    </div>
  )
}
