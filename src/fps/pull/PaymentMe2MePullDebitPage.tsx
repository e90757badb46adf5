/*
 * Lets a customer answer another bank's request for money, in two steps over one form. The page
 * takes the payment's id from the address, loads the operation and shows the form only for a
 * request of the right type that is still open. The first step shows bank, sum and fee; submitting
 * it leads to a question about automatic acceptance, and both answers to that go to answerRequest
 * with a different flag. A timer runs beside both steps and leaves the page when the request
 * expires, except while an answer is being sent or once one is reported.
 */
import { useEffect, useRef, useState } from 'react'
import { findOffer } from '@/confirmation/offerTypeCodes'
import { useQuestion } from '@/core/api/useQuestion'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { documentSteps } from '@/core/serverValues'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { getStringValue } from '@/core/utils/values'
import { CommissionBlock } from '@/documents/commission/CommissionBlock'
import { DocType } from '@/documents/documentTypes'
import { findByIdOrExtId } from '@/documents/lookups'
import type { OperationDocument } from '@/documents/operationRecords'
import { OfferAgreementField } from '@/forms/fields/OfferAgreementField'
import { CurrencyAmountInput } from '@/forms/money/CurrencyAmountInput'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { BoundForm } from '@/forms/state/BoundForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { useForm } from '@/forms/state/useForm'
import { check } from '@/forms/validation/check'
import { mandatoryHelper } from '@/forms/validation/validators'
import { useOperation } from '@/history/useOperation'
import type { TextKey } from '@/i18n/dictionary'
import { localize, Text, useTranslator } from '@/i18n/localize'
import { SbpLogo } from '@/icons/brands/SbpLogo'
import { useStepBack } from '@/navigation/stepBack'
import { FpsAgreementSwitcher } from '@/payments/fpsConsent/FpsAgreementSwitcher'
import { rouble, sourcesThat } from '@/payments/roubles/roubleTransfers'
import { popupService } from '@/platform/dialogs/popupService'
import { navigation } from '@/platform/navigation'
import { useQuery } from '@/platform/routerAdapter'
import { fetchFpsBanks, fpsBanksSelector } from '@/products/banks/fpsBanks'
import { productData } from '@/products/fpsProductSelectors'
import { ProductNeeded } from '@/products/pickers/ProductNeeded'
import { Button } from '@/ui/button/Button'
import { RequireData } from '@/ui/data/RequireData'
import { InfoText } from '@/ui/loader/InfoText'
import { Page } from '@/ui/page/Page'
import { FetchFailure, FetchStatusView } from '@/ui/status/FetchStatusView'
import { BankListFailure } from '../BankListFailure'
import { bankItemsMap } from '../bankItems'
import { FpsProductField } from '../FpsProductField'
import { me2mePullUtils } from './me2mePullUtils'
import {
  answerRequest,
  debitFeeAsker,
  debitForm,
  debitTitle,
  rejectPayment,
  remainingConfirmationTime,
} from './pullDebit'

const { fields } = debitForm
/**
 * CONFIGS belongs here because useLiveTimer reads the lifetime of the request from it. Without
 * that lifetime the remaining time is 0, so a form drawn before the configs are there would
 * announce at once that the request has expired.
 */
const types = [dataIds.USER, { id: dataIds.CONFIGS, forced: true }, dataIds.OFFERS] as const
const optional = [...productData, dataIds.CURRENCIES] as const
const selectSources = sourcesThat('canFpsMe2MePullDebit')
const checkBank = check(mandatoryHelper('payments/budget/bankValidation'))
const checkAmount = check(mandatoryHelper('brokerage/amountEmpty'))
const productTexts = { pickText: 'payments/me2me/account/choose', emptyText: 'payments/me2me/account/empty' } as const
/** In milliseconds. `setTimeout` with a longer time would fire at once. */
const longestTimer = 2 ** 31 - 1

