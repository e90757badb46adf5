/*
 * Builds the three rouble transfer pages from one set of fields, which differ by what page.kind
 * says. A page opens either as two steps, recipient and then payment, or, when the requisites are
 * already known, as one list with the bank details folded away. Fields write to page.form; a
 * changed account starts a lookup, its answer lands in the store, and recipientView turns that
 * into what is shown or locked. Each layout that can begin a transfer therefore has to call
 * useLookup itself.
 */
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
import { FoldedRequisites } from '@/payments/steps/FoldedRequisites'
import { useTemplateId } from '@/payments/templates/useTemplateId'
import { VatSelector } from '@/payments/vat/VatSelector'
import { getActiveCorrAccounts, hasMultipleCorrAccounts } from '@/products/banks/branchCorrAccounts'
import { accountInput, findBank, selectBanks } from '../bankDetails'
import { bankItemsMap, corrItemsMap, PayerInnField } from '../bankDetailsFields'
import { accountOf, lookUpRecipient, pickBank, recipientView, typeBic } from './recipient'
import {
  beginsWithPurpose,
  type RequisitesPage as Page,
  paymentIndividual,
  paymentLegal,
  paymentPrivate,
} from './requisitesPages'

interface OfPage {
  readonly page: Page
}

/**
 * recipientView returns a new object at each call, so shallowEqual compares its flags one by one.
 * Without it each store update would render the fields again.
 */
const useView = (page: Page) => useSelector(state => recipientView(page, state), shallowEqual)
const useBill = (page: Page) => useSelector(state => page.selectRecord(state).bill)

/**
 * Only a bill that names an account locks this field; with a bill that lacks one the customer
 * still has to type it. readOnly stands after the spread of accountInput, so it has the last word.
 */
const AccountField = ({ page }: OfPage) => (
  <InputField
    name={page.form.fields.account}
    labelText="payments/receiverAccountNew"
    placeholderText="payments/typeReceiverAccount"
    {...accountInput}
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
  // Within the bank no bank is looked up, because setBic then takes the account from the branch's
  // own corrAccount and not from a bank's list.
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
      mask={accountInput.mask}
      pickButtonVisible={hasMultipleCorrAccounts(bank)}
      noSearch
      readOnly
      required={hasMultipleCorrAccounts(bank)}
    />
  )
}

/** Asks whose account it is, however it was entered. */
function useLookup(page: Page) {
  // The account is compared without its mask, so a change in formatting alone asks nothing. The
  // effect also runs on mount, which covers an account that was filled in before the page
  // appeared. lookUpRecipient returns a promise, and void discards it, since an effect may return
  // only a cleanup function.
  const account = useSelector(state => accountOf(page, state))
  // biome-ignore lint/correctness/useExhaustiveDependencies: asked again for each account
  useEffect(() => void lookUpRecipient(page), [page, account])
}

/**
 * A business kind always shows the INN and requires it. For the other kinds the view decides: the
 * field can stay hidden until the lookup has an answer, and it is locked once the INN came from
 * the bank for a transfer within it.
 */
function InnField({ page: { kind, form }, page }: OfPage) {
  const { isRecipientParamsVisible, isRecipientInnReadOnly } = useView(page)
  return (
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
  )
}

const BillPayerField = ({ page }: OfPage) => (
  <InputField
    name={page.form.fields.payer}
    labelText="payments/individual/payer"
    placeholderText="payments/individual/typePayer"
    maxLength={160}
    normalizer={unifiedFormat}
    visible={useBill(page) !== undefined}
    required
  />
)

/**
 * The lookup belongs to the step and not to AccountField, because PaymentStep can show that field
 * too and each copy would start an effect of its own.
 */
function RecipientStep({ page }: OfPage) {
  useLookup(page)
  return (
    <>
      {page.kind.key !== 'private' && <ReceiptScanButton kind={page.kind.key} />}
      <InnField page={page} />
      <AccountField page={page} />
      <BankField page={page} step={1} />
    </>
  )
}

