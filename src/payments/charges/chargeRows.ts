/*
 * Turns one charge record into labelled rows for a details view. chargeRows lays display values
 * over a copy of the record, then walks the fixed list of field names, pairing each value with a
 * label found under one translation prefix, and appends the record's additional data last. No row
 * is dropped here, so a row can come out with an empty value or an undefined name.
 */
import { compareAmounts } from '@/core/money'
import { chargeKinds } from '@/core/serverValues'
import { type ChargeRecord, hasDiscount, inRoubles } from '@/documents/charges/chargeRecords'
import { serverDate } from '@/i18n/dates/format'
import { accountNumber } from '@/i18n/numbers/productNumbers'
import { currentLocaleId, hasText, localizeServerKey, localizeText } from '@/i18n/translate'
import type { InfoRow } from '@/ui/details/infoRows'

/** First what the charge is for and how much it is. */
const shownFields = [
  'billFor',
  'amountToPay',
  'discount',
  'remainingAmount',
  'totalAmount',
  'validUntil',
  'account',
  'bankName',
  'bankBic',
  'billDate',
  'billNum',
  'cbc',
  'discountType',
  'inn',
  'kpp',
  'linkedCharges',
  'oktmo',
  'payerName',
  'paymentType',
  'purpose',
  'recipient',
  'status',
  'supplierBillId',
  'taxDocDate',
  'taxDocNumber',
  'taxPeriod1',
  'taxPeriod2',
  'taxPeriod3',
] as const

/** Returns undefined if there is no text for the name. */
function labelOf(name: string | undefined): string | undefined {
  // The name may itself be a path: a charge with a FIXED discount looks up
  // charges/modal/label/discountType/FIXED.
  const key = `charges/modal/label/${name}`
  return hasText(currentLocaleId(), key) ? localizeServerKey(key) : undefined
}

function discountOf({ discountType, discountSize, discountDate }: ChargeRecord): string {
  const until = serverDate(discountDate)
  // A fixed discount is money and goes through inRoubles. The other types pass the bare size, with
  // MULTIPLIER choosing one text and any other type the plain discount text.
  if (discountType === 'FIXED')
    return localizeText('charges/modal/label/discountFixed/value', inRoubles(discountSize), until)
  const kind = discountType === 'MULTIPLIER' ? 'discountMultiplier' : 'discount'
  return localizeText(`charges/modal/label/${kind}/value`, discountSize, until)
}

/** The requisites of a charge, followed by the details of a fine. */
export function chargeRows(charge: ChargeRecord): readonly InfoRow[] {
  const { totalAmount, remainingAmount, chargeType } = charge
  // The record is spread first so that the entries after it win; fields without an entry, such as
  // inn or purpose, pass unchanged. A remaining amount equal to the total is blanked: 500 left of
  // 500 gives an empty value, 200 left of 500 is shown.
  const values = {
    ...charge,
    account: accountNumber(charge.account),
    amountToPay: hasDiscount(charge) ? inRoubles(charge.amountToPay) : '',
    discount: hasDiscount(charge) ? discountOf(charge) : '',
    discountType: labelOf(`discountType/${charge.discountType}`),
    remainingAmount: compareAmounts(remainingAmount, totalAmount) === 0 ? '' : inRoubles(remainingAmount),
    totalAmount: inRoubles(totalAmount),
    billDate: charge.billDate && serverDate(charge.billDate),
    validUntil: charge.validUntil && serverDate(charge.validUntil),
    linkedCharges: charge.linkedCharges?.map(({ supplierBillId }) => supplierBillId).join(', '),
  }
  // Only the label depends on this: the charge type is appended to payerName for the lookup, while
  // the value is still read from payerName.
  const payer = chargeType === chargeKinds.PENALTY || chargeType === chargeKinds.TAXES ? chargeType : ''
  return [
    ...shownFields.map(field => ({
      name: labelOf(field === 'payerName' ? field + payer : field),
      value: values[field],
    })),
    ...(charge.additionalData ?? []).map(({ name, value }) => ({ name: labelOf(name), value })),
  ]
}
