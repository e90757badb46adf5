/*
 * Lets the customer choose among the offers found for the deposit and stores the chosen id in the
 * request form. The picker stays mounted even while hidden, since a picker with a single item
 * chooses it by itself. After each render `dropUnofferedType` is run, so that the stored choice is
 * compared with the current offers.
 */
import { useEffect, useState } from 'react'
import { useSelector } from '@/core/store/hooks'
import type { ItemsMap } from '@/forms/pickers/entries'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import type { DepositType } from '../offers/depositOffers'
import { rateText } from '../offers/offerTexts'
import { depositRequestForm } from './depositRequestSlice'
import { offerSelector } from './opening'
import { choiceChecks } from './openingChecks'
import { dropUnofferedType } from './prepareOpening'

interface Entry {
  readonly id: string
  readonly offer: DepositType
}

/**
 * Missing parts are left out together with their separator: without conditions, an offer in USD is
 * described as just "USD".
 */
const entryTexts: ItemsMap<Entry> = {
  title: ({ offer }) => offer.name.name,
  description: ({ offer }) => [offer.conditions, offer.currency?.isoCode].filter(Boolean).join(' · '),
  info: ({ offer }) => rateText(offer),
}

/** Shown only if there are several offers to choose from, or none. */
export function OfferPicker({ offers }: { readonly offers: readonly DepositType[] }) {
  const isFixed = useSelector(state => offerSelector(state) !== undefined)
  const [wasShown, setShown] = useState(false)
  // Once shown, the picker stays after a choice, so that the customer can still change it. It
  // hides when one offer is left. If an offer was already chosen at mounting, it starts hidden.
  const isShown = offers.length !== 1 && (wasShown || !isFixed)
  // Setting state during rendering makes React render again at once. The comparison ends this: on
  // the second pass both values are equal.
  if (isShown !== wasShown) setShown(isShown)
  useEffect(() => dropUnofferedType())
  return (
    <div hidden={!isShown}>
      <ProductPicker
        name={depositRequestForm.fields.depositTypeId}
        pickerId={PICKER_NAME.DEPOSIT_REQUEST_TYPE}
        labelText="deposits/open/terms"
        pickText="deposits/open/termsSelect"
        emptyText="deposits/typesEmpty"
        items={offers.map(offer => ({ id: offer.id, offer }))}
        itemsMap={entryTexts}
        validate={choiceChecks.depositTypeId}
        required
      />
    </div>
  )
}