const useSettings = () => useSelector(selectData(dataIds.CONFIGS))

/**
 * Returns the normalizer itself, to be handed to a field. Without the setting it falls back to
 * unifiedFormat.
 */
function useTextFilter() {
  return useSettings().tarvikbankConfig?.changeQuotes ? customUnifiedFormat : unifiedFormat
}

/**
 * The name of a legal recipient stays editable even with a bill or an answer from the bank; for
 * the other kinds either of them can lock it. The legal placeholder is a text key, while the
 * others show the hint from the settings as it is.
 */
function NameField({ page }: OfPage) {
  const { kind, form } = page
  const { isRecipientParamsVisible, isRecipientNameReadOnly } = useView(page)
  const isOfBill = useBill(page) !== undefined
  const hint = useSettings().commonTransfer?.hintInFioRecipientFieldIndividual
  return (
    <InputField
      name={form.fields[kind.nameField]}
      labelText={kind.texts.name}
      {...(kind.key === 'legal' ? { placeholderText: 'payments/legal/typeReceiver' } : { placeholder: hint })}
      maxLength={160}
      normalizer={useTextFilter()}
      visible={isRecipientParamsVisible}
      readOnly={kind.key !== 'legal' && (isOfBill || isRecipientNameReadOnly)}
      hasClear
      required
    />
  )
}

const KppField = ({ page }: OfPage) => (
  <InputField
    name={page.form.fields.kpp}
    labelText="payments/legal/receiverKpp"
    placeholderText="payments/legal/typeReceiverKpp"
    mask={maskTemplates.kpp}
    normalizer={upperCase}
    visible={page.kind.key === 'legal'}
    readOnly={useBill(page) !== undefined}
    hasClear
  />
)

/**
 * For a business kind the field is forced to be editable. For the others the spread of false adds
 * no property, so PayerInnField goes by its own rule.
 */
const OwnInnField = ({ page }: OfPage) => (
  <PayerInnField
    page={page}
    name={page.form.fields.payerInn}
    labelText={page.kind.texts.payerInn}
    {...(page.kind.isBusiness && { readOnly: false })}
  />
)

const PayerFields = ({ page }: OfPage) => (
  <>
    <SourceField page={page} />
    <OwnInnField page={page} />
  </>
)

/**
 * Each keystroke passes through typeBic, which refills the bank's name and account and may switch
 * the mode. While the BIC has 1 to 8 characters setBic keeps the current mode, so a half-typed
 * code doesn't turn an internal transfer into an external one.
 */
function BicField({ page }: OfPage) {
  const { kind, form } = page
  const { isBankFieldsVisible, hasOneBranch } = useView(page)
  const isOfBill = useBill(page) !== undefined
  return (
    <InputField
      name={form.fields.bic}
      labelText={kind.texts.bic}
      placeholderText={kind.texts.typeBic}
      mask={maskTemplates.bic}
      visible={isBankFieldsVisible}
      readOnly={kind.isBusiness && (isOfBill || hasOneBranch)}
      onChangeValue={bic => typeBic(page, bic)}
      hasClear
      required
    />
  )
}

const SumFields = ({ page }: OfPage) => (
  <>
    <RoubleAmountField page={page} labelText={page.kind.texts.amount} />
    <CommissionLine page={page} />
  </>
)

/**
 * Until the bank fields are visible this returns false, which React renders as nothing. Both hooks
 * run on every render, so their order stays the same.
 */
function HousingFields({ page }: OfPage) {
  const { id, form, vatId } = page
  const bill = useBill(page)
  return useView(page).isBankFieldsVisible && <ZkuPaymentFields pageId={id} form={form} vatId={vatId} bill={bill} />
}

/**
 * The settings are looked up by kind.word, so each business kind has its own switch and tip for
 * VAT entered by hand. Other kinds get none of these properties.
 */
function VatField({ page: { kind, form, vatId } }: OfPage) {
  const settings = useSettings().commonTransfer
  return (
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
  )
}

