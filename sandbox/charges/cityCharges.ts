/*
 * Serves the search for city charges and builds the payment form for one of them. The search is
 * stored per customer by the POST route, and the list of charges is then worked out from it, so a
 * customer who hasn't searched gets an empty list. The stored values also refill the search form.
 * What is left to pay and which charges are paid come from the register, for the list and the form
 * alike.
 */
import * as v from 'valibot'
import type { FsgSearchType } from '@/services/charges/city/cityCharges'
import type { ServiceFieldDescriptor as Field } from '@/services/form/serviceFields'
import type { Bank } from '../bank'
import { readBody } from '../body'
import { perCustomer } from '../perCustomer'
import { refuse } from '../refusal'
import { cityService, type Provider } from '../services/providers'
import type { Routes } from '../subject'
import { leftOf, paying, registerOf } from './register'

/**
 * The id carries the type's number, as in '1-City', which keeps it unique across types; psId is
 * the bare name under which values are stored.
 */
const searchType = (id: string, name: string, ...fields: readonly string[]): FsgSearchType => ({
  id,
  name: `charges/fsg/search/${name}`,
  requisites: fields.map(psId => ({ id: `${id}-${psId}`, psId })),
})

const searchTypes = [
  searchType('1', 'address', 'City', 'Street', 'House', 'Apartment'),
  searchType('2', 'barcode', 'BarCode'),
  searchType('3', 'cardOfFSG', 'CityCardPAN', 'CityCardPIN', 'CityCardOwner'),
  searchType('4', 'externalCard', 'ExtCardPAN', 'ExtCardNUM'),
]

const payersAccount = '5400177'
/**
 * The place in the table gives the id and number: the first row is city-1 with 54-0011, the sixth
 * city-6 with 54-0016. A row inserted in the middle would shift those after it.
 */
const cityCharges = [
  ['Горводоканал (холодная вода)', 'МУП «Горводоканал»', '486.20'],
  ['Теплосеть (горячая вода)', 'АО «Теплосеть»', '1130.00'],
  ['Чистый город (вывоз мусора)', 'ООО «Чистый город»', '215.75'],
  ['Эфир (антенна)', 'ООО «Эфир»', '140.00'],
  ['Горгаз (газ)', 'АО «Горгаз»', '392.10'],
  ['Страж (охрана подъезда)', 'ООО «Страж»', '300.00'],
].map(([paymentServiceName = '', paymentServiceRecipient = '', amount = ''], place) => ({
  id: `city-${place + 1}`,
  chargeNumber: `54-00${place + 11}`,
  serviceId: cityService.record.id,
  paymentServiceName,
  paymentServiceRecipient,
  amount,
}))

type Sent = Readonly<Partial<Record<string, string>>>

/**
 * Each entry is one way to be recognised, and all its values must match. They are in lower case
 * because the search lowers only what the customer typed. The address has no Apartment, so any
 * flat in that house fits.
 */
const knownPayers: readonly Sent[] = [
  { City: 'новосибирск', Street: 'ленина', House: '5' },
  { BarCode: '5400177000286405' },
  { CityCardPAN: '9990005400177' },
  { ExtCardPAN: '9643005400177' },
]

/**
 * The object is changed in place by the search route and read by the two GET routes.
 */
const lastSearchOf = perCustomer((): { typeId?: string; values?: Sent } => ({}))

const search = v.object({
  id: v.picklist(searchTypes.map(({ id }) => id)),
  requisites: v.pipe(
    v.array(v.object({ psId: v.string(), value: v.string() })),
    v.nonEmpty('Укажите параметры поиска'),
  ),
})

export function cityRoutes(routes: Routes, bank: Bank) {
  routes.get('/v1/fsg/requisites', context => {
    const { typeId, values } = lastSearchOf(bank, context.get('customer'))
    // Only the type used last gets its values back. CityCardPIN always comes back undefined, since
    // it is never stored.
    const list = searchTypes.map(type => ({
      ...type,
      requisites: type.requisites?.map(one => ({ ...one, value: type.id === typeId ? values?.[one.psId] : undefined })),
    }))
    return context.json({ result: true, list })
  })
  routes.post('/v1/fsg/requisites', async context => {
    const { id: typeId, requisites } = await readBody(context, search)
    // The PIN is split off here so that it can be checked but not kept. If a psId is sent twice,
    // the last value wins.
    const { CityCardPIN, ...values } = Object.fromEntries(requisites.map(({ psId, value }) => [psId, value]))
    // This comes before the values are saved, so a refused search leaves the previous one in
    // place.
    if (CityCardPIN && CityCardPIN !== '1234') refuse('Код доступа карты указан неверно')
    Object.assign(lastSearchOf(bank, context.get('customer')), { typeId, values })
    return context.json({ result: true })
  })
  routes.get('/v1/fsg/charges', context => {
    const { values = {} } = lastSearchOf(bank, context.get('customer'))
    // Fields that the entry doesn't name are ignored: 'Новосибирск', 'Ленина', '5' and any flat
    // match the first entry. With no stored values every comparison fails.
    const isKnown = knownPayers.some(payer =>
      Object.entries(payer).every(([name, value]) => values[name]?.toLowerCase() === value),
    )
    // The amount shown is what is left of the charge, and docId stays undefined until the register
    // holds a payment for it.
    const list = cityCharges.map(charge => ({
      ...charge,
      amount: leftOf(bank, charge.id, charge.amount),
      docId: registerOf(bank).payments.get(charge.id),
    }))
    return context.json({ result: true, list: isKnown ? list : [] })
  })
}

/** The form of one charge, in three steps: the payer's account, the whole charge or a part, the sum. */
export function providerOfCityCharge(bank: Bank, id: string): Provider {
  const charge = cityCharges.find(one => one.id === id) ?? refuse('Начисление не найдено')
  // A charge with a recorded payment can't be opened again, even from an old link to its form.
  if (registerOf(bank).payments.has(id)) refuse('Это начисление уже оплачено')
  const shown = { reqType: 'regular', visible: true, mandatory: true }
  const service: Field = {
    ...shown,
    id: 'service',
    name: 'Услуга',
    readOnly: true,
    defVal: charge.paymentServiceName,
  }
  // Its own reqType must follow the spread, or 'regular' would replace 'list'.
  const part: Field = {
    ...shown,
    id: 'part',
    name: 'Что оплатить',
    reqType: 'list',
    onchange: true,
    valueList: [
      { code: 'whole', label: 'Начисление полностью' },
      { code: 'other', label: 'Другую сумму' },
    ],
    defVal: 'whole',
  }
  // Each step is a function of the values entered so far. The second goes on only if the account
  // is the known one. In the third, part is the chosen code and not the field above: 'whole' fills
  // in the sum left at that moment, while 'other' leaves it for the customer to enter.
  return {
    record: { ...cityService.record, recipient: charge.paymentServiceRecipient },
    operationIcon: 'utilities',
    // The form exists only for a charge, so a past payment names no service to repeat it.
    chargeDetails: { serviceId: undefined, isUtilityBill: true },
    charge: paying(bank, id, charge.amount),
    steps: [
      () => [{ ...shown, id: 'account', name: 'Лицевой счет', isId: true, defVal: payersAccount }],
      ({ account }) =>
        account === payersAccount ? [service, part] : refuse('Лицевой счет не найден. Проверьте номер в квитанции'),
      ({ part }) => [
        {
          id: 'amount',
          reqType: 'money',
          isAmount: true,
          mandatory: true,
          defVal: part === 'whole' ? String(leftOf(bank, id, charge.amount)) : undefined,
        },
      ],
    ],
  }
}
