/*
 * Shows the choice of a delivery step by step: first the type, then for an office its region and
 * the office itself, or for another kind the further fields that the caller has passed. The
 * choices live in the caller's form, and what is shown follows from them on each render. The kind
 * isn't stored but looked up from the chosen type's id, in the same way as when the order is
 * built.
 */
import { Fragment, type ReactNode } from 'react'
import { shallowEqual } from 'react-redux'
import { useSelector } from '@/core/store/hooks'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import type { Form } from '@/forms/state/declareForm'
import { useFormValues } from '@/forms/state/formValues'
import { check } from '@/forms/validation/check'
import { mandatoryHelper } from '@/forms/validation/validators'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { chosenDelivery, type DeliveryValues } from './deliveryOrder'
import {
  type DeliveryDivision,
  type DeliveryKind,
  type DeliveryType,
  deliveryKinds,
  deliverySelectors,
} from './deliverySelectors'

interface DeliveryFieldsProps {
  /**
   * Only these two parts are needed, so a larger form can be passed as long as it has the delivery
   * values.
   */
  readonly form: Pick<Form<DeliveryValues>, 'fields' | 'values'>
  /** The page to which the pickers belong. */
  readonly owner: 'INQUIRIES' | 'CARD_REQUEST' | 'CARD_REISSUE'
  readonly types: readonly DeliveryType[]
  /**
   * Undefined counts as no, so an office that lacks the flag in question is left out.
   */
  readonly isOffered: (division: DeliveryDivision) => boolean | undefined
  /** A missing choice has an error message of its own instead of the general one. */
  readonly withOwnMessages?: boolean
  /** The region is set by the bank. */
  readonly isRegionFixed?: boolean
  /** Further fields for each kind of delivery. */
  readonly addresses?: Readonly<Partial<Record<DeliveryKind, ReactNode>>>
}

const byName = { title: 'name' } as const
const divisionMap = { title: 'name', description: 'address' } as const
/**
 * The chosen office isn't listed, because nothing here depends on it.
 */
const chosenNames = ['selectedDeliveryType', 'selectedDeliveryRegion'] as const

/** How the customer receives an order: the kind of delivery, and the office or the address. */
export function DeliveryFields({
  form,
  owner,
  types,
  isOffered,
  withOwnMessages = false,
  isRegionFixed = false,
  addresses,
}: DeliveryFieldsProps) {
  const values = useFormValues(form, chosenNames)
  const regions = useSelector(deliverySelectors.deliveryRegions)
  // The filter makes a new array on each call. Comparing the items one by one keeps the component
  // from rendering again after each change in the store.
  const divisions = useSelector(
    state => deliverySelectors.deliveryDivisions(state, values.selectedDeliveryRegion).filter(isOffered),
    shallowEqual,
  )
  // Undefined until a type is chosen, and also for a type that the client doesn't know; then
  // neither the office pickers nor further fields appear.
  const kind = chosenDelivery(types, values)?.type
  const isAtOffice = kind === deliveryKinds.SUBDIVISION
  // The message key contains the field's name, for example
  // `delivery/error/selectedDeliveryRegion`, so a new field needs a text under its own key.
  // Without own messages no check is passed, only the mark `required`.
  const choice = (name: keyof DeliveryValues) => ({
    name: form.fields[name],
    required: true,
    validate: withOwnMessages ? check(mandatoryHelper(`delivery/error/${name}`)) : undefined,
  })

  // The office picker waits for a region, because without one the selector would give the offices
  // of all regions. The key on the last fragment makes React mount the fields anew when the kind
  // changes, instead of reusing the inputs of one address for another.
  return (
    <>
      <ProductPicker
        {...choice('selectedDeliveryType')}
        pickerId={PICKER_NAME[`${owner}_DELIVERY_TYPES`]}
        labelText="delivery/deliveryType"
        pickText="delivery/deliveryType/choose"
        emptyText="delivery/deliveryType/notAvailable"
        items={types}
        itemsMap={byName}
      />
      {isAtOffice && (
        <ProductPicker
          {...choice('selectedDeliveryRegion')}
          pickerId={PICKER_NAME[`${owner}_DELIVERY_REGIONS`]}
          labelText="delivery/deliveryRegion"
          pickText="delivery/deliveryRegion/choose"
          emptyText="delivery/deliveryRegion/notAvailable"
          items={regions}
          readOnly={isRegionFixed}
          itemsMap={byName}
        />
      )}
      {isAtOffice && values.selectedDeliveryRegion && (
        <ProductPicker
          {...choice('selectedDeliveryDivision')}
          pickerId={PICKER_NAME[`${owner}_DELIVERY_DIVISIONS`]}
          labelText="delivery/deliveryDivision"
          pickText="delivery/deliveryDivision/choose"
          emptyText="delivery/deliveryDivision/notAvailable"
          items={divisions}
          itemsMap={divisionMap}
        />
      )}
      {kind && <Fragment key={kind}>{addresses?.[kind]}</Fragment>}
    </>
  )
}
