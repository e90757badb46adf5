/*
 * Shows the first payment for a card and, where the terms ask for it, the picker of the product
 * that pays. The payer is needed for a first payment, for a fee, or for both, and the fee arrives
 * from the store separately from the card. Choosing a payer can change the fee, so the block
 * remembers whether a charge was due while the next answer is on its way. It also warns when the
 * payer's currency differs from one that is charged.
 */
import { useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { compareAmounts } from '@/core/money'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import { payerLabel } from '@/documents/renderers/cardOpening'
import { CurrencyAmountInput } from '@/forms/money/CurrencyAmountInput'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { useFormValues } from '@/forms/state/formValues'
import { check } from '@/forms/validation/check'
import { minAmount, required } from '@/forms/validation/validators'
import { localize, Text } from '@/i18n/localize'
import { inlineAmount } from '@/i18n/money/amounts'
import { productItemsMap } from '@/products/pickers/itemsMaps'
import { Tips } from '@/ui/blocks/Tips'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { cardRequestForm } from '../cardRequestSlice'
import { firstPayFromSources, firstPayOf } from '../orderSelectors'
import type { OrderProps } from './orderProps'
import './blocks.css'

const { fields } = cardRequestForm

/** What is paid for the card at once, and the product that pays it. */
export function FirstPaysBlock({ kind, card }: OrderProps) {
  const currencies = useSelector(selectData(dataIds.CURRENCIES))
  const sources = useSelector(firstPayFromSources)
  const fee = useSelector(({ cards }) => cards.cardRequest.commission)
  // Read apart from the fee, because a failed request clears the fee, and an empty fee alone can't
  // tell a failure from a request under way.
  const hasFailed = useSelector(({ cards }) => cards.cardRequest.commissionStatus === fetchStatuses.FETCH_ERROR)
  const firstPay = firstPayOf(kind, card)
  // Choosing the payer requests the fee again. The field must stay until the answer comes.
  const [isCharged, setCharged] = useState(false)
  // One positive bound is enough: a fee between 0 and 500 counts as a charge.
  const hasAmount = [fee?.minAmount, fee?.maxAmount].some(amount => compareAmounts(amount, 0) > 0)
  // Setting state during rendering makes React render this component again at once, before its
  // children. The comparison ends the loop after one extra pass. While the fee is empty nothing is
  // set, so the last known result holds and the picker stays mounted.
  if (fee && hasAmount !== isCharged) setCharged(hasAmount)
  // An unknown fee may still be due, and the bank refuses an order with a fee but no payer.
  if (hasFailed && !firstPay && !isCharged) setCharged(true)

  // The sum serves as the minimum only if the customer may edit it; otherwise the field is
  // disabled and has no validation. Without a first payment the defaults keep the lines below
  // working.
  const { sum: min = 0, description, editable } = firstPay ?? {}
  const { currencyIsoCode: currencyIso } = card
  const { firstPayFrom } = useFormValues(cardRequestForm.of(kind.formCode), ['firstPayFrom'])
  const payer = sources.find(({ id }) => id === firstPayFrom)
  // Holds the card's currency if there is a first payment and the fee's currency if there is a
  // fee.
  const paidIn = [firstPay && currencyIso, hasAmount && fee?.currencyIsoCode].filter(Boolean)
  // One differing currency is enough. A dollar card with a first payment and a fee in roubles
  // warns for a rouble payer because of the payment, and for a dollar payer because of the fee.
  // Before a payer is chosen there is no warning.
  const isConverted = payer !== undefined && paidIn.some(currency => currency !== payer.currencyIsoCode)
  // The label is a text key that also forms the key of the prompt by adding Prompt, so each label
  // that payerLabel can return needs both texts.
  const label = payerLabel(isCharged, Boolean(firstPay))
  return (
    <>
      {firstPay && (
        <>
          <h2 className="ryx-card-order__heading">
            <Text k="cards/firstPaysHeader" />
          </h2>
          <CurrencyAmountInput
            name={fields.firstPaySum}
            labelText={description ? <span>{description}</span> : 'cards/firstPaySum'}
            placeholderText="cards/firstPaySumPrompt"
            tipText={localize('cards/firstPaySumHint', inlineAmount(min, { currencyIso, softScale: true }))}
            currencies={currencies}
            amountCurrency={currencyIso}
            rightIcon={currencyIso}
            maxLength={12}
            validate={editable ? check({ handler: required }, { handler: minAmount, min }) : undefined}
            disabled={!editable}
            ordinaryFont
            required
          />
        </>
      )}
      {card.terms.enterAccountFirstPay && (firstPay || isCharged) && (
        <ProductPicker
          name={fields.firstPayFrom}
          pickerId={PICKER_NAME.CARD_REQUEST_FIRST_PAY_FROM}
          labelText={label}
          pickText={`${label}Prompt`}
          emptyText="cards/open/noProducts"
          items={sources}
          itemsMap={productItemsMap}
          required
        />
      )}
      <Tips visible={isConverted} text={<Text k="cards/conversionWarningRequest" />} />
    </>
  )
}
