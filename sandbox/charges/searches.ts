/*
 * Answers searches for fines, taxes and housing bills in the bank's register, and keeps each
 * customer's saved requisites and subscription to automatic search. One generic function sets up
 * the same routes for every kind, and a kind supplies its paths, the schema of its value and its
 * search. What is found passes through chargeNow or billNow, so the answers show sums after part
 * payments. The stores for housing and taxes live at module level, because the demo functions
 * write to the same ones that the routes read.
 */
import * as v from 'valibot'
import { chargeKinds, taxpayerDocTypes } from '@/core/serverValues'
import type { HousingCharge } from '@/payments/housing/housingCharge'
import type { Bank } from '../bank'
import { filledText, optionalText, readBody, type Schema } from '../body'
import type { Customer } from '../customer'
import { askToConfirm } from '../documents/confirmations'
import { senderOf } from '../documents/receiveDocument'
import { perCustomer } from '../perCustomer'
import { noteActivity } from '../profile/activityLog'
import { asShown, recordOf } from '../profile/personalRecords'
import type { Routes } from '../subject'
import { demoFlatAccount, demoHouseId } from './demoBills'
import { billNow, chargeNow, findCharge, registerOf } from './register'

const { PENALTY, TAXES } = chargeKinds

/** The register refuses a number that consists of zeros. */
const isRefused = (number: string | undefined) => /^0+(\D\D0+)?$/.test(number ?? '')
/**
 * The refusal is sent as an ordinary JSON answer that has messages but neither result nor list.
 * Numbers such as '0000' or '00АВ000000' lead to it; a missing number does not.
 */
const refusal = { outputMessages: [{ message: 'Реестр временно недоступен.' }, { message: 'Повторите поиск позже.' }] }

const documents = v.pipe(
  v.array(v.object({ id: v.string(), value: v.pipe(v.string(), v.length(10, 'В номере документа десять знаков')) })),
  v.nonEmpty(),
)

/**
 * The names and the document type are required and saved with the requisites, but the search
 * itself goes only by the numbers and isIP.
 */
const taxpayer = v.object({
  secondName: filledText('Укажите фамилию'),
  firstName: filledText('Укажите имя'),
  patronomicName: optionalText,
  inn: optionalText,
  snils: optionalText,
  series: optionalText,
  number: optionalText,
  documentType: v.picklist(Object.values(taxpayerDocTypes)),
  isIP: v.optional(v.boolean()),
})

const flats = v.pipe(v.array(v.record(v.string(), v.string())), v.nonEmpty())
type Flat = v.InferOutput<typeof flats>[number]

/**
 * A bill belongs to the flat if every identifier given for the flat equals the bill's own. An
 * empty string counts as not given. Period and house only narrow the result further.
 */
function isOfFlat(bill: HousingCharge, flat: Flat): boolean {
  const names = ['payDocId', 'payDocNumber', 'unifiedAccountNumber', 'manOrgAccountNumber', 'serviceId'] as const
  const given = names.filter(name => flat[name])
  // The period is turned round so that months compare as text: '03.2024' becomes '202403', which
  // lies between '202401' and '202406'. This needs months of two digits. A bill without a period
  // becomes '' and falls outside any period asked for.
  const month = bill.period?.split('.').reverse().join('') ?? ''
  const isInPeriod =
    !flat.monthFrom || (month >= `${flat.yearFrom}${flat.monthFrom}` && month <= `${flat.yearTo}${flat.monthTo}`)
  // Without a premise the whole house matches, since undefined is in the list; with one, only the
  // bill for that premise does. The asked id is put in lower case, so demoHouseId has to be in
  // lower case too.
  const isInHouse =
    !flat.houseId ||
    (flat.houseId.toLowerCase() === demoHouseId &&
      [undefined, bill.residentialPremise].includes(flat.residentialPremise || undefined))
  // At least one identifier is required because every() is true for an empty list: a flat with
  // only a house or a period would otherwise match all bills there.
  return given.length > 0 && given.every(name => flat[name] === bill[name]) && isInPeriod && isInHouse
}

/**
 * What sets one kind of search apart from the others. The same value schema checks both the saved
 * requisites and the search condition, and search returns the whole body of the answer.
 */
