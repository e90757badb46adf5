/*
 * Holds what the confirmation window needs to know about transfers by phone number. Two predicates
 * recognise the kind of transfer, and two components add the recipient's bank and the paying card.
 * The components look their data up in the store and show nothing if there is no match.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { DocType } from '@/documents/documentTypes'
import { selectForm } from '@/forms/state/formSlice'
import { Text } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { shortCardNumber } from '@/i18n/numbers/productNumbers'
import { BankLogo } from '@/products/banks/BankLogo'
import { fpsBanksSelector } from '@/products/banks/fpsBanks'
import type { ConfirmationRequest } from '../records'

/** True for a transfer within the bank, if its page has already shown the customer who receives it. */
export const isToFoundClient = ({ confirmation, payments }: RootState): boolean =>
  confirmation.params?.operationId === DocType.phone && payments.paymentPhone.customerInfo?.result === true

/**
 * Both conditions count: other operations of the type `DocType.FPS` don't get the logo or the bank
 * line.
 */
export const isFpsPayment = ({ operationId, operationType }: ConfirmationRequest): boolean =>
  operationId === DocType.FPS && operationType === 'payment'

export function RecipientBank({ bankId }: { readonly bankId: unknown }) {
  // Compared strictly and by `extId` alone, so a bank's own `id` finds nothing here.
  const bank = useSelector(state => fpsBanksSelector(state, 'C2CPUSHReceiver').find(({ extId }) => extId === bankId))
  return (
    bank && (
      <p className="ryx-payee__bank">
        <BankLogo bank={bank} /> {bank.name}
      </p>
    )
  )
}

/** The card that pays such a transfer. An account is shown in the details. */
export function SourceCardLine() {
  // The source is read from the form of the payment page, not from the confirmation. An account's
  // id matches no card, so the line is left out.
  const card = useSelector(state => {
    const from = selectForm(state, 'PaymentPhonePage')?.values?.from
    return selectData(dataIds.CARDS)(state).find(({ id }) => id === from)
  })
  if (!card) return null
  // `filter` drops a missing payment system name, which would otherwise leave a leading space.
  const name = [card.cardType?.paymentSystemTypeName, shortCardNumber(card)].filter(Boolean).join(' ')
  return (
    <p className="ryx-confirm-code__source">
      <Text k="payments/sourceNew" />: {name} · {getFormattedAmount(card.balance, card.currencyIsoCode)}
    </p>
  )
}