/**
 * The filter is fetched even where it isn't used, since a hook can't be called conditionally. A
 * kind that isn't business ignores the changeQuotes setting here.
 */
function PurposeField({ page }: OfPage) {
  const filter = useTextFilter()
  return (
    <InputField
      name={page.form.fields.description}
      labelText="payments/description"
      placeholderText="payments/typeDescription"
      normalizer={page.kind.isBusiness ? filter : customUnifiedFormat}
      readOnly={useBill(page) !== undefined}
      multiline
      hasClear
      required
    />
  )
}

function PaymentStep({ page }: OfPage) {
  // A template shows both steps at once: the whole recipient first, and no field twice.
  const isWhole = Boolean(useTemplateId(page))
  // A template keeps the bank's name, BIC and account together, so the recipient's names come after them.
  const endsWithNames = isWhole || !page.kind.isBusiness
  // The names are placed at one of two spots whose conditions exclude each other, so they appear
  // once. A business page without a template runs payer, names, account, BIC, bank; with a
  // template it runs BIC, correspondent account, names, payer.
  const names = (
    <>
      <NameField page={page} />
      <KppField page={page} />
    </>
  )
  return (
    <>
      {!isWhole && <PayerFields page={page} />}
      {!endsWithNames && names}
      {!isWhole && <AccountField page={page} />}
      <BicField page={page} />
      {!isWhole && <BankField page={page} step={2} />}
      <CorrAccountField page={page} />
      {endsWithNames && names}
      {isWhole && <PayerFields page={page} />}
      <SumFields page={page} />
      <HousingFields page={page} />
      <VatField page={page} />
      <PurposeField page={page} />
    </>
  )
}

/**
 * Names the fields that FilledFields draws above the fold, so it has to change together with them.
 * Both fio and orgName are listed because the set serves pages whose kind.nameField differs.
 */
const decided: ReadonlySet<string> = new Set([
  'fio',
  'orgName',
  'description',
  'amount',
  'payer',
  'from',
  'VatType',
  'offerSwitcher',
])

/** The requisites came with a bill or a receipt, so the form begins with whom, what for and how much. */
function FilledFields({ page }: OfPage) {
  // RecipientStep isn't mounted in this layout, so the lookup starts here. Without it a page that
  // has no bill, but has lookups switched on, would keep its BIC hidden, as recipientView waits
  // for an answer.
  useLookup(page)
  const { account, toBranchName } = useSelector(state => page.form.values(state))
  return (
    <>
      <NameField page={page} />
      <PurposeField page={page} />
      <SumFields page={page} />
      <BillPayerField page={page} />
      <SourceField page={page} />
      <VatField page={page} />
      <FoldedRequisites form={page.form.name} outside={decided} payee={{ account, bank: toBranchName }}>
        <InnField page={page} />
        <KppField page={page} />
        <AccountField page={page} />
        <BicField page={page} />
        <BankField page={page} step={1} />
        <CorrAccountField page={page} />
        <HousingFields page={page} />
        <OwnInnField page={page} />
      </FoldedRequisites>
    </>
  )
}

/**
 * PaymentPageBase receives either a single element or an array with one element per step; the
 * array is why the steps carry keys.
 */
const pageOf =
  (page: Page) =>
  ({ embedding }: PaymentPageProps) => {
    const isFilledIn = useSelector(state => beginsWithPurpose(page, state))
    return (
      <PaymentPageBase page={page} embedding={embedding}>
        {isFilledIn ? (
          <FilledFields page={page} />
        ) : (
          [<RecipientStep key="recipient" page={page} />, <PaymentStep key="payment" page={page} />]
        )}
      </PaymentPageBase>
    )
  }

/**
 * The components are made once, as the module loads. Calling pageOf during a render would give
 * React a new component type each time, and the page would lose its local state.
 */
export const PaymentPrivatePage = pageOf(paymentPrivate)
export const PaymentIndividualPage = pageOf(paymentIndividual)
export const PaymentLegalPage = pageOf(paymentLegal)
