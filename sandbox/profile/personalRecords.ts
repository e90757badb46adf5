/*
 * Holds the customers' personal data and decides how much of it each of them sees. `recordOf` puts
 * a record together from the customer's own fields and a demo record until `keepRecord` stores a
 * changed one, which from then on is used whole. `mapFields` is the one walk over the fields of
 * the blocks; hiding goes through it, and so can any other change of a record. Hidden values are
 * made for each reading, and the stored record keeps the full ones.
 */
import type { UserInfo } from '@/core/data/customer'
import { type PersonalField, personalDataBlocks } from '@/documents/personalDataBlocks'
import type { Bank } from '../bank'
import { type Customer, fullNameOf } from '../customer'
import { emailOf } from '../mail'
import { merge } from '../merge'
import { perCustomer } from '../perCustomer'
import { innOf } from '../transfers/recipients'

const home = (street: string, house: string, flat: string, zip: string) => ({
  country: '643',
  subject: 'Москва',
  city: 'Москва',
  placeType: 'город',
  place: 'Москва',
  zip,
  street,
  house,
  flat,
  fullAddress: `Москва, ${street}, д. ${house}, кв. ${flat}`,
})

const person = (birthDate: string, passportNumber: string, insuranceNumber: string, phone?: string): UserInfo => ({
  birthPlaceDate: { birthDate, birthPlace: 'г. Москва', citizenship: '643' },
  passport: {
    personalIdDocType: '1',
    passportSeries: '4515',
    passportNumber,
    passportDate: '2015-04-21',
    passportPlace: 'Отделом УФМС России по г. Москве по району Сокол',
    issueUnit: '770092',
  },
  address: home('ул. Садовая', '12', '45', '125080'),
  contacts: phone ? { mobilePhone: phone, SMSPhone: phone } : {},
  addInfo: { insuranceNumber },
})

/** By the ids of the customers. All others have the `usualRecord`. */
const demoRecords: Readonly<Partial<Record<string, UserInfo>>> = {
  1001: {
    ...person('1990-03-15', '204817', '11223344595', '9005550101'),
    personalData: { nameInt: 'ANNA SMIRNOVA' },
    livingAddress: home('Ленинградский пр-т', '74', '118', '125315'),
  },
  1002: person('1984-11-02', '731550', '15678912340', '9005550177'),
  1003: person('1978-06-27', '118903', '08765430300', '9005550102'),
}
const usualRecord = person('1995-09-09', '500112', '20304050607')

/**
 * Empty until the customer's first change, and then holds the complete record, not the
 * differences.
 */
const changes = perCustomer((): { record?: UserInfo } => ({}))

/** The customer's personal data as the bank stores it. */
export function recordOf(bank: Bank, customer: Customer): UserInfo {
  const { lastName, firstName, middleName } = customer
  // A missing name gives no initial, since `join` writes undefined as nothing: ['Анна', undefined]
  // becomes 'А.'.
  const initials = [firstName, middleName].map(name => name && `${name[0]}.`).join('')
  const own = {
    personalData: { nameShort: `${lastName} ${initials}`, nameFull: fullNameOf(customer), inn: innOf(customer) },
    contacts: { email: emailOf(customer) },
  }
  // A kept record wins over everything worked out above, so the demo data no longer shows through,
  // even in fields that the customer has emptied.
  return changes(bank, customer).record ?? merge(own, demoRecords[customer.id] ?? usualRecord)
}

export function keepRecord(bank: Bank, customer: Customer, record: UserInfo) {
  changes(bank, customer).record = record
  // The customer object has an address of its own, which must follow the record. An emptied
  // address becomes an empty string.
  customer.email = record.contacts?.email ?? ''
}

type Masking = NonNullable<PersonalField['masking']>

/** The kinds of data that Павел sees partly hidden, by their names in the bank's list. */
const hiddenKinds = new Map<Masking | undefined, readonly [name: string, hide: (value: string) => string]>([
  ['phone', ['polya_soderzhashchie_telefon', value => `${value.slice(0, 3)}*****${value.slice(8)}`]],
  ['date', ['polya_soderzhashchie_datu', value => `**.**.${value.slice(0, 4)}`]],
  ['docNumber', ['polya_soderzhashchie_nomer_dokumenta', value => value.slice(-2).padStart(value.length, '*')]],
])

const isMasked = ({ id }: Customer) => id === '1002'

/**
 * The list of kinds is the same for each customer; `need` tells whether this one sees them hidden.
 */
export const maskingFieldsOf = (customer: Customer) =>
  [...hiddenKinds.values()].map(([fieldName]) => ({ fieldName, need: isMasked(customer) }))

type Group = Readonly<Partial<Record<string, string>>>

/** The record with each field of the blocks changed; the others stay. */
export const mapFields = (
  record: UserInfo,
  change: (value: string | undefined, field: PersonalField, group: keyof UserInfo) => string | undefined,
): UserInfo => ({
  ...record,
  ...Object.fromEntries(
    personalDataBlocks.map(({ group, fields }) => {
      // A group that the record lacks starts empty: its fields reach `change` as undefined, and
      // the group appears in the result.
      const stored: Group = record[group] ?? {}
      const changed = fields.map(field => [field.name, change(stored[field.name], field, group)])
      // Builds new objects and leaves the given record untouched. That matters because demo
      // records are shared between readings, and because `changeRecord` still needs the old record
      // after making the new one.
      return [group, { ...stored, ...Object.fromEntries(changed) }]
    }),
  ),
})

/**
 * For a customer with hidden data, the phone 9005550177 becomes 900*****77, the date 1984-11-02
 * becomes **.**.1984, and the document number 731550 becomes ****50. An empty value, another
 * customer or a kind without a rule falls through to the value itself.
 */
export const shownValue = (customer: Customer, { masking }: PersonalField, value: string | undefined) =>
  (value && isMasked(customer) && hiddenKinds.get(masking)?.[1](value)) || value

/** The record as its customer may see it. */
export const asShown = (customer: Customer, record: UserInfo): UserInfo =>
  mapFields(record, (value, field) => shownValue(customer, field, value))
