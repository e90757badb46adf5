/*
 * Shows a card order as a form of one or more steps and keeps the bank's fee and offer in line
 * with the entered values. The main fields settle the card, and the requisite groups of its
 * program settle how many steps there are. The current step is kept in the cardRequest state under
 * the form code, so the buttons change it through an action and the form reads it back. The fee
 * takes a similar way: Questions asks for it, OrderFee shows it from the store, and Buttons waits
 * for its status. The order is sent only from the last step and only with a card.
 */
import { useEffect, useMemo, useRef, useState } from 'react'
import { apiClient } from '@/core/api/apiClient'
import { useQuestion } from '@/core/api/useQuestion'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { isEqual } from '@/core/utils/values'
import { CommissionBlock } from '@/documents/commission/CommissionBlock'
import { feeAsker } from '@/documents/commission/fee'
import type { TransferCommission } from '@/documents/documentRecords'
import { useOfferCheck } from '@/documents/offer/useOfferCheck'
import { OfferAgreementField } from '@/forms/fields/OfferAgreementField'
import { CreditProgramRequisiteGroups, groupsBySteps } from '@/forms/requisites/CreditProgramRequisiteGroups'
import { BoundForm } from '@/forms/state/BoundForm'
import { useFormValues } from '@/forms/state/formValues'
import { StepButtons } from '@/forms/steps/StepButtons'
import { RecentServiceHistory } from '@/history/requests/RecentServiceHistory'
import { Text } from '@/i18n/localize'
import { InfoText } from '@/ui/loader/InfoText'
import { Page } from '@/ui/page/Page'
import { scrollHelper } from '@/ui/scroll/scrollHelper'
import type { OrderProps } from './blocks/orderProps'
import { CardStep } from './CardStep'
import { cardRequestActions, cardRequestForm } from './cardRequestSlice'
import { MainFieldPickers } from './MainFieldPickers'
import { getMainFieldsItems, mainFieldNames } from './mainFields'
import type { OrderKind } from './orderKinds'
import { catalogueOf, firstPayFromSources, firstPayOf, getParentCard } from './orderSelectors'
import { feeQuestionOf, getRequestData, requestCard } from './requestCard'

/**
 * Created once for the module, so each render hands useQuestion the same asker, and the cleanup in
 * Questions reaches the one that asked.
 */
const orderFeeAsker = feeAsker(
  cardRequestActions,
  ({ url, data }: ReturnType<typeof feeQuestionOf>) => apiClient.post<TransferCommission>(url, { data }),
  300,
)

/**
 * Compares by content. A selector that builds a new object at each call would otherwise redraw
 * Questions on every change of the store, even when the question is the same.
 */
const isSame = (one: unknown, other: unknown) => isEqual(one, other, { deep: true })

/**
 * Asks the bank for the fee and the offer of the typed values. A component of its own, so that a letter redraws only
 * this.
 */
function Questions({ kind, card, showsOffer }: OrderProps & { readonly showsOffer: boolean }) {
  const data = useSelector(state => getRequestData(state, kind, card), isSame)
  // A credit card has no question for a fee. Buttons leaves it out in the same way; if only one of
  // the two did so, a credit order could wait for a fee that was not requested.
  const feeQuestion = useSelector(state => (kind.isCredit ? undefined : feeQuestionOf(state, kind, card)), isSame)
  const { offer } = useOfferCheck({ url: `${kind.base}/offer`, data }, card)
  useQuestion(orderFeeAsker, feeQuestion)
  // The effect does nothing on mount: it returns forget, which React then runs as the cleanup when
  // the component goes away.
  useEffect(() => orderFeeAsker.forget, [])

  return showsOffer && <OfferAgreementField data={offer} textAlignJustify smallText />
}

interface OrderFeeProps extends Pick<OrderProps, 'kind'> {
  readonly hasFirstPay: boolean
}

/**
 * The fee, and the product that pays it: for an additional card the one it belongs to. A first pay leaves the same
 * product, so "500 ₽ leave it" would be untrue.
 */
function OrderFee({ kind, hasFirstPay }: OrderFeeProps) {
  const fee = useSelector(({ cards }) => cards.cardRequest.commission)
  const { firstPayFrom } = useFormValues(cardRequestForm.of(kind.formCode), ['firstPayFrom'])
  // With no source chosen, or one that is no longer in the list, this is undefined and the parent
  // card takes its place below.
  const payer = useSelector(firstPayFromSources).find(({ id }) => id === firstPayFrom)
  const parentCard = useSelector(state => getParentCard(state, kind))
  return <CommissionBlock commission={fee} payer={hasFirstPay ? undefined : (payer ?? parentCard)} />
}