interface Kind<Value> {
  readonly paths: Readonly<Record<'requisites' | 'search' | 'subscription', string>>
  /** The name of the value in the saved requisites. In a search it is called `column`. */
  readonly part: string
  readonly column: string
  readonly value: Schema<Value>
  readonly search: (value: Value, customer: Customer) => object
}

interface Kept {
  requisites?: object | undefined
  isSubscribed?: boolean
}
/**
 * Each call makes a separate store, so that kinds do not overwrite each other's requisites and
 * subscriptions.
 */
const keep = () => perCustomer((): Kept => ({}))
const keptForHousing = keep()
const keptForTaxes = keep()

/** Анна hears of each new bill for her flat. */
export function addDemoFlat(bank: Bank, customer: Customer) {
  // The key has to be the part of the housing kind, since the requisites are sent back just as
  // they are kept.
  const requisites = { apartItems: [{ unifiedAccountNumber: demoFlatAccount }] }
  Object.assign(keptForHousing(bank, customer), { requisites, isSubscribed: true })
}

/** Анна hears of each new tax, and the bell already has such a notice. */
export function addDemoTaxpayer(bank: Bank, customer: Customer) {
  const { personalData, passport, addInfo } = recordOf(bank, customer)
  const esia: v.InferOutput<typeof taxpayer> = {
    secondName: customer.lastName,
    firstName: customer.firstName,
    patronomicName: customer.middleName,
    inn: personalData?.inn,
    snils: addInfo?.insuranceNumber,
    series: passport?.passportSeries,
    number: passport?.passportNumber,
    documentType: taxpayerDocTypes.PASSPORT,
  }
  Object.assign(keptForTaxes(bank, customer), { requisites: { esia }, isSubscribed: true })
}

/**
 * Without keptOf the kind gets a store of its own, which nothing outside these routes can fill.
 * Taxes and housing pass theirs in, because the demo has written to it.
 */
function serveKind<Value>(
  routes: Routes,
  bank: Bank,
  { paths, part, column, value, search }: Kind<Value>,
  keptOf = keep(),
) {
  // The body looks like { filter: { and: [{ column: 'docs', op: '=', value: [...] }] } }. A column
  // of another kind is turned down by the schema.
  const question = v.object({
    filter: v.object({ and: v.tuple([v.object({ column: v.literal(column), op: v.literal('='), value })]) }),
  })
  routes.post(paths.search, async context => {
    const [condition] = (await readBody(context, question)).filter.and
    return context.json(search(condition.value, context.get('customer')))
  })

  routes.get(paths.requisites, context => {
    const { requisites } = keptOf(bank, context.get('customer'))
    return context.json({ result: true, list: requisites ? [requisites] : [] })
  })
  // Both methods replace the saved requisites as a whole; nothing is merged.
  routes.on(['POST', 'PUT'], paths.requisites, async context => {
    keptOf(bank, context.get('customer')).requisites = await readBody(context, v.object({ [part]: value }))
    return context.json({ result: true })
  })
  // Only the requisites are dropped. The subscription stays as it was.
  routes.delete(paths.requisites, context => {
    keptOf(bank, context.get('customer')).requisites = undefined
    return context.json({ result: true })
  })

  routes.get(paths.subscription, context =>
    context.json({ result: true, value: keptOf(bank, context.get('customer')).isSubscribed === true }),
  )
  routes.put(paths.subscription, async context => {
    const wish = await readBody(context, v.object({ value: v.boolean() }))
    const kept = keptOf(bank, context.get('customer'))
    // The wish is not applied here: complete goes to askToConfirm with a code step, and the flag
    // and the activity entry change only when it is called.
    const complete = () => {
      kept.isSubscribed = wish.value
      noteActivity(
        bank,
        context.get('customer'),
        'settingsChange',
        `Автопоиск начислений ${wish.value ? 'включен' : 'отключен'}`,
      )
      return { result: true }
    }
    return context.json(askToConfirm(bank, { ...senderOf(context), steps: ['code'], complete }))
  })
}

