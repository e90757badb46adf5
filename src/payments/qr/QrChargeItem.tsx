/*
 * Lays out a housing bill as the label of a radio item in PaymentChoicePage: the sum and the
 * status first, then those details that have a value.
 */
import { mergeModifiers } from '@/core/utils/classNames'
import { inRoubles } from '@/documents/charges/chargeRecords'
import { Text } from '@/i18n/localize'
import { executorOf, type HousingCharge, isBeingPaid } from '../housing/housingCharge'
import './QrChargeItem.css'

/** One of the bills that a scanned code names. */
export function QrChargeItem({ charge }: { readonly charge: HousingCharge }) {
  const { serviceName, address, period } = charge
  // The same check disables the radio item, so the status shown and the item's state agree.
  const isPaid = isBeingPaid(charge)
  // Each name is also the ending of a text key, so renaming one changes which label is looked up.
  // A row without a value is dropped together with its label.
  const rows = [
    ['executor', executorOf(charge)],
    ['serviceName', serviceName],
    ['address', address],
    ['period', period],
  ] as const
  return (
    <span className="ryx-qr-charge">
      <span className="ryx-qr-charge__head">
        <span>{charge.billFor}</span>
        <span className="ryx-qr-charge__sum">{inRoubles(charge.docRest)}</span>
      </span>
      <span className={mergeModifiers('ryx-qr-charge__status', isPaid && 'inprogress')}>
        <Text k={isPaid ? 'payments/singleQr/arePaymentDocs' : 'payments/singleQr/chargeNew'} />
      </span>
      {charge.payDocNumber && <span>№ {charge.payDocNumber}</span>}
      {rows.map(
        ([name, value]) =>
          value && (
            <span key={name}>
              <Text k={`charges/housing/search/result/${name}`} />: {value}
            </span>
          ),
      )}
    </span>
  )
}
