/*
 * Draws the window of one accrual, which it finds in the loaded list by the id that `showDetail`
 * has put into the state. The rows show the formatted copy from `asShown`, while the buttons hand
 * the original record to `goToPaymentForm`.
 */
import { useSelector } from '@/core/store/hooks'
import { localize, Text } from '@/i18n/localize'
import { canOpenPage } from '@/navigation/routeSelectors'
import { ChargeSheet } from '@/payments/charges/ChargeSheet'
import { Button } from '@/ui/button/Button'
import { taxesActions } from './taxesActions'
import { findTax } from './taxesSlice'
import { asShown } from './taxTexts'

/**
 * The rows appear in this order. Each name serves both as a key of the `asShown` result and as the
 * end of a text key under `taxes/detailFields`, so a new field needs a text too.
 */
const shownFields = [
  'description',
  'amount',
  'accrualDate',
  'uip',
  'toName',
  'inn',
  'toBic',
  'toInn',
  'field103',
  'toAccount',
  'field104',
  'field105',
  'field106',
  'field107',
  'field108',
  'field109',
  'field101',
] as const

export function TaxDetailModal() {
  const tax = useSelector(({ taxes }) => findTax(taxes, taxes.taxIdDetail))
  const fpsAvailable = useSelector(({ taxes }) => taxes.fpsAvailable)
  const canPay = useSelector(canOpenPage('/paymentBudget'))
  // The list may be read again while the window is open and come back without this accrual.
  if (!tax) return null
  const values = asShown(tax)
  // An accrual with a payment keeps its main button, disabled and with another text, even for a
  // customer who can't open the payment page.
  const isPaid = Boolean(tax.docId)
  const rows = shownFields.map(field => ({ name: localize(`taxes/detailFields/${field}`), value: values[field] }))
  return (
    <ChargeSheet title="taxes/pageDetail/header" rows={rows}>
      {fpsAvailable && canPay && (
        <Button classModifiers="second" disabled={isPaid} onClick={() => taxesActions.goToPaymentForm(tax, true)}>
          <Text k="charges/modal/button/fpsPay" />
        </Button>
      )}
      {(isPaid || canPay) && (
        <Button disabled={isPaid} onClick={() => taxesActions.goToPaymentForm(tax)}>
          <Text k={isPaid ? 'taxes/submit/payed' : 'taxes/submit/pay'} />
        </Button>
      )}
    </ChargeSheet>
  )
}