interface ButtonsProps {
  readonly kind: OrderKind
  readonly step: number
  readonly isLast: boolean
}

function Buttons({ kind: { formCode, isCredit }, step, isLast }: ButtonsProps) {
  // Anything but FETCHED or FETCH_ERROR counts as waiting, including the state before the first
  // question. A failed request ends the wait, so the customer is not stuck. This holds on every
  // step, while the offer is awaited only on the last.
  const awaitsFee = useSelector(({ cards: { cardRequest } }) => {
    const status = cardRequest.commissionStatus
    return !isCredit && status !== fetchStatuses.FETCHED && status !== fetchStatuses.FETCH_ERROR
  })
  const awaitsOffer = useSelector(({ offer }) => isLast && !offer.isFetched && !offer.hasFailed)
  // Returns a handler and does not move by itself. On step 1 of steps 0 to 2 the buttons get
  // handlers for 2 and 0; step 0 has no way back, and the last step submits instead.
  const goTo = (next: number) => () => cardRequestActions.goToStep({ formCode, step: next })
  return (
    <StepButtons
      nextStep={isLast ? undefined : goTo(step + 1)}
      prevStep={step > 0 ? goTo(step - 1) : undefined}
      isBusy={awaitsFee || awaitsOffer}
      submitText="cards/sendOrder"
    />
  )
}

/**
 * Gives a ref for the top of the form and scrolls to it when the step changes. The ref shown
 * starts with the current step, so opening the page does not scroll, even on a resumed later step;
 * going from 0 to 1 scrolls once and then remembers 1.
 */
function useTopOfStep(step: number) {
  const top = useRef<HTMLDivElement>(null)
  const shown = useRef(step)
  useEffect(() => {
    if (shown.current !== step) scrollHelper.scrollToElement(top.current, getState().app.mobile, { mobileDelay: 1 })
    shown.current = step
  }, [step])
  return top
}

export function CardRequestForm({ kind, title }: { readonly kind: OrderKind; readonly title: string }) {
  const form = cardRequestForm.of(kind.formCode)
  // Read once per mount and not followed afterwards, so what catalogueOf takes from the store must
  // be there before this component is mounted.
  const [catalogue] = useState(() => catalogueOf(getState(), kind))
  const given = useFormValues(form, mainFieldNames)
  const main = useMemo(() => getMainFieldsItems(catalogue, given), [catalogue, given])
  const { card } = main
  const lastStep = groupsBySteps(card?.program.requisiteGroups).length - 1
  // The saved step may come from a card with more steps, so it is capped: a saved 3 with a last
  // step of 1 gives 1. Without a saved step the order starts from 0.
  const step = useSelector(({ cards }) => Math.min(cards.cardRequest.steps[kind.formCode] ?? 0, lastStep))
  const isLast = step === lastStep
  const top = useTopOfStep(step)

  // This return has to stay below the hooks, which React requires to run in the same order at each
  // render.
  if (main.emptyCardTerms) {
    return (
      <Page title={title}>
        <InfoText>
          <Text k="cards/cardKindEmpty" />
        </InfoText>
      </Page>
    )
  }
  // Questions is mounted on each step once there is a card, so the fee and the offer are requested
  // early; their results are shown only on the last step.
  return (
    <BoundForm
      id="cardRequest"
      form={form}
      className="ryx-page"
      onSubmit={() => card && isLast && requestCard(kind, card)}
    >
      <Page
        title={title}
        below={!given.cardProductId && <RecentServiceHistory targetType="PAYMENT_CARD" />}
        footer={card && <Buttons kind={kind} step={step} isLast={isLast} />}
      >
        <div ref={top} className="ryx-form">
          {step === 0 && <MainFieldPickers kind={kind} main={main} />}
          {card && step === 0 && <CardStep kind={kind} card={card} />}
          {card && step > 0 && (
            <CreditProgramRequisiteGroups creditProgram={card.program} currency={card.currencyIsoCode} step={step} />
          )}
          {isLast && <OrderFee kind={kind} hasFirstPay={card !== undefined && firstPayOf(kind, card) !== undefined} />}
          {card && <Questions kind={kind} card={card} showsOffer={isLast} />}
        </div>
      </Page>
    </BoundForm>
  )
}
