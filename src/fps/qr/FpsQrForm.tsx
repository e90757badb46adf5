/*
 * Draws the payment form for a shop's code, whether the code was scanned or opened as a link. The
 * shop's details come from the store through shopCodeOf, and the page object chosen by byLink
 * supplies the rest of the behaviour. The source, the amount and the consent switch are drawn for
 * both kinds, while the shop's texts and the subscription offer depend on what the code holds.
 */
import { shallowEqual } from 'react-redux'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { LabelField } from '@/forms/frame/LabelField'
import { FpsAgreementSwitcher } from '@/payments/fpsConsent/FpsAgreementSwitcher'
import { PaymentPageBase } from '@/payments/page/PaymentPageBase'
import type { PaymentPage } from '@/payments/page/paymentPage'
import { typedSum } from '@/payments/phone/byPhone'
import { RoubleAmountField, SourceField } from '@/payments/roubles/roubleFields'
import { fpsForm } from '../transfer/paymentFpsSlice'
import { paymentFpsLink, paymentFpsQr } from './paymentFpsQr'
import { SubscriptionOffer } from './SubscriptionOffer'
import { shopCodeOf } from './shopCode'

/**
 * Pairs of a ShopCode field and its label, in display order. A row is hidden when the code lacks
 * that text.
 */
const shopFields = [
  ['recipientName', 'payments/fps/label/recipient'],
  ['toLegalName', 'payments/fps/label/legalName'],
  ['description', 'payments/fpsQr/descriptionLabel'],
] as const

function Fields({ page }: { readonly page: PaymentPage }) {
  // shopCodeOf builds a new object at each call, so without shallowEqual this would be drawn again
  // after unrelated changes of the store.
  const code = useSelector(shopCodeOf, shallowEqual)
  // The customer can't edit a sum that the code sets: a typed code with 150 is read-only, while a
  // sum of 0, or a code without qrType, leaves the field open.
  const isSumFixed = useSelector(state => Boolean(code.qrType && Number(typedSum(code.amount, state))))
  const maySubscribe = useSelector(selectData(dataIds.USER_SERVICES)).fpsSubscription
  return (
    <>
      <SourceField page={page} hideClearLink />
      <RoubleAmountField page={page} name={fpsForm.fields.amountFrom} labelText="common/amount" readOnly={isSumFixed} />
      {shopFields.map(([name, label]) => (
        <LabelField
          key={name}
          labelHeading={label}
          labelText={<span>{code[name]}</span>}
          visible={Boolean(code[name])}
        />
      ))}
      {maySubscribe && code.subscriptionPurpose && <SubscriptionOffer code={code} />}
      <FpsAgreementSwitcher pageHeader="payments/fps/header" />
    </>
  )
}

export function FpsQrForm({ byLink }: { readonly byLink: boolean }) {
  const page = byLink ? paymentFpsLink : paymentFpsQr
  // The two pages have different titles, so the key mounts the form afresh when byLink changes.
  return (
    <PaymentPageBase key={page.title} page={page}>
      <Fields page={page} />
    </PaymentPageBase>
  )
}
