/*
 * Draws the step in which the customer fills in the request for a deposit: the group fields, the
 * calculator when it is active, then the choice of an offer and the fields of that offer. What is
 * drawn follows from selectors over the store, so a pick in one part makes the next part appear.
 * Submitting hands over to `requestDeposit`, which gets `onAccept` for the case that conditions
 * must be read first.
 */
import { useEffect, useId, useRef, useState } from 'react'
import { createPortal } from 'react-dom'
import { useSelector } from '@/core/store/hooks'
import { BoundForm } from '@/forms/state/BoundForm'
import { useForm } from '@/forms/state/useForm'
import { Text } from '@/i18n/localize'
import { ProductNeeded } from '@/products/pickers/ProductNeeded'
import { Button } from '@/ui/button/Button'
import { Page } from '@/ui/page/Page'
import { DepositCalcForm } from '../calc/DepositCalcForm'
import { type Acceptance, requestDeposit } from './depositRequest'
import { depositRequestForm } from './depositRequestSlice'
import { GroupFields } from './GroupFields'
import { OfferFields } from './OfferFields'
import { OfferPicker } from './OfferPicker'
import {
  groupSelector,
  hasSource,
  isCalculatorActive,
  offeredSelector,
  offerSelector,
  openingSelector,
} from './opening'

/**
 * The button stands in the page's footer, outside the form element. The `form` attribute with the
 * shared id is what makes it submit that form.
 */
function NextButton({ formId }: { readonly formId: string }) {
  const { valid, submitting } = useForm(depositRequestForm)
  // The terms that are still loading may need the customer's consent.
  const awaitsTerms = useSelector(
    state => offerSelector(state) !== undefined && !state.offer.isFetched && !state.offer.hasFailed,
  )
  // A failed load of the terms ends the waiting just as a finished one does, so the button doesn't
  // stay busy after a failure.
  const isBusy = submitting || awaitsTerms
  return (
    <Button type="submit" form={formId} classDisabled={!valid} isBusy={isBusy}>
      <Text k="common/next" />
    </Button>
  )
}

function ChosenOffer() {
  const opening = useSelector(openingSelector)
  // The key changes with the offer, so local state below, such as the unfolded conditions, isn't
  // carried over to another offer.
  return opening && <OfferFields key={opening.offer.id} opening={opening} />
}

export function DepositRequestForm({ onAccept }: { readonly onAccept: (acceptance: Acceptance) => void }) {
  const groupId = useSelector(state => groupSelector(state)?.id)
  const withCalculator = useSelector(isCalculatorActive)
  const offers = useSelector(offeredSelector)
  const lacksSource = !useSelector(hasSource)
  const formId = useId()
  // The calculator is placed between this form's fields, and forms can't be nested. So the first fields are drawn
  // outside the form.
  const [top, setTop] = useState<HTMLElement | null>(null)
  // What the calculator has found lies below the edge of a phone's screen.
  const found = useRef<HTMLDivElement>(null)
  // An empty list counts as found too: the search is over and the picker can say that there is
  // nothing.
  const hasFound = withCalculator && offers !== undefined
  const hasOffer = useSelector(state => offerSelector(state) !== undefined)
  // The refs hold the values of the previous run of the effect. They start with the values of the
  // first render, so returning to a draft whose offers are already there doesn't scroll.
  const wasFound = useRef(hasFound)
  const hadOffer = useRef(hasOffer)
  const hadCalculator = useRef(withCalculator)
  useEffect(() => {
    // With the calculator in use, offers going from undefined to a list scrolls once, and the
    // choice of an offer scrolls again. A change from one offer to another leaves `hasOffer` true
    // and doesn't scroll.
    const hasMore = !wasFound.current || (hasOffer && !hadOffer.current)
    // A calculator that has just appeared may hold an earlier search, and its fields are yet to be seen.
    if (hadCalculator.current && hasFound && hasMore) {
      found.current?.scrollIntoView({ block: 'start', behavior: 'smooth' })
    }
    // These must be written after the comparison and outside the condition, or the next run would
    // compare with outdated values.
    wasFound.current = hasFound
    hadOffer.current = hasOffer
    hadCalculator.current = withCalculator
  }, [hasFound, hasOffer, withCalculator])
  // On the first render `top` is null. The group fields appear once the ref has stored the div and
  // caused another render. A portal keeps its React parent, so the fields still receive context
  // from `BoundForm`.
  return (
    <Page footer={(offers || !withCalculator) && <NextButton formId={formId} />}>
      <ProductNeeded product={lacksSource ? 'deposit' : undefined} />
      <div ref={setTop} className="ryx-deposit-request__fields" />
      {withCalculator && <DepositCalcForm depositGroupId={groupId} selectButtonLabel="deposits/open/calcNext" />}
      <BoundForm
        id={formId}
        form={depositRequestForm}
        className="ryx-deposit-request__fields"
        data-form-id="depositRequest"
        onSubmit={() => requestDeposit(onAccept)}
      >
        {top && createPortal(<GroupFields />, top)}
        <div ref={found} />
        {offers && <OfferPicker offers={offers} />}
        <ChosenOffer />
      </BoundForm>
    </Page>
  )
}
