/*
 * Draws the page on which a customer fetches their own money from another bank. The page object of
 * pullCredit holds the form, its prefilling and the data that is sent, while the fields and their
 * checks are set up here. PaymentPageBase gets that page object and has Fields as its child, and
 * the fields reach the same form through the names in page.form.fields. Whether a credited product
 * can be picked is read from a selector of pullCredit, so what is shown agrees with what is sent.
 */
import { useSelector } from '@/core/store/hooks'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { check } from '@/forms/validation/check'
import { amount, mandatoryHelper } from '@/forms/validation/validators'
import { localize } from '@/i18n/localize'
import { SbpLogo } from '@/icons/brands/SbpLogo'
import { FpsAgreementSwitcher } from '@/payments/fpsConsent/FpsAgreementSwitcher'
import { PaymentPageBase } from '@/payments/page/PaymentPageBase'
import { RoubleAmountField } from '@/payments/roubles/roubleFields'
import { Tips } from '@/ui/blocks/Tips'
import { BankListFailure } from '../BankListFailure'
import { bankItemsMap } from '../bankItems'
import { FpsProductField } from '../FpsProductField'
import {
  choosesTarget,
  pullCredit as page,
  selectLinkedTarget,
  selectSenders,
  selectTargets,
  senders,
  warnOfNewDefault,
} from './pullCredit'

const { fields } = page.form
const checkBank = check(mandatoryHelper('payments/budget/bankValidation'))
const checkAmount = check(mandatoryHelper('brokerage/amountEmpty'), {
  handler: amount,
  message: 'payments/amountInvalid',
  scale: 2,
})

/**
 * Both branches follow choosesTarget, which getTemplateData also asks before it sends a product.
 * With the choice allowed, a pick goes through warnOfNewDefault; otherwise the text gets the
 * linked product's number, or an empty string when no target is linked.
 */
function Target() {
  const targets = useSelector(selectTargets)
  const linkedNumber = useSelector(state => selectLinkedTarget(state)?.number)
  return useSelector(choosesTarget) ? (
    <FpsProductField
      name={fields.toNumber}
      labelText="payments/me2me/insertToAccount"
      pickText="payments/me2me/account/choose"
      emptyText="payments/me2me/account/empty"
      items={targets}
      onPick={warnOfNewDefault}
    />
  ) : (
    <Tips text={localize('payment/me2me/account/description', linkedNumber ?? '')} />
  )
}

const Fields = () => (
  <>
    <Target />
    <BankListFailure filter={senders} />
    <ProductPicker
      name={fields.bankSenderId}
      labelText="payments/me2me/bank/fromMobile"
      pickText="payments/budget/selectReceiverBank"
      items={useSelector(selectSenders)}
      itemsMap={bankItemsMap}
      validate={checkBank}
      groupByLetter
      required
    />
    <RoubleAmountField
      page={page}
      labelText="common/amountNew"
      placeholderText="common/enter_amount"
      validate={checkAmount}
    />
    <FpsAgreementSwitcher pageHeader="payments/me2me/header" />
    <SbpLogo />
  </>
)

export const PaymentMe2MePullCreditPage = () => (
  <PaymentPageBase page={page}>
    <Fields />
  </PaymentPageBase>
)
