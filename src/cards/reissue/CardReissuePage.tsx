/*
 * Lets a customer ask for a card to be reissued, with a reason, a receiver where needed and a
 * delivery. The reason picked in the form is read back on each render and steers the rest: whether
 * delivery is asked for, whether the hint is shown, and whether a change of PIN is advised instead
 * of a reissue. The digital variant is the same page with a flag, and configuration decides what
 * it shows.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { ownEmailSelector } from '@/forms/fields/EmailField'
import { deliveryData } from '@/productPages/delivery/deliverySelectors'
import { getCardTerms } from '@/products/helpers/cardTerms'
import { RequireData } from '@/ui/data/RequireData'
import type { CardProps } from '../cardProps'
import { CardDeliveryBlock } from '../delivery/CardDeliveryBlock'
import { cardDeliveryTypes } from '../delivery/cardDelivery'
import { getCardEmbossedName } from '../delivery/embossedName'
import { CardOperationForm, useOperationValues } from '../operation/CardOperationForm'
import { formOf } from '../operation/cardOperation'
import { ManageBlock } from '../operation/ManageBlock'
import type { CardServiceType } from '../operation/ReasonFields'
import { RoutedCard } from '../operation/RoutedCard'
import { cardReissue, filterReasonsWithCardKind } from './cardReissue'
import { ReissueFields } from './ReissueFields'
import { showChangePinWarning } from './showChangePinWarning'

const { CARD_TERMS, CARD_SERVICE_TYPES, CONFIGS, COUNTRIES, USER, USER_INFO } = dataIds

type ReissueProps = CardProps & { readonly isDigital?: boolean }

function ReissueForm({ isDigital, ...page }: ReissueProps) {
  const { product: card } = page
  const operation = cardReissue(card, isDigital)
  const { reissueReason } = useOperationValues(operation)
  const reasons = filterReasonsWithCardKind(card, useSelector(selectData(CARD_SERVICE_TYPES)))
  // Undefined until a reason is picked, or when the picked one is not among those that suit this
  // card; the conditions below allow for that.
  const reason = reasons.find(({ id }) => id === reissueReason)
  const terms = getCardTerms(card, useSelector(selectData(CARD_TERMS)))
  const hasWays = useSelector(state => cardDeliveryTypes(state, terms).length > 0)
  const { conditionText, digitalParameters: digital } = useSelector(selectData(CONFIGS)).cardInfo?.reissue ?? {}
  // An empty embossed name also falls back to the customer's, because of "||".
  const customersName = useSelector(getCardEmbossedName)
  // An additional card bears the name of another person.
  const initialValues = { embossedName: card.embossedName || customersName, email: useSelector(ownEmailSelector) }

  // Where a plastic card can come with the reissue, the picked reason decides; otherwise it is
  // enough that the terms offer some way of delivery.
  const virtualIsDelivered = card.reissueWithPlastic ? reason?.reissuePlastic : hasWays
  // A plastic card in an ordinary reissue is always delivered; in a digital one the configuration
  // decides. For a virtual card the digital flag plays no part.
  const isDelivered = card.isVirtual ? virtualIsDelivered : !isDigital || digital?.showDeliveryWay
  // For a virtual card the hint is there before a reason is picked, and goes away if the picked
  // reason brings no plastic.
  const hasHint = card.isVirtual ? !reason || reason.reissuePlastic : !isDigital || digital?.showHint
  // Both the reason and the card itself must allow a change of PIN.
  const needsOnlyPin = (picked: CardServiceType | undefined) => picked?.canChangePin && card.actions?.canChangePin
  const advise = () => showChangePinWarning(page)
  // Gets the id from the picker and looks the reason up itself, as the reason found above belongs
  // to the render before this pick. The same advice also replaces sending, so closing the warning
  // does not let the request through.
  const adviseAtOnce = (id: string | number) => {
    if (needsOnlyPin(reasons.find(one => one.id === id))) advise()
  }

  return (
    <CardOperationForm
      operation={operation}
      page={page.isOnRoute && { title: 'cards/cardReissueHeader', card }}
      initialValues={initialValues}
      insteadOfSending={needsOnlyPin(reason) ? advise : undefined}
      hint={hasHint && conditionText}
      showsZeroFee
    >
      <ReissueFields
        form={operation.kind.form}
        reasons={reasons}
        reason={reason}
        asksReceiver={!card.isMain}
        onReason={adviseAtOnce}
      />
      {isDelivered && (
        <CardDeliveryBlock form={formOf(operation)} owner="CARD_REISSUE" terms={terms} isCredit={!card.isDebet} />
      )}
    </CardOperationForm>
  )
}

/**
 * The form cannot work without the reasons, so they are required. Terms, countries, customer data
 * and delivery data are optional, and the form may appear without them.
 */
export const CardReissuePage = (props: ReissueProps) => (
  <ManageBlock header="cards/cardReissueHeader" isOnRoute={props.isOnRoute}>
    <RequireData types={[CARD_SERVICE_TYPES]} optional={[CARD_TERMS, COUNTRIES, USER, USER_INFO, ...deliveryData]}>
      <ReissueForm {...props} />
    </RequireData>
  </ManageBlock>
)

export const DigitalReissuePage = (props: CardProps) => <CardReissuePage {...props} isDigital />

export const CardReissueRoute = () => <RoutedCard page={CardReissuePage} />
