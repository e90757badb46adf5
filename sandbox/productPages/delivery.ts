/*
 * Keeps the ways, regions and branches of delivery and checks an order against them. The caller
 * gives deliveryFields two tests of its own, one for the type and one for the branch, so the same
 * tables serve both bank services and certificates. The result is a set of fields for the
 * request's details, and its shape depends on the type chosen. deliveryRoutes sends the same
 * tables to the client.
 */
import * as v from 'valibot'
import type { DeliveryAddress } from '@/i18n/details'
import type {
  DeliveryDivision,
  DeliveryKind,
  DeliveryRegion,
  DeliveryTypeRecord,
} from '@/productPages/delivery/deliverySelectors'
import { mailRequest, optionalText } from '../body'
import { refuse } from '../refusal'
import type { Routes } from '../subject'

/**
 * The rule stays outside the record because only records are sent to the client. As uses is spread
 * last, it can override useForBankServices.
 */
const type = (id: string, deliveryType: DeliveryKind, rule: string, uses: Partial<DeliveryTypeRecord>) => ({
  record: { id, deliveryType, useForBankServices: true, ...uses },
  rule,
})

const types = [
  type('1', 'INTERNET_BANK', 'Через Интернет-банк', { useForInquiries: true }),
  type('2', 'EMAIL', 'По e-mail', { useForInquiries: true }),
  type('3', 'SUBDIVISION', 'В подразделении', { useForInquiries: true, useForCards: true }),
  type('4', 'COURIER', 'Курьером', { useForCards: true }),
  type('5', 'MAIL', 'Почтой', { useForCards: true }),
]

const regions: readonly DeliveryRegion[] = [
  { id: '77', name: 'Москва' },
  { id: '78', name: 'Санкт-Петербург' },
]

const forAll = { useForCards: true, useForCreditCards: true, useForInquiries: true, allBankService: true }

/**
 * What follows forAll overrides it, which is how 7702 loses credit cards. 7703 does without forAll
 * and has only useForCards, so no certificate can be collected there.
 */
const divisions: readonly DeliveryDivision[] = [
  { ...forAll, id: '7701', regionId: '77', name: 'Отделение «Центральное»', address: 'ул. Тверская, 14' },
  {
    ...forAll,
    id: '7702',
    regionId: '77',
    name: 'Офис «На Арбате»',
    address: 'ул. Арбат, 31',
    useForCreditCards: false,
  },
  { id: '7703', regionId: '77', name: 'Офис «Сокол»', address: 'Ленинградский пр-т, 75', useForCards: true },
  { ...forAll, id: '7801', regionId: '78', name: 'Офис «Невский»', address: 'Невский пр-т, 88' },
  { id: '7802', regionId: '78', name: 'Офис «Лахта»', address: 'Лахтинский пр-т, 2', bankServices: [{ id: '502' }] },
]

/**
 * Only typeId is required here. Which of the other parts are needed depends on the type, and
 * deliveryFields checks that.
 */
export const deliveryOrder = v.object({
  typeId: v.string(),
  regionId: optionalText,
  divisionId: optionalText,
  address: v.nullish(v.record(v.string(), v.nullish(v.string()))),
})

interface Offered {
  /**
   * Only the truth of the result matters, so a caller may return an optional flag as it stands.
   */
  readonly type: (type: DeliveryTypeRecord) => unknown
  readonly division: (division: DeliveryDivision) => unknown
  /** By mail it goes to the address that the bank has on file. */
  readonly isMailedHome?: boolean
}

/** The delivery, in the fields of a request's details. One that is incomplete or not offered is refused. */
export function deliveryFields(order: v.InferOutput<typeof deliveryOrder> | undefined, offered: Offered) {
  // The type must exist and also pass the caller's test: '4' is a known type but lacks
  // useForInquiries, so a certificate cannot be sent by courier.
  const chosen = types.find(({ record }) => record.id === order?.typeId && offered.type(record))
  if (!order || !chosen) return refuse('Выберите способ получения')
  const { record, rule: deliveryRule } = chosen
  const address: DeliveryAddress = order.address ?? {}

  if (record.deliveryType === 'SUBDIVISION') {
    // The region must agree with the branch: 7801 sent with region 77 is refused, although both
    // exist.
    const division = divisions.find(one => one.id === order.divisionId && one.regionId === order.regionId)
    if (!division || !offered.division(division)) return refuse('Выберите подразделение банка')
    const deliveryRegion = regions.find(({ id }) => id === division.regionId)?.name
    return { deliveryRule, deliveryRegion, deliveryDivision: division.name, deliveryDivisionAddress: division.address }
  }
  if (record.deliveryType === 'INTERNET_BANK') return { deliveryRule }
  if (record.deliveryType === 'MAIL' && offered.isMailedHome) return { deliveryRule }
  // Whatever gets this far needs an address: for e-mail one that fits mailRequest, otherwise a zip
  // of exactly six digits and a non-empty address, so 12345 is refused. No return follows these
  // refusals, so they count on refuse to throw.
  if (record.deliveryType === 'EMAIL') {
    if (!v.is(mailRequest, address)) refuse('Адрес электронной почты указан неверно')
  } else if (!/^\d{6}$/.test(address.zip ?? '') || !address.address) refuse('Укажите индекс и адрес доставки')
  return { deliveryRule, delivery: { address } }
}

export const isByInternetBank = (order: v.InferOutput<typeof deliveryOrder> | undefined): boolean =>
  types.some(({ record }) => record.id === order?.typeId && record.deliveryType === 'INTERNET_BANK')

export function deliveryRoutes(routes: Routes) {
  const lists = {
    deliveryTypes: types.map(({ record }) => record),
    deliveryRegions: regions,
    deliveryDivisions: divisions,
  }
  // The keys of lists become the paths, such as /v1/deliveryTypes, so renaming a key moves its
  // route.
  for (const [name, list] of Object.entries(lists)) routes.get(`/v1/${name}`, context => context.json({ list }))
}
