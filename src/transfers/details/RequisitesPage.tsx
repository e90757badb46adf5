import { useEffect } from 'react'
import { shallowEqual } from 'react-redux'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { InputField } from '@/forms/fields/InputField'
import { TextPicker } from '@/forms/pickers/TextPicker'
import { customUnifiedFormat, unifiedFormat, upperCase } from '@/i18n/masks/letters'
import { maskTemplates } from '@/i18n/masks/templates'
import { ZkuPaymentFields } from '@/payments/housing/ZkuFieldsBlock'
import { PaymentPageBase } from '@/payments/page/PaymentPageBase'
import type { PaymentPageProps } from '@/payments/page/paymentPage'
import { ReceiptScanButton } from '@/payments/qr/QrScanButton'
import { CommissionLine, RoubleAmountField, SourceField } from '@/payments/roubles/roubleFields'
import { useTemplateId } from '@/payments/templates/useTemplateId'
import { VatSelector } from '@/payments/vat/VatSelector'
import { accountMask, selectBanks } from '../bankDetails'
import { bankItemsMap, PayerInnField } from '../bankDetailsFields'
import { accountOf, lookUpRecipient, recipientView, setBic } from './recipient'
import { type RequisitesPage as Page, paymentIndividual, paymentLegal, paymentPrivate } from './requisitesPages'

interface OfPage {
  readonly page: Page
}

const useView = (page: Page) => useSelector(state => recipientView(page, state), shallowEqual)
const useBill = (page: Page) => useSelector(state => page.selectRecord(state).bill)

const AccountField = ({ page }: OfPage) => (
  <InputField
    name={page.form.fields.account}
    labelText="payments/receiverAccountNew"
    placeholder="0000000000000000"
    mask={accountMask}
    hasClear
    required
  />
)

/** Both steps have this field, and each needs its own id for the list that it opens. */
function BankField({ page, step }: OfPage & { readonly step: number }) {
  const pick = (id: string | number) => setBic(page, selectBanks(getState()).find(bank => bank.id === id)?.bic ?? '')
  return (
    <TextPicker
      name={page.form.fields.toBranchName}
      pickerId={`${page.form.name}.bank${step}`}
      labelText="payments/receiverBank"
      placeholderText="payments/selectBank2"
      pickerPlaceholderText={page.kind.key === 'legal' ? 'payments/bankNameOrBic' : undefined}
      items={useSelector(selectBanks)}
      itemsMap={bankItemsMap}
      groupByLetter={step === 1 || page.kind.isBusiness}
      onPick={pick}
      required
    />
  )
}

function RecipientStep({ page }: OfPage) {
  const { kind, form } = page
  const { isRecipientParamsVisible, isRecipientInnReadOnly } = useView(page)
  const account = useSelector(state => accountOf(page, state))
  // biome-ignore lint/correctness/useExhaustiveDependencies: asked again for each account, however it was entered
  useEffect(() => void lookUpRecipient(page), [page, account])

  return (
    <>
      {kind.key !== 'private' && <ReceiptScanButton kind={kind.key} />}
      <InputField
        name={form.fields.toInn}
        labelText="payments/receiverInn2"
        mask={maskTemplates.inn12}
        hasClear
        {...(kind.isBusiness
          ? { required: true, placeholder: '000000000000' }
          : {
              placeholderText: 'payments/typeReceiverInn',
              visible: isRecipientParamsVisible,
              readOnly: isRecipientInnReadOnly,
            })}
      />
      <InputField
        name={form.fields.payer}
        labelText="payments/individual/payer"
        placeholderText="payments/individual/typePayer"
        maxLength={160}
        normalizer={unifiedFormat}
        visible={useBill(page) !== undefined}
        required
      />
      <AccountField page={page} />
      <BankField page={page} step={1} />
    </>
  )
}

function PaymentStep({ page }: OfPage) {
  const { kind, form, vatId } = page
  const { fields } = form
  const { commonTransfer: settings, tarvikbankConfig } = useSelector(selectData(dataIds.CONFIGS))
  const { isBankFieldsVisible, isRecipientParamsVisible, isRecipientInnReadOnly, hasOneBranch } = useView(page)
  const bill = useBill(page)
  const isOfBill = bill !== undefined
  // A template shows both steps at once, so the field isn't repeated there.
  const repeatsRecipient = !useTemplateId(page)
  const filter = tarvikbankConfig?.changeQuotes ? customUnifiedFormat : unifiedFormat

  const name = (
    <InputField
      name={fields[kind.nameField]}
      labelText={kind.texts.name}
      {...(kind.key === 'legal'
        ? { placeholderText: 'payments/legal/typeReceiver' }
        : { placeholder: settings?.hintInFioRecipientFieldIndividual })}
      maxLength={160}
      normalizer={filter}
      visible={isRecipientParamsVisible}
      readOnly={kind.key === 'individual' && (isOfBill || isRecipientInnReadOnly)}
      hasClear
      required
    />
  )
  return (
    <>
      <SourceField page={page} titleUnderBalance />
      <PayerInnField
        page={page}
        name={fields.payerInn}
        labelText={kind.texts.payerInn}
        {...(kind.isBusiness && { readOnly: false })}
      />
      {kind.isBusiness && name}
      <InputField
        name={fields.kpp}
        labelText="payments/legal/receiverKpp"
        placeholderText="payments/legal/typeReceiverKpp"
        mask={maskTemplates.kpp}
        normalizer={upperCase}
        visible={kind.key === 'legal'}
        readOnly={isOfBill}
        hasClear
      />
      {repeatsRecipient && <AccountField page={page} />}
      <InputField
        name={fields.bic}
        labelText={kind.texts.bic}
        placeholderText={kind.texts.typeBic}
        mask={maskTemplates.bic}
        visible={isBankFieldsVisible}
        readOnly={kind.isBusiness && (isOfBill || hasOneBranch)}
        onChangeValue={bic => setBic(page, bic)}
        hasClear
        required
      />
      {repeatsRecipient && <BankField page={page} step={2} />}
      <InputField
        name={fields.toBranchCorAcc}
        labelText="payments/bankCorrShort"
        placeholderText="payments/individual/selectReceiverCorrAcc"
        readOnly
      />
      {!kind.isBusiness && name}
      <RoubleAmountField page={page} labelText={kind.texts.amount} />
      <CommissionLine page={page} />
      {isBankFieldsVisible && <ZkuPaymentFields pageId={page.id} form={form} vatId={vatId} bill={bill} />}
      <VatSelector
        form={form}
        vatId={vatId}
        {...(kind.isBusiness && {
          withManual: settings?.[`manualVat${kind.word}`],
          manualTip: settings?.[`tipManualVat${kind.word}`],
          needsAmount: true,
          showsSum: true,
        })}
      />
      <InputField
        name={fields.description}
        labelText="payments/description"
        placeholderText="payments/typeDescription"
        normalizer={kind.isBusiness ? filter : customUnifiedFormat}
        readOnly={isOfBill}
        multiline
        hasClear
        required
      />
    </>
  )
}

const pageOf =
  (page: Page) =>
  ({ embedding }: PaymentPageProps) => (
    <PaymentPageBase page={page} embedding={embedding}>
      <RecipientStep page={page} />
      <PaymentStep page={page} />
    </PaymentPageBase>
  )

export const PaymentPrivatePage = pageOf(paymentPrivate)
export const PaymentIndividualPage = pageOf(paymentIndividual)
export const PaymentLegalPage = pageOf(paymentLegal)
