/*
 * Draws the source and target halves of the card-to-card form. In each half a switch decides
 * between a typed number and a picked card, and a picked card whose digits are hidden reuses the
 * number field for just those digits. Picks are written to the form first and then checked as a
 * pair, which may lead the customer to another page. Effects keep the rest in step: the source
 * card's expiry and code, the trust status of the target number, and the choice of a newly
 * attached card.
 */
import { useEffect, useRef } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { InputField, type InputFieldProps } from '@/forms/fields/InputField'
import { SwitchField } from '@/forms/fields/SwitchField'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { declareForm } from '@/forms/state/declareForm'
import type { FieldCheck } from '@/forms/state/liveForm'
import { check } from '@/forms/validation/check'
import * as validators from '@/forms/validation/validators'
import { maskCardNumber } from '@/i18n/masks/products'
import { maskTemplates } from '@/i18n/masks/templates'
import { hasTerms } from '@/payments/cardTransferProvider'
import { SourceField } from '@/payments/roubles/roubleFields'
import { TrustedRecipientHeader } from '@/payments/trusted/TrustedRecipientHeader'
import { expiryOf } from '@/products/favourite/favouriteProductHelpers'
import { productItemsMap } from '@/products/pickers/itemsMaps'
import type { CardRecord } from '@/products/productRecords'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { needed } from '../bankDetails'
import { sourceNumber, targetNumber } from '../cardNumber'
import { checkTrust, pickedCardAddition, trustedCardAddition } from '../trustedCard'
import { lacksSourceDigits, lacksTargetDigits, sensitiveDataOf } from './cardTransfer'
import { paymentP2P as page } from './paymentP2P'
import { paymentP2PSelectors as selectors } from './paymentP2PSelectors'
import { paymentP2PActions as actions, paymentP2PForm as form, type PaymentP2PValues } from './paymentP2PSlice'
import { pickSource, pickTarget } from './pickCard'
import { checkPair } from './redirects'

const { fields } = form
/**
 * Declares only the one value that useAttachedCard reads and resets.
 */
const attachCardForm = declareForm<{ readonly cardName: string }>('AttachCardForm', { keeps: 'visit' })
/**
 * With a typed source there is no picked card to compare with, so the value in from is left out
 * even if it still holds an earlier choice.
 */
const checkTarget: FieldCheck = (to, values) =>
  check(needed('payments/friend/receiverEmpty'), {
    handler: validators.notEqualTo,
    other: values.cardSwitcherFrom ? undefined : values.from,
    message: 'payments/friend/sourceNotEqualTargetCard',
  })(to, values)

/**
 * The form values are taken from the same state that is passed on to read, so the two can't belong
 * to different moments.
 */
const useValue = <Value,>(read: (values: Partial<PaymentP2PValues>, state: RootState) => Value) =>
  useSelector(state => read(form.values(state), state))

/**
 * The caller gives it the name of the full number's field. For a picked card that field therefore
 * holds only the middle part, such as 123450, and sensitiveDataOf joins it with the visible digits
 * later.
 */
const HiddenDigitsField = (field: InputFieldProps) => (
  <InputField
    type="password"
    placeholderText="payments/friend/typeMissingDigits"
    mask={maskTemplates.missingCardNumber}
    // By its label a browser would take it for the number of a saved card.
    autoComplete="one-time-code"
    required
    {...field}
  />
)

const AddressField = (field: InputFieldProps) => (
  <InputField type="email" maxLength={255} visible={useSelector(hasTerms)} {...field} />
)

const shownNumber = (card: CardRecord | undefined) => maskCardNumber(card?.number ?? '')

/** Fills in the data of a card that was picked on another device, which doesn't share them. */
function useCardData(card: CardRecord | undefined) {
  // Starts with the card that is there on mounting, so the first run of the effect changes nothing
  // and values already filled in, for instance from a template, survive.
  const last = useRef(card?.id)
  useEffect(() => {
    // Compares ids, not records. A refreshed card list can bring a new object for the same card,
    // and that must not wipe the digits and the code the customer has typed.
    if (last.current === card?.id) return
    last.current = card?.id
    // The number, its origin and its encrypted form are replaced together, because leftovers of
    // the previous card could otherwise be taken for the new one's. The code is emptied, as it
    // belongs to the previous card too.
    actions.setFormValues.secretly({ ...sourceNumber.filled(), expiry: expiryOf(card), csc: '' })
  }, [card])
}

/** Picks a card that was just attached. The form of the page for attaching cards still holds its name. */
function useAttachedCard() {
  // Gives undefined while no name is kept or while the loaded cards don't include that name yet,
  // so the pick waits for the card to appear in the list. If two cards share the name, the first
  // one is taken.
  const attached = useSelector(state => {
    const { cardName } = attachCardForm.values(state)
    return cardName ? selectData(dataIds.CARDS)(state).find(({ name }) => name === cardName)?.id : undefined
  })
  useEffect(() => {
    if (!attached) return
    pickTarget(attached)
    // Without this reset the selector would go on finding the card, and the next time these fields
    // are mounted it would be picked again over the customer's own choice.
    attachCardForm.change('cardName', '')
  }, [attached])
}