/** Fines, taxes and bills for housing, by their numbers and by their payers. */
export function searchRoutes(routes: Routes, bank: Bank) {
  const found = (list: readonly object[]) => ({ result: true, list })
  // A single refused number refuses the whole search, even if others would be found. With no
  // numbers the list is empty.
  const byNumbers = (kind: string, numbers: readonly (string | undefined)[]) =>
    numbers.some(isRefused)
      ? refusal
      : found(
          registerOf(bank)
            .charges.filter(
              ({ record, foundBy }) => record.chargeType === kind && foundBy.some(one => numbers.includes(one)),
            )
            .map(charge => chargeNow(bank, charge)),
        )
  const pathsOf = (kind: string) => ({
    requisites: `/v1/eggCharges/requisites/${kind}`,
    search: `/v1/eggCharges/${kind}/search`,
    subscription: `/v1/eggCharges/subscribe/${kind}`,
  })

  // A charge found by its number but of the other kind gives an empty list, so a tax never shows
  // up among fines.
  for (const kind of [PENALTY, TAXES]) {
    routes.get(`/v1/eggCharges/${kind}`, context => {
      const uin = context.req.query('supplierBillId')
      const charge = findCharge(bank, uin)
      return context.json(
        isRefused(uin) ? refusal : found(charge?.record.chargeType === kind ? [chargeNow(bank, charge)] : []),
      )
    })
  }
  serveKind(routes, bank, {
    paths: pathsOf(PENALTY),
    part: 'docs',
    column: 'docs',
    value: documents,
    search: docs =>
      byNumbers(
        PENALTY,
        docs.map(({ value }) => value),
      ),
  })
  const taxes: Kind<v.InferOutput<typeof taxpayer>> = {
    paths: pathsOf(TAXES),
    part: 'esia',
    column: 'taxByESIA',
    value: taxpayer,
    search({ inn, snils, series = '', number = '', isIP }, customer) {
      const own = recordOf(bank, customer)
      // The order, insurance number and then passport, has to match the array of sent numbers
      // below, because the two are paired by position. Series and number are joined without a
      // space on both sides.
      const numbersOf = ({ addInfo, passport }: typeof own) => [
        addInfo?.insuranceNumber,
        `${passport?.passportSeries}${passport?.passportNumber}`,
      ]
      // Where the bank has shown a number masked, the client sends it back masked.
      const shown = numbersOf(asShown(customer, own))
      const whole = numbersOf(own)
      // A number equal to its shown form is replaced by the customer's whole one. Anything else is
      // taken as typed, so a different person's number can be searched for too.
      const numbers = [snils, series + number].map((sent, place) => (sent === shown[place] ? whole[place] : sent))
      // An inn of '0' counts as not given; left in, it would consist of zeros and refuse the whole
      // search. With isIP there are no numbers, so nothing is found.
      return byNumbers(TAXES, isIP ? [] : [inn === '0' ? undefined : inn, ...numbers])
    },
  }
  serveKind(routes, bank, taxes, keptForTaxes)
  const housing: Kind<v.InferOutput<typeof flats>> = {
    paths: {
      requisites: '/v1/uCharges/requisites',
      search: '/v1/uCharges/search',
      subscription: '/v1/uCharges/subscribe',
    },
    part: 'apartItems',
    column: 'apartments',
    value: flats,
    // Filtering goes over the bills, not the flats, so a bill that matches two of the flats is
    // listed once.
    search: asked =>
      asked.some(flat => isRefused(flat.unifiedAccountNumber))
        ? refusal
        : found(
            registerOf(bank)
              .bills.filter(bill => asked.some(flat => isOfFlat(bill, flat)))
              .map(bill => billNow(bank, bill)),
          ),
  }
  serveKind(routes, bank, housing, keptForHousing)

  // The identifiers are kept as the client sent them, unchecked beyond being an array, and come
  // back under the name widgetDulModelList.
  const identifiersOf = perCustomer((): { widgetList: readonly unknown[] } => ({ widgetList: [] }))
  routes.get('/v1/eggCharges/settings', context =>
    context.json({
      result: true,
      personDocTypeModelList: [],
      widgetDulModelList: identifiersOf(bank, context.get('customer')).widgetList,
      configSettingsModel: { countRecords: 10, uinLength: [20, 25] },
    }),
  )
  routes.put('/v1/eggCharges/settings', async context => {
    const { widgetList } = await readBody(context, v.object({ widgetList: v.array(v.unknown()) }))
    identifiersOf(bank, context.get('customer')).widgetList = widgetList
    return context.json({ result: true })
  })
}
