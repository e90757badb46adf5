import { useEffect } from 'react'
import { shallowEqual } from 'react-redux'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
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
import { getActiveCorrAccounts, hasMultipleCorrAccounts } from '@/products/banks/branchCorrAccounts'
import { accountMask, findBank, selectBanks } from '../bankDetails'
import { bankItemsMap, PayerInnField } from '../bankDetailsFields'
import { accountOf, lookUpRecipient, pickBank, recipientView, typeBic } from './recipient'
import { type RequisitesPage as Page, paymentIndividual, paymentLegal, paymentPrivate } from './requisitesPages'

interface OfPage {
  readonly page: Page
}

const corrItemsMap = { title: 'account' } as const
const useView = (page: Page) => useSelector(state => recipientView(page, state), shallowEqual)
const useBill = (page: Page) => useSelector(state => page.selectRecord(state).bill)

const AccountField = ({ page }: OfPage) => (
  <InputField
    name={page.form.fields.account}
    labelText="payments/receiverAccountNew"
    placeholderText="payments/typeReceiverAccount"
    mask={accountMask}
    readOnly={Boolean(useBill(page)?.account)}
    hasClear
    required
  />
)

/** Both steps have this field, and each needs its own id for the list that it opens. */
const BankField = ({ page, step }: OfPage & { readonly step: number }) => (
  <TextPicker
    name={page.form.fields.toBranchName}
    pickerId={`${page.form.name}.bank${step}`}
    labelText="payments/receiverBank"
    placeholderText="payments/selectBank2"
    pickerPlaceholderText="payments/bankNameOrBic"
    items={useSelector(selectBanks)}
    itemsMap={bankItemsMap}
    groupByLetter={step === 1 || page.kind.isBusiness}
    pickButtonVisible={!useBill(page)?.bankBic}
    onPick={id => pickBank(page, id)}
    readOnly
    required
  />
)

/** The customer is asked only if the bank has several accounts. */
function CorrAccountField({ page }: OfPage) {
  const { fields } = page.form
  const bank = useSelector(state => {
    const { bic, internalPaymentSwitcher } = page.form.values(state)
    return internalPaymentSwitcher ? undefined : findBank(bic, state)
  })
  return (
    <TextPicker
      name={fields.toBranchCorAcc}
      labelText="payments/bankCorrShort"
      placeholderText={
        hasMultipleCorrAccounts(bank)
          ? 'payments/budget/selectReceiverCorrAcc'
          : 'payments/individual/selectReceiverCorrAcc'
      }
      items={getActiveCorrAccounts(bank)}
      itemsMap={corrItemsMap}
      pickButtonVisible={hasMultipleCorrAccounts(bank)}
      noSearch
      readOnly
      required={hasMultipleCorrAccounts(bank)}
    />
  )
}

function RecipientStep({ page }: OfPage) {
  const { kind, form } = page
  const { isRecipientParamsVisible, isRecipientInnReadOnly } = useView(page)
  const account = useSelector(state => accountOf(page, state))
  const isOfBill = useBill(page) !== undefined
  // biome-ignore lint/correctness/useExhaustiveDependencies: asked again for each account, however it was entered
  useEffect(() => void lookUpRecipient(page), [page, account])

  return (
    <>
      {kind.key !== 'private' && !isOfBill && <ReceiptScanButton kind={kind.key} />}
      <InputField
        name={form.fields.toInn}
        labelText="payments/receiverInn2"
        placeholderText="payments/typeReceiverInn"
        mask={maskTemplates.inn12}
        hasClear
        {...(kind.isBusiness
          ? { required: true }
          : {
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
        visible={isOfBill}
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
  // A template shows both steps at once: the whole recipient first, and no field twice.
  const isWhole = Boolean(useTemplateId(page))
  // A template keeps the bank's name, BIC and account together, so the recipient's names come after them.
  const endsWithNames = isWhole || !kind.isBusiness
  const filter = tarvikbankConfig?.changeQuotes ? customUnifiedFormat : unifiedFormat

  const names = (
    <>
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
    </>
  )
  const payer = (
    <>
      <SourceField page={page} />
      <PayerInnField
        page={page}
        name={fields.payerInn}
        labelText={kind.texts.payerInn}
        {...(kind.isBusiness && { readOnly: false })}
      />
    </>
  )
  return (
    <>
      {!isWhole && payer}
      {!endsWithNames && names}
      {!isWhole && <AccountField page={page} />}
      <InputField
        name={fields.bic}
        labelText={kind.texts.bic}
        placeholderText={kind.texts.typeBic}
        mask={maskTemplates.bic}
        visible={isBankFieldsVisible}
        readOnly={kind.isBusiness && (isOfBill || hasOneBranch)}
        onChangeValue={bic => typeBic(page, bic)}
        hasClear
        required
      />
      {!isWhole && <BankField page={page} step={2} />}
      <CorrAccountField page={page} />
      {endsWithNames && names}
      {isWhole && payer}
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
