/*
 * Draws a related operation as a button with its date and signed sum, and a click asks
 * `historyActions` to open that operation by its `docId`. The sign comes from the caller's `debit`
 * flag alone, not from the amount, so whoever lists the operations decides which way the money
 * went.
 */
import { mergeModifiers } from '@/core/utils/classNames'
import type { RelatedOperation } from '@/documents/operationRecords'
import { currencyCodes } from '@/i18n/money/currencyList'
import { formatTimezoneZonedDate } from '@/i18n/periods'
import { MoneySum } from '@/ui/money/MoneySum'
import { historyActions } from '../historyActions'
import './OperationLink.css'

interface OperationLinkProps {
  readonly operation: RelatedOperation
  /** The compact look, for a link inside a block. */
  readonly small?: boolean
  /** Shows the sum as outgoing money. */
  readonly debit?: boolean
}

/** Opens another operation in the same window. */
export function OperationLink({ operation, small = false, debit = false }: OperationLinkProps) {
  // The default replaces only an undefined currency; an empty string would be passed on as it is.
  const { docId, date, amount, currencyIsoCode = currencyCodes.currISOCodeLegacy } = operation
  return (
    <button
      type="button"
      className={mergeModifiers('ryx-operation-link', small && 'small')}
      onClick={() => historyActions.openOperationModalDetails({ id: docId })}
    >
      {formatTimezoneZonedDate(date)}
      <span className="ryx-operation-link__dots" />
      <span>
        {debit ? '−' : '+'} <MoneySum amount={amount} currencyIso={currencyIsoCode} withCoins />
      </span>
    </button>
  )
}
