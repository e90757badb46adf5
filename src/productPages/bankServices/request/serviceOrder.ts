/*
 * Gives a service's form its first values and later turns the form's values into the body of the
 * request. A field described by the bank keeps its value under its id, and this is how the two
 * groups are told apart on sending: values of described fields go into `fieldValues`, the others
 * to the top level. The delivery part is built separately, from the type chosen and the address
 * that belongs to it.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { compareAmounts } from '@/core/money'
import type { RootState } from '@/core/store/state'
import { ownEmailSelector } from '@/forms/fields/EmailField'
import { courierAddress, inCountry } from '../../delivery/deliveryAddress'
import { deliveryOrder } from '../../delivery/deliveryOrder'
import { serviceDeliveryTypes } from '../bankServiceSelectors'
import type { BankServiceDetails, BankServiceValues } from '../bankServiceSlice'
import { firstValueOf, isAsked, sentValueOf } from './serviceFieldRules'

type Values = Partial<BankServiceValues>

const countriesOf = selectData(dataIds.COUNTRIES)

export const hasCommission = ({ commission }: BankServiceDetails): boolean =>
  [commission?.maxAmount, commission?.minAmount].some(amount => compareAmounts(amount, 0) > 0)

/** The address where the customer lives. If it is unknown, the registered one. */
function postalAddress(state: RootState): Values {
  const { livingAddress, address: registered } = selectData(dataIds.USER_INFO)(state)
  const address = livingAddress?.fullAddress ? livingAddress : registered
  // The form holds the country's id, not its code. An id that isn't among the loaded countries
  // gives an empty string.
  const countryCode = countriesOf(state).find(({ id }) => id === address?.country)?.id ?? ''
  // Without a full address only the country is filled in, and the customer types the rest.
  if (!address?.fullAddress) return { countryCode }
  const { zip, subject, placeType, place, city, street, house, building, flat } = address
  // Missing parts are filtered out below: the street "Мира" with house 5 and flat 12 but no
  // building gives "Мира, д. 5, кв. 12".
  const door = [house && `д. ${house}`, building && `корп. ${building}`, flat && `кв. ${flat}`]
  return {
    countryCode,
    zip,
    state: subject,
    place: [placeType, place].filter(Boolean).join(', '),
    city,
    address: [street, ...door].filter(Boolean).join(', '),
  }
}

/**
 * Later entries win: a described field whose id is `email` or `zip`, for example, starts with the
 * customer's data and not with the bank's default.
 */
export const firstValues = (state: RootState, productId: string | undefined): Values => ({
  productId,
  ...Object.fromEntries((state.bankServiceDetails.fields ?? []).map(field => [field.id, firstValueOf(field)])),
  email: ownEmailSelector(state),
  ownEmail: ownEmailSelector(state),
  ...postalAddress(state),
})

function deliveryOf(state: RootState, values: Values) {
  const email = values.email || null
  const { zip, state: region, place, city, address } = values
  // Addresses are prepared for all three kinds, and `deliveryOrder` picks the one for the chosen
  // type. The courier's zip, state, place and address have names of their own in the form, so they
  // are mapped back here; its country and phone come with the spread values.
  return deliveryOrder(serviceDeliveryTypes(state), values, {
    EMAIL: { email },
    MAIL: inCountry(state, values.countryCode, { zip, state: region, place, city, address }),
    COURIER: courierAddress(state, {
      ...values,
      zip: values.zipCourier,
      state: values.stateCourier,
      place: values.placeCourier,
      address: values.addressCourier,
    }),
  })
}

/** The data of the request for the service that is shown. */
export function serviceOrder(state: RootState, serviceId: string, { ownEmail: _, ...values }: Values): object {
  const { name: serviceName, fields, commission } = state.bankServiceDetails
  const typed = new Map(Object.entries(values))
  // Null values are left out. What remains includes the delivery choices and address lines as they
  // were typed.
  const others = [...typed].filter(([name, value]) => value !== null && !fields?.some(({ id }) => id === name))
  // `||` also passes over a zero: an amount of 0 with a maximum of 150 gives 150. If both are zero
  // or missing, no commission is sent.
  const amount = commission?.amount || commission?.maxAmount
  const currency = commission?.currencyIsoCode
  // The typed values come first, so that none of them can replace the service's id, its name or
  // the parts built below.
  return {
    ...Object.fromEntries(others),
    serviceId,
    serviceName,
    delivery: deliveryOf(state, values),
    fieldValues: fields?.length
      ? Object.fromEntries(fields.filter(isAsked).map(field => [field.id, sentValueOf(field, typed.get(field.id))]))
      : undefined,
    commission: amount && currency ? { amount, currency } : undefined,
  }
}