export function SourceCardFields() {
  // An undefined switch counts as off, so the picker is what shows at first.
  const isTyped = useValue(values => values.cardSwitcherFrom === true)
  const mask = useValue(sourceNumber.maskIn)
  const card = useSelector(selectors.source)
  const sources = useSelector(selectors.sources)
  // Works on the selected record, so it reacts to a change of card whichever way the choice got
  // into the form.
  useCardData(card)
  return (
    <>
      <SwitchField switch name={fields.cardSwitcherFrom} labelText="payments/friend/typeFullCardNumberFrom" />
      {isTyped ? (
        <InputField
          name={fields.fromNumber}
          labelText="payments/friend/chargeCard"
          placeholderText="payments/friend/typeChargeCard"
          mask={mask}
          secret
          hasClear
          required
        />
      ) : (
        <SourceField
          page={page}
          pickerId={PICKER_NAME.PAYMENT_P2P_SOURCES}
          labelText="card/open/selectProductCard"
          headerText="card/open/selectProductCardOld"
          items={sources}
          onPick={id => {
            pickSource(id)
            // Comes after the pick, so that the pair is checked with the new card. The promise
            // isn't awaited, so picking itself doesn't wait for an answer.
            void checkPair('from')
          }}
          onClear={actions.clearSource}
        />
      )}
      {lacksSourceDigits(card) && (
        <HiddenDigitsField
          name={fields.fromNumber}
          labelText={['payments/friend/sourceCardNumber', shownNumber(card)]}
        />
      )}
      <InputField
        name={fields.expiry}
        labelText="payments/friend/cardExpiration"
        placeholderText="payments/friend/typeCardExpiration"
        mask={maskTemplates.cardExpirationDate}
        secret
        required
      />
      <InputField
        name={fields.csc}
        type="password"
        labelText="payments/friend/CVV"
        placeholderText="payments/friend/typeCVV"
        mask={maskTemplates.cvv}
        required
      />
      <InputField
        name={fields.payerCardHolderName}
        labelText="payments/p2p/cardHolderName/label"
        placeholderText="payments/p2p/cardHolderName/placeHolder"
        maxLength={26}
        visible={useSelector(hasTerms)}
      />
      <AddressField
        name={fields.payerEmail}
        labelText="payments/p2p/payerEmail/label"
        placeholderText="payments/p2p/payerEmail/placeHolder"
      />
    </>
  )
}

/**
 * The trust header gets its data in two ways. For a picked card of another bank it uses the card's
 * record and the completed digits, and otherwise the typed values of the form.
 */
export function TargetCardFields() {
  const isTyped = useValue(values => values.cardSwitcher === true)
  const mask = useValue(targetNumber.maskIn)
  const card = useSelector(selectors.target)
  // Set only for a picked card of another bank. Its full number is put together from the record
  // and the typed digits: 553691******2208 with 123450 becomes 5536911234502208. A picked card of
  // this bank leaves digits undefined.
  const outside = card?.isForeignBank ? card : undefined
  // The bank knows a picked card's number only once its hidden digits are typed.
  const digits = useValue((values, state) => (isTyped || outside ? sensitiveDataOf(values, state).toNumber : undefined))
  const targets = useSelector(selectors.targets)
  // Reads the form as well as the card, because an encrypted number kept from a template or a
  // trusted recipient makes typing unnecessary if it belongs to this very card.
  const lacksDigits = useValue((values, state) => lacksTargetDigits(selectors.target(state), values))
  const status = useSelector(({ payments }) => payments.paymentP2P.trustedRecipientStatus)
  // Runs again only when the digits change, not on each render. Whatever checkTrust returns is
  // handed to React as the cleanup, so it has to be a function or nothing.
  useEffect(() => checkTrust('transferP2P', digits), [digits])
  useAttachedCard()
  return (
    <>
      <SwitchField switch name={fields.cardSwitcher} labelText="payments/friend/typeFullCardNumber" />
      <TrustedRecipientHeader
        page={page}
        status={status}
        validFields={['toNumber']}
        cardNumber={outside?.number}
        getAddModalData={() =>
          outside
            ? pickedCardAddition('transferP2P', outside, digits)
            : trustedCardAddition('transferP2P', form.values())
        }
      />
      {isTyped ? (
        <InputField
          name={fields.toNumber}
          labelText="payments/friend/receiverCard"
          placeholderText="payments/friend/typeReceiverCard"
          mask={mask}
          secret="kept"
          hasClear
          required
        />
      ) : (
        <ProductPicker
          name={fields.to}
          pickerId={PICKER_NAME.PAYMENT_P2P_TARGETS}
          labelText="payments/receiverCardOld"
          headerText="payments/receiverCard"
          pickText="payments/friend/receiverSelect"
          emptyText="payments/friend/noReceivers"
          redirectLink={{ text: 'payments/friend/typeFullCardNumber', path: '/attachCard' }}
          items={targets}
          itemsMap={productItemsMap}
          validate={checkTarget}
          onPick={id => {
            pickTarget(id)
            // If the customer is offered the other page and declines, the target just picked is
            // taken out of the form again.
            void checkPair('to')
          }}
          required
        />
      )}
      {lacksDigits && (
        <HiddenDigitsField
          name={fields.toNumber}
          labelText={['payments/friend/receiverCardNumber', shownNumber(card)]}
        />
      )}
      <AddressField
        name={fields.receiverEmail}
        labelText="payments/p2p/receiverEmail/label"
        placeholderText="payments/p2p/receiverEmail/placeHolder"
      />
    </>
  )
}
