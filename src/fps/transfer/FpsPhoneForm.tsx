/*
 * Draws the transfer by phone number as a number step and a sum step. A number in the form starts
 * a question about the recipient, whose answer goes to `payments.paymentFPS`; the name, the marked
 * default bank and the move to the next step all follow from that record. Both steps work on the
 * same form and the same `page` definition, which gives the sources, the rules and the fee.
 */
import { useMemo } from 'react'
import { useQuestion } from '@/core/api/useQuestion'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { InputField } from '@/forms/fields/InputField'
import { PhoneField } from '@/forms/phoneBook/PhoneField'
import type { PickerEntry } from '@/forms/pickers/entries'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { check } from '@/forms/validation/check'
import { mandatoryHelper } from '@/forms/validation/validators'
import { unifiedFormat } from '@/i18n/masks/letters'
import { phone } from '@/i18n/numbers/phones'
import { SbpLogo } from '@/icons/brands/SbpLogo'
import { FpsAgreementSwitcher } from '@/payments/fpsConsent/FpsAgreementSwitcher'
import { PaymentPageBase } from '@/payments/page/PaymentPageBase'
import type { PaymentPageProps } from '@/payments/page/paymentPage'
import { usePaymentStart } from '@/payments/page/usePaymentStart'
import { paymentPageTypes } from '@/payments/paymentPages'
import { numberToLookUp } from '@/payments/phone/byPhone'
import { PhoneRecipient } from '@/payments/phone/PhoneRecipient'
import { useStepAfterPick } from '@/payments/phone/useStepAfterPick'
import { CommissionLine, RoubleAmountField, SourceField } from '@/payments/roubles/roubleFields'
import { useTemplateId } from '@/payments/templates/useTemplateId'
import { BankListFailure } from '../BankListFailure'
import { type BankItem, bankItemsMap } from '../bankItems'
import { paymentFps as page } from './paymentFps'
import { fpsForm, selectRecipient } from './paymentFpsSlice'
import { receivers, selectBankItems } from './recipientBanks'
import { recipientAsker } from './recipientLookup'

declare module '@/core/data/configs' {
  interface CommonTransferConfig {
    /** Transfers may name the kind of income that they are. */
    readonly law5286Model?: { readonly enabled?: boolean; readonly hint?: string }
  }
}

const { fields } = fpsForm
const incomeItemsMap = { title: 'description', description: 'code' } as const
const checkBank = check(mandatoryHelper('payments/fps/selectSourceBankEmpty'))

/**
 * Puts the recipient's default bank first, since only that bank gets a note in `selectBankItems`.
 * A noted row counts as 0 and the others as 1, and the sort is stable: A, B with a note, C becomes
 * B, A, C. `toSorted` leaves the given rows as they were.
 */
const defaultFirst = (rows: readonly PickerEntry<BankItem>[]) =>
  rows.toSorted((one, other) => Number(!one.item.note) - Number(!other.item.note))

/**
 * Shows the number that was looked up, not the one in the field, so the name and the number belong
 * together. Nothing is drawn while there is no name.
 */
function Recipient() {
  const name = useSelector(state => selectRecipient(state)?.recipientName)
  const number = useSelector(state => state.payments.paymentFPS.lookedUpNumber)
  return name && <PhoneRecipient name={name} text={phone(number)} />
}

function NumberStep() {
  const isUsual = usePaymentStart().type === paymentPageTypes.USUAL
  // The asker is kept between renders and made anew only when `isUsual` changes. That flag decides
  // what a failed lookup does: a new transfer gets an alert and loses the number, any other keeps
  // it.
  useQuestion(
    useMemo(() => recipientAsker(isUsual), [isUsual]),
    useSelector(state => numberToLookUp(fpsForm.values(state), state)),
  )
  // The number counts as found only while there is a recipient for the form's present values, so a
  // number left from an earlier lookup doesn't lead on.
  const found = useSelector(state => selectRecipient(state) && state.payments.paymentFPS.lookedUpNumber)
  // A transfer that isn't new has its number from the start, and the hook is told which one it is.
  const goOn = useStepAfterPick(found, isUsual ? undefined : fpsForm.values().phoneNumber)
  // The live region is on the page before the name is, so that a screen reader announces the name
  // when it appears.
  return (
    <>
      <PhoneField name={fields.phoneNumber} placeholder="+7" onPickPhone={goOn} />
      <div aria-live="polite">
        <Recipient />
      </div>
      {!useTemplateId(page) && <SbpLogo />}
    </>
  )
}

/**
 * The items come with the frequent banks first, and `defaultFirst` then moves the default bank
 * above them. A failure to load the list is shown over the picker.
 */
function BankField() {
  const items = useSelector(selectBankItems)
  return (
    <>
      <BankListFailure filter={receivers} />
      <ProductPicker<BankItem>
        name={fields.fpsBank}
        labelText="payments/fps/sourceBank"
        pickText="payments/selectBank2"
        emptyText="payments/fps/noSourcesBank"
        items={items}
        itemsMap={bankItemsMap}
        onAfterSearchItems={defaultFirst}
        validate={checkBank}
        doNotCheckOneRequiredItem
        groupByLetter
        hideClearLink
        required
      />
    </>
  )
}

function IncomeTypeField() {
  // Without this part of the configs the field counts as switched off and is hidden.
  const { enabled = false, hint } = useSelector(selectData(dataIds.CONFIGS)).commonTransfer?.law5286Model ?? {}
  return (
    <ProductPicker
      name={fields.incomeTypeId}
      labelText="payments/incomeTypeId"
      pickText="payments/incomeTypeIdSource"
      emptyText="payments/noIncomeTypeId"
      tipText={hint ? <span>{hint}</span> : undefined}
      items={useSelector(selectData(dataIds.INCOME_TYPES))}
      itemsMap={incomeItemsMap}
      visible={enabled}
    />
  )
}

/**
 * In a template the name and the logo would otherwise appear twice: there the number step keeps
 * the name and this step the logo.
 */
const SumStep = () => (
  <>
    {!useTemplateId(page) && <Recipient />}
    <BankField />
    <SourceField page={page} hideClearLink />
    <RoubleAmountField page={page} name={fields.amountFrom} labelText="common/amountNew" />
    <CommissionLine page={page} sumField={fields.amountFrom} />
    <IncomeTypeField />
    <InputField
      name={fields.description}
      labelText="payments/fps/descriptionLabel"
      placeholderText="payments/fps/typeDescription"
      normalizer={unifiedFormat}
      hasClear
    />
    <FpsAgreementSwitcher pageHeader="payments/fps/header" />
    <SbpLogo />
  </>
)

export const FpsPhoneForm = ({ embedding }: PaymentPageProps) => (
  <PaymentPageBase page={page} embedding={embedding}>
    <NumberStep />
    <SumStep />
  </PaymentPageBase>
)
