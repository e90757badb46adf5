/*
 * Lets a customer change or reset the limits of a card. `CardLimitsForm` asks for the types, and
 * for the use of the limits where the bank knows it, and shows `Limits` through the view of the
 * fetch status. `Limits` draws a switch, the usage and a field for the new value per type, and
 * works out from the form's values which limits are chosen. Those chosen limits decide whether the
 * form can be sent, and both sending and resetting go through an operation from `limitsChange`.
 */
import { useCallback, useLayoutEffect, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import { InputField } from '@/forms/fields/InputField'
import { SwitchField } from '@/forms/fields/SwitchField'
import { CurrencyAmountInput } from '@/forms/money/CurrencyAmountInput'
import { anyField } from '@/forms/state/declareForm'
import { useForm } from '@/forms/state/useForm'
import { check } from '@/forms/validation/check'
import { digits, maxAmount, required, zeroOrPositiveNumber } from '@/forms/validation/validators'
import { localize, Text } from '@/i18n/localize'
import { inlineAmount } from '@/i18n/money/amounts'
import { Button } from '@/ui/button/Button'
import { LimitUsageBar } from '@/ui/limit/LimitUsageBar'
import { FetchStatusView } from '@/ui/status/FetchStatusView'
import type { CardProps } from '../cardProps'
import { CardOperationForm, useOperationValues } from '../operation/CardOperationForm'
import { formOf, sendCardOperation } from '../operation/cardOperation'
import { ManageBlock } from '../operation/ManageBlock'
import { amountField, chosenLimits, limitsChange, limitsReset } from './limitsChange'
import { type CardLimitType, fetchCardLimitRests, fetchCardLimitTypes, selectLimits } from './limitsSlice'
import './CardLimitsForm.css'

declare module '@/core/data/configs' {
  interface CardInfoConfig {
    /** The bank knows how much of each limit is used. */
    readonly cardLimitExternalSource?: boolean
    /**
     * Shows the second button, which resets the chosen limits instead of changing them.
     */
    readonly canResetLimits?: boolean
  }
}

const useSettings = () => useSelector(selectData(dataIds.CONFIGS)).cardInfo
/**
 * A limit is either a sum or a number of operations, and its maximum is in a different field for
 * each.
 */
const maximumOf = ({ isMoney, amount, operationCount }: CardLimitType) => (isMoney ? amount : operationCount)

interface LimitProps extends CardProps {
  readonly type: CardLimitType
}

function NewValue({
  product: { currencyIsoCode: currencyIso },
  type,
  autoFocus,
}: LimitProps & { readonly autoFocus: boolean }) {
  // The plain maximum is what the check compares with, while the formatted one is for the eyes, in
  // the hint and in the error. With no maximum there is no hint.
  const max = maximumOf(type)
  const shownMax = type.isMoney ? inlineAmount(max, { currencyIso, softScale: true }) : max
  const field = {
    name: anyField(amountField(type)),
    autoFocus,
    labelText: 'cards/limitValue',
    tipText: max !== undefined && localize('cards/limitValueHint', shownMax),
    required: true,
    validate: check(
      { handler: required },
      { handler: type.isMoney ? zeroOrPositiveNumber : digits },
      { handler: maxAmount, max, message: ['validator/moreThen', shownMax] },
    ),
  } as const
  // Both inputs share one name and one set of options, and differ in how the value is typed: a sum
  // has a currency, a number of operations takes digits alone.
  return type.isMoney ? (
    <CurrencyAmountInput {...field} amountCurrency={currencyIso} rightIcon={currencyIso} ordinaryFont />
  ) : (
    <InputField {...field} mask="99999999999999" digitsOnly />
  )
}

/**
 * Shows one of three things: that the limit isn't in force, nothing at all, or the bar.
 */
function Usage({ product: card, type }: LimitProps) {
  const { status, data } = useSelector(selectLimits(card.id)).rests
  const hasRests = useSettings()?.cardLimitExternalSource === true
  const rest = data.find(({ id }) => id === type.id)
  // A negative number in the rest means that the limit isn't in force: -1 fails the test and 0
  // passes it, as a limit may be used up or set to zero. One passing field is enough. An undefined
  // field becomes NaN and fails, and so does a type for which no rest has come.
  const isInForce = [rest?.summ, rest?.operationCount].some(max => Number(max) >= 0)
  // Only the rests say that a limit isn't in force.
  if (hasRests && status === fetchStatuses.FETCHED && !isInForce) {
    return (
      <p className="ryx-card-limit__inactive">
        <Text k="cards/limit/Inactive" />
      </p>
    )
  }
  const max = maximumOf(type)
  // With neither a rest in force nor a maximum the bar would have nothing to measure against.
  if (!isInForce && max === undefined) return null
  return (
    <LimitUsageBar
      rest={rest}
      maxValue={max}
      currency={card.currencyIsoCode}
      period={type.periodName}
      isMoney={type.isMoney === true}
      useExternalRests={hasRests}
    />
  )
}

function Limits({ product: card, types }: CardProps & { readonly types: readonly CardLimitType[] }) {
  // Made anew on each render from the current types. The reset button makes its own operation from
  // the same card and types.
  const operation = limitsChange(card, types)
  const values = useOperationValues(operation)
  const { submitting } = useForm(formOf(operation))
  const canReset = useSettings()?.canResetLimits
  // These are the very objects of `types`, not copies, which is why `chosen.includes(type)` below
  // can tell whether a type needs its field.
  const chosen = chosenLimits(types, values)
  // The type whose switch was used last, so that its field takes the focus as it appears. It
  // starts undefined, so a card's only limit, which is chosen from the start and has no switch,
  // doesn't take the focus when the form opens.
  const [switchedOn, setSwitchedOn] = useState<string>()

  // A single limit starts as true and several start as false. A type that the customer may not
  // edit is shown with its name and usage but has no switch, and the button for changing
  // disappears when no type can be edited.
  return (
    <CardOperationForm
      operation={operation}
      initialValues={Object.fromEntries(types.map(({ id }) => [id, types.length === 1]))}
      submitText="common/change"
      canSend={chosen.length > 0}
      buttons={submit => (
        <>
          {types.some(({ userEdit }) => userEdit) && submit}
          {canReset && (
            <Button
              classModifiers="second"
              disabled={submitting || chosen.length === 0}
              onClick={() => void sendCardOperation(limitsReset(card, types), values)}
            >
              <Text k="common/reset" />
            </Button>
          )}
        </>
      )}
    >
      {types.map(type => (
        <div key={type.id} className="ryx-card-limit">
          {type.userEdit && types.length > 1 ? (
            <SwitchField
              name={anyField(String(type.id))}
              labelText={localize.serverKey(type.shortText)}
              onSwitch={() => setSwitchedOn(type.id)}
            />
          ) : (
            <p>{localize.serverKey(type.shortText)}</p>
          )}
          <Usage product={card} type={type} />
          {chosen.includes(type) && <NewValue product={card} type={type} autoFocus={type.id === switchedOn} />}
        </div>
      ))}
    </CardOperationForm>
  )
}

export function CardLimitsForm({ product: card }: CardProps) {
  const { types } = useSelector(selectLimits(card.id))
  const hasRests = useSettings()?.cardLimitExternalSource
  // Also serves as the reload after an error. It is kept until the card or the setting changes,
  // since the effect below runs again with every new function; without `useCallback` it would
  // fetch on each render.
  const fetchLimits = useCallback(() => {
    fetchCardLimitTypes(card.id)
    if (hasRests) fetchCardLimitRests(card.id)
  }, [card.id, hasRests])
  // Before the screen is painted, since the limits that the menu has read may be out of date.
  useLayoutEffect(fetchLimits, [fetchLimits])

  return (
    <ManageBlock header="cards/setLimits">
      <FetchStatusView state={types} onReload={fetchLimits}>
        <Limits product={card} types={types.data} />
      </FetchStatusView>
    </ManageBlock>
  )
}
