/*
 * Provides the address inputs that belong to each kind of delivery: an e-mail, a postal address or
 * a courier's address. The lines are plain data, pairs of a name and an input's properties, and
 * one component draws them under a country picker. The postal and the courier's address share some
 * lines, so a suffix can keep their values apart in one form. The names must match those that are
 * read when the request is built.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { OwnEmailField, ownEmailSelector } from '@/forms/fields/EmailField'
import { InputField, type InputFieldProps } from '@/forms/fields/InputField'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { countryItemsMap } from '@/forms/requisites/dictionaries'
import { anyField } from '@/forms/state/declareForm'
import { check } from '@/forms/validation/check'
import { digits, email, phoneNumber, required } from '@/forms/validation/validators'
import { maskTemplates } from '@/i18n/masks/templates'
import { PICKER_NAME } from '@/ui/picker/pickerNames'

/**
 * The name is left out because the same line appears under different names.
 */
type Line = Omit<InputFieldProps, 'name'>

/**
 * Keeps the mark of a mandatory field and the check behind it together, so that a line can't get
 * one without the other.
 */
const needed = { required: true, validate: check({ handler: required }) }
const phoneLine = { type: 'tel', mask: maskTemplates.phoneNumber } as const

/**
 * Doesn't spread `needed`, because its check has to combine the digits with the mandatory value.
 */
const zip: Line = {
  labelText: 'address/zip',
  placeholderText: 'address/zipPrompt',
  digitsOnly: true,
  maxLength: 6,
  required: true,
  validate: check({ handler: digits }, { handler: required }),
}
const state: Line = { ...needed, labelText: 'address/state', placeholderText: 'address/statePrompt', maxLength: 100 }
const place: Line = { ...needed, labelText: 'address/place', placeholderText: 'address/placePrompt', maxLength: 100 }
const city: Line = { ...needed, labelText: 'address/city', placeholderText: 'address/cityPrompt', maxLength: 100 }
const address: Line = {
  ...needed,
  labelText: 'address/address',
  placeholderText: 'address/addressPrompt',
  tipText: 'address/fullHousePart',
  maxLength: 300,
}

/**
 * The order of the pairs is the order on the page.
 */
type Lines = readonly (readonly [name: string, Line])[]

/**
 * With the suffix "Courier" the first line is named `zipCourier`, the name that a service's order
 * reads. The last three lines get no suffix, since the postal address has no such lines to clash
 * with. There is no line for the city, and only the extra address line and the fax may stay empty.
 */
const courierLines = (suffix: string): Lines => [
  [`zip${suffix}`, zip],
  [`state${suffix}`, state],
  [`place${suffix}`, place],
  [`address${suffix}`, address],
  ['addressAdd', { labelText: 'address/addressAdd', placeholderText: 'address/addressAddPrompt', maxLength: 300 }],
  [
    'phone',
    {
      ...phoneLine,
      labelText: 'phone/phone',
      placeholderText: 'phone/phonePromptManual',
      required: true,
      validate: check({ handler: phoneNumber }, { handler: required }),
    },
  ],
  [
    'fax',
    {
      ...phoneLine,
      labelText: 'address/fax',
      placeholderText: 'address/faxPrompt',
      validate: check({ handler: phoneNumber }),
    },
  ],
]

/**
 * Without a suffix, these are also the names under which a service's form gets the customer's
 * known address.
 */
const postLines: Lines = [
  ['zip', zip],
  ['state', state],
  ['place', place],
  ['city', city],
  ['address', address],
]

/**
 * Used for two cases: as the target of an e-mail delivery the address is mandatory, as a courier's
 * contact it isn't, and the check for a missing value is then switched off by a false handler.
 */
function Email({ isRequired }: { readonly isRequired: boolean }) {
  const initialValue = useSelector(ownEmailSelector)
  return (
    <OwnEmailField
      name={anyField('email')}
      labelText="address/email"
      placeholderText="address/emailPrompt"
      required={isRequired}
      validate={check({ handler: isRequired && required }, { handler: email, initialValue })}
    />
  )
}

/**
 * The country has the same name in both addresses, so a choice made for one also holds for the
 * other. Its value is the country's id, which `inCountry` replaces with the code when the request
 * is built.
 */
const Address = ({ lines }: { readonly lines: Lines }) => (
  <>
    <ProductPicker
      name={anyField('countryCode')}
      pickerId={PICKER_NAME.CARD_REQUEST_COUNTRY}
      labelText="address/countryCode"
      pickText="address/countryCodePrompt"
      emptyText="delivery/countries/notAvailable"
      items={useSelector(selectData(dataIds.COUNTRIES))}
      itemsMap={countryItemsMap}
      required
    />
    {lines.map(([name, line]) => (
      <InputField key={name} {...line} name={anyField(name)} />
    ))}
  </>
)

/** In a form that also holds a postal address, `suffix` is added to the names of the lines that both addresses have. */
export const CourierAddress = ({ suffix = '' }: { readonly suffix?: string }) => (
  <>
    <Address lines={courierLines(suffix)} />
    <Email isRequired={false} />
  </>
)

/** The address fields for each kind of delivery. */
export const addressFields = {
  EMAIL: <Email isRequired />,
  MAIL: <Address lines={postLines} />,
  COURIER: <CourierAddress suffix="Courier" />,
}
