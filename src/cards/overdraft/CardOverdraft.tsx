/*
 * Shows the form by which a customer asks for an overdraft on a card. The outer component checks
 * that the card has overdraft parameters and loads the bank's questions; the inner form then
 * combines those questions with an amount, consents and attachments, as the configuration asks.
 * The request object built from the card and the questions supplies the field names as well as the
 * sending, so inputs and body stay in step. The same component serves inside another page and,
 * through the route wrapper, as a page of its own.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { AttachmentsField } from '@/forms/attachments/AttachmentsField'
import { SwitchField } from '@/forms/fields/SwitchField'
import { LabelField } from '@/forms/frame/LabelField'
import { CurrencyAmountInput } from '@/forms/money/CurrencyAmountInput'
import { check } from '@/forms/validation/check'
import { amount, isTrue, maxAmount, minAmount, required } from '@/forms/validation/validators'
import { localize, Text } from '@/i18n/localize'
import { inlineAmount } from '@/i18n/money/amounts'
import { decimalText } from '@/i18n/numbers/decimal'
import { RequireData } from '@/ui/data/RequireData'
import { SafeHtml } from '@/ui/SafeHtml'
import type { CardProps } from '../cardProps'
import { CardOperationForm } from '../operation/CardOperationForm'
import { ManageBlock } from '../operation/ManageBlock'
import { NoOperation } from '../operation/NoOperation'
import { RoutedCard } from '../operation/RoutedCard'
import { OverdraftQuestion } from './OverdraftQuestion'
import { overdraftFilesOf, overdraftRequest } from './overdraftRequest'

const { CARD_OVERDRAFT_FIELDS, CONFIGS, CURRENCIES } = dataIds
/**
 * Shared by both consent switches: a switch left off fails with the mandatory field message.
 */
const isAgreed = check({ handler: isTrue, message: 'errors/mandatoryField' })

function OverdraftForm({ product: card, isOnRoute }: CardProps) {
  const questions = useSelector(selectData(CARD_OVERDRAFT_FIELDS))
  const currencies = useSelector(selectData(CURRENCIES))
  const { cardInfo, tarvikbankConfig } = useSelector(selectData(CONFIGS))
  // Needs the loaded questions, since the body is made by going through them and picking each
  // answer by its id.
  const operation = overdraftRequest(card.id, questions)
  const { fields } = operation.kind.form
  // The defaults cover a card whose parameters leave out a limit. The upper one is text because a
  // JavaScript number cannot hold it exactly: 999999999999999.99 would round to 1000000000000000.
  // A rate of 0, given or by default, hides the rate line.
  const { minSum: min = 0, maxSum: max = '999999999999999.99', rate = 0, linkTerms } = card.overdraftParam ?? {}
  const { currencyIsoCode: currencyIso } = card
  const info = tarvikbankConfig?.overCardRequestInfo

  // The questions are sorted into a new array, as the one from the store must not be changed in
  // place. A question without an order counts as 0: orders 2, none, 1 are shown as none, 1, 2. The
  // amount checks run from presence through format to the two limits, and the limit messages carry
  // the limit in the card's currency.
  return (
    <CardOperationForm
      operation={operation}
      page={isOnRoute && { title: 'overdraft/overdraftStatement', card }}
      shows="offer"
    >
      {info && <SafeHtml className="ryx-tips" html={info} />}
      {questions
        .toSorted((one, other) => (one.fieldOrder ?? 0) - (other.fieldOrder ?? 0))
        .map(field => (
          <OverdraftQuestion key={field.id} field={field} />
        ))}
      <CurrencyAmountInput
        name={fields.amount}
        labelText="overdraft/amount"
        placeholderText="overdraft/typeAmount"
        currencies={currencies}
        amountCurrency={currencyIso}
        rightIcon={currencyIso}
        validate={check(
          { handler: required, message: 'overdraft/chooseAmountCheck' },
          { handler: amount, message: 'overdraft/validAmountCheck' },
          { handler: minAmount, min, message: ['overdraft/minAmountCheck', inlineAmount(min, { currencyIso })] },
          { handler: maxAmount, max, message: ['overdraft/maxAmountCheck', inlineAmount(max, { currencyIso })] },
        )}
        ordinaryFont
        required
      />
      {Boolean(rate) && <LabelField labelHeading="overdraft/rate" labelText={<>{decimalText(rate)}%</>} visible />}
      {cardInfo?.cardsOverdraftAcceptTerms && (
        <SwitchField
          name={fields.terms}
          labelText={localize.xml('overdraft/termsLink', linkTerms)}
          validate={isAgreed}
          required
        />
      )}
      {cardInfo?.cardsOverdraftAcceptPersonal && (
        <SwitchField name={fields.personalData} labelText="overdraft/personalData" validate={isAgreed} required />
      )}
      {cardInfo?.cardsOverdraftAttachments && (
        <AttachmentsField pageName={overdraftFilesOf(card.id)} settings={cardInfo.cardsOverdraftAttachmentsSettings} />
      )}
    </CardOperationForm>
  )
}

/**
 * The form is mounted only for a card with overdraft parameters; other cards get a notice instead.
 * The questions are required data, while the currencies are optional, so the form has to work
 * without them.
 */
export const CardOverdraft = ({ product, isOnRoute }: CardProps) => (
  <ManageBlock header="overdraft/overdraftStatement" isOnRoute={isOnRoute}>
    {product.overdraftParam ? (
      <RequireData types={[CARD_OVERDRAFT_FIELDS]} optional={[CURRENCIES]}>
        <OverdraftForm product={product} isOnRoute={isOnRoute} />
      </RequireData>
    ) : (
      <NoOperation isOnRoute={isOnRoute}>
        <Text k="cards/functionNotAvailable" />
      </NoOperation>
    )}
  </ManageBlock>
)

export const CardOverdraftRoutePage = () => <RoutedCard page={CardOverdraft} />