/** Closes the page when the request expires, but not while an answer is being sent, which may still be accepted. */
function useLiveTimer(date: string | undefined, isAnswered: boolean) {
  // When the settings are missing both values are undefined: the remaining time is then 0 and the
  // notice falls back to the general payment error text.
  const { confirmationTimeout, confirmationTimeoutMsg } =
    useSelector(selectData(dataIds.CONFIGS)).fpsMe2MePullDebit ?? {}
  const isSending = useSelector(state => state.confirmation.operationInProgress)
  // Holds the promise of the notice once it is shown. It is a ref because setting it must not
  // cause a render, and because the effects below need its latest value rather than the one of the
  // render they were created in.
  const notice = useRef<Promise<unknown>>(undefined)
  // The empty dependency list makes this run on unmounting only, so a notice that is still open
  // does not stay behind on the next page.
  useEffect(() => () => void (notice.current && popupService.closePopup(notice.current)), [])
  useEffect(() => {
    // Leaving early starts no new timer, and the cleanup of the previous run has already stopped
    // the old one. When sending ends without an answer, isSending changes back and the effect runs
    // again with a newly computed time. A request that expired meanwhile has 0 ms left and is
    // announced right away.
    if (isAnswered || isSending || notice.current) return
    // The ref is filled before the wait, so a rerun of the effect while the notice is open cannot
    // bring up a second one. The move to the main page comes only after the notice is closed,
    // which gives the customer time to read why.
    const tell = async () => {
      const text = confirmationTimeoutMsg || localize('payments/me2me/paymentError')
      notice.current = popupService.showAlert({ title: localize(debitTitle), text })
      await notice.current
      navigation.move('/main')
    }
    const timer = setTimeout(tell, Math.min(remainingConfirmationTime(date, confirmationTimeout), longestTimer))
    // Each change of a dependency replaces the timer; without this the old one would still fire,
    // even after an answer was accepted.
    return () => clearTimeout(timer)
  }, [date, confirmationTimeout, confirmationTimeoutMsg, isAnswered, isSending])
}

/**
 * The first step. Paying needs a commission in the store, so the submit button stays disabled
 * until the fee is known, while rejecting is possible at any time and needs only the id. Bank and
 * amount are read-only because the request sets them; the customer chooses just the product to pay
 * from. After a failed fee question, askAgain repeats it.
 */
function RequestStep({ docId, askAgain }: { readonly docId: string; readonly askAgain: () => void }) {
  const { commission, commissionStatus } = useSelector(state => state.payments.paymentMe2MePullDebit)
  const offer = findOffer(useSelector(selectData(dataIds.OFFERS)), 'transferMe2MePullCreditType')
  const sources = useSelector(selectSources)
  const banks = useSelector(state => fpsBanksSelector(state))
  const currencies = useSelector(selectData(dataIds.CURRENCIES))
  return (
    <Page
      title={useTranslator()(debitTitle)}
      footer={
        <>
          <SubmitButton disabled={!commission}>
            <Text k="payments/submit" />
          </SubmitButton>
          <Button classModifiers="second" onClick={() => void rejectPayment(docId)}>
            <Text k="payments/me2me/debit/reject" />
          </Button>
        </>
      }
    >
      <ProductNeeded product={sources.length === 0 ? 'roubles' : undefined} />
      <SbpLogo />
      <FpsProductField name={fields.from} labelText="fps/product" items={sources} {...productTexts} />
      <BankListFailure filter="all" />
      <ProductPicker
        name={fields.bank}
        labelText="payments/receiverBank"
        emptyText="payments/budget/selectReceiverBank"
        items={banks}
        itemsMap={bankItemsMap}
        validate={checkBank}
        readOnly
      />
      <CurrencyAmountInput
        name={fields.amount}
        labelText="payments/me2me/amount/label"
        placeholderText="payments/me2me/amount/enter"
        currencies={currencies}
        amountCurrency={rouble}
        rightIcon={rouble}
        validate={checkAmount}
        readOnly
      />
      {commissionStatus === fetchStatuses.FETCHING && (
        <p className="ryx-commission">
          <Text k="common/commissionFetching" />
        </p>
      )}
      {commissionStatus === fetchStatuses.FETCH_ERROR && <FetchFailure onReload={askAgain} />}
      <CommissionBlock commission={commission} displayWhenZeroAmount />
      <FpsAgreementSwitcher pageHeader={debitTitle} />
      <OfferAgreementField data={offer} />
    </Page>
  )
}

interface QuestionStepProps {
  readonly bankName: string
  readonly onBack: () => void
  readonly onNo: () => void
}

/**
 * The second step, drawn inside the same BoundForm. "Yes" has no handler of its own: it submits
 * the form, whose onSubmit sends the answer with the flag set once the first step is over. "No"
 * sends the payment through onNo without the flag, and going back in either way only returns to
 * the first step.
 */
function QuestionStep({ bankName, onBack, onNo }: QuestionStepProps) {
  const products = useSelector(me2mePullUtils.availableProducts)
  useStepBack(onBack)
  return (
    <Page
      title={useTranslator()(debitTitle)}
      footer={
        <>
          <SubmitButton>
            <Text k="common/yes" />
          </SubmitButton>
          <Button classModifiers="second" onClick={onNo}>
            <Text k="common/whileNo" />
          </Button>
          <Button classModifiers="third" onClick={onBack}>
            <Text k="common/back" />
          </Button>
        </>
      }
    >
      <SbpLogo />
      <h2>
        <Text k="history/type/me2me/debit/question" />
      </h2>
      <p>
        <Text k="history/type/me2me/debit/questionDescription" args={[bankName]} />
      </p>
      <FpsProductField
        name={fields.autoAcceptanceFrom}
        labelText="fps/connect/account"
        items={products}
        {...productTexts}
      />
    </Page>
  )
}

function AnswerForm({ request: { id = '', amount, date, bankRecipientId } }: { readonly request: OperationDocument }) {
  // Computed once, by the initializer of the state, so the object stays the same through all
  // renders. The product for automatic acceptance starts as that of the current consent; getState
  // reads it without a subscription, so a later change of the consent does not touch the form.
  const [initialValues] = useState(() => ({
    docId: id,
    amount: getStringValue(amount),
    from: '',
    autoAcceptanceFrom: me2mePullUtils.actualApplication(getState()).fromId ?? '',
  }))
  const [isFirstStep, setFirstStep] = useState(true)
  const [isAnswered, setAnswered] = useState(false)
  useLiveTimer(date, isAnswered)

  const { change } = useForm(debitForm)
  const bank = useSelector(state => findByIdOrExtId(bankRecipientId, fpsBanksSelector(state)))
  // The list of banks is fetched separately and may arrive after the form is drawn, so the bank
  // cannot be an initial value. The request may name it by either of two ids; the field gets the
  // id of the record that was found, which is what the picker's items are matched by.
  useEffect(() => void change('bank', bank?.id), [change, bank?.id])

  const from = useSelector(state => debitForm.values(state).from)
  const autoAcceptanceFrom = useSelector(state => debitForm.values(state).autoAcceptanceFrom)
  // No fee is asked for until a product is chosen. A change of either product makes a new
  // question, since both are part of it.
  const askAgain = useQuestion(debitFeeAsker, from ? { from, autoAcceptanceFrom } : undefined)
  // Values are read from the store at the moment of the call, not from the last render. The
  // callback sets isAnswered, which stops the timer.
  const answer = (forGood: boolean) => answerRequest(debitForm.values(), forGood, () => setAnswered(true))
  return (
    <BoundForm
      form={debitForm}
      className="ryx-page"
      data-form-id="paymentMe2MePullDebit"
      initialValues={initialValues}
      onSubmit={() => (isFirstStep ? setFirstStep(false) : answer(true))}
    >
      {isFirstStep ? (
        <RequestStep docId={id} askAgain={askAgain} />
      ) : (
        <QuestionStep bankName={bank?.name ?? ''} onBack={() => setFirstStep(true)} onNo={() => void answer(false)} />
      )}
    </BoundForm>
  )
}

/** A push message or the back button may open a request that was already answered. */
const wasAnswered = ({ status }: OperationDocument) =>
  status === documentSteps.PROCESSED || status === documentSteps.DECLINED

const NoRequest = ({ text }: { readonly text: TextKey }) => (
  <Page title={useTranslator()(debitTitle)}>
    <InfoText>
      <Text k={text} />
    </InfoText>
  </Page>
)

/**
 * The branches are evaluated even while the operation is still loading, because they are passed as
 * children; hence the optional access to the type. The type is checked before the status, so a
 * payment of another kind counts as missing, not as answered. A closed request gets no AnswerForm
 * and therefore neither a timer nor buttons.
 */
function Request({ id }: { readonly id: string }) {
  const { state, onReload } = useOperation(id)
  const { data: request } = state
  return (
    <RequireData types={types} optional={optional}>
      <FetchStatusView state={state} onReload={onReload}>
        {request?.type !== DocType.Me2MePullDebit ? (
          <NoRequest text="payments/me2me/debit/missing" />
        ) : wasAnswered(request) ? (
          <NoRequest text="payments/me2me/debit/answered" />
        ) : (
          <AnswerForm request={request} />
        )}
      </FetchStatusView>
    </RequireData>
  )
}

/** Another bank asks for money on the customer's behalf. The customer pays or refuses. */
export function PaymentMe2MePullDebitPage() {
  useEffect(() => void fetchFpsBanks(), [])
  const id = useQuery().get('paymentId') ?? ''
  // The key remounts the whole request when the address names another payment, so that step,
  // initial values and answered flag of the previous one cannot carry over. Without an id no
  // operation is asked for.
  return id ? <Request key={id} id={id} /> : <NoRequest text="payments/me2me/debit/missing" />
}
