/*
 * Holds the catalogue of service providers with their groups, regions, limits and forms. Shared
 * kinds describe typical providers, and each row of the list takes a kind as it is or spreads it
 * and overrides parts. The list is then turned into Provider objects, which separate the public
 * record from the steps and fee used only by the sandbox. Other code gets a provider through
 * findProvider or needProvider.
 */
import type { NamedRecord, ServiceRecord } from '@/payments/providers/serviceRecords'
import type { Payment } from '../payments/servePayment'
import { refuse } from '../refusal'
import { providerForms, type Step } from './providerForms'

/**
 * An invoice is paid through an object of this type too, built on the spot with its own steps,
 * chargeDetails and charge. The providers of the catalogue leave the last two out.
 */
export interface Provider {
  readonly record: ServiceRecord
  readonly steps: readonly Step[]
  /** The part of the sum that the bank takes. */
  readonly feeRate?: string
  /** The icon of its payments in the history. */
  readonly operationIcon?: string
  /** What a payment's document keeps of the bill that it pays. */
  readonly chargeDetails?: object
  /** What its payment does to the city charge or the invoice that it is for. */
  readonly charge?: Pick<Payment, 'refusal' | 'execute'>
}

/**
 * The ids are named once, so the groups and the kinds cannot drift apart.
 */
const groupIds = {
  mobile: '1',
  utilities: '2',
  telecom: '3',
  insurance: '4',
  other: '5',
  internet: '6',
  television: '7',
  games: '8',
} as const
const { mobile, utilities, telecom, insurance, other, internet, television, games } = groupIds

export const serviceGroups: readonly NamedRecord[] = [
  { id: mobile, name: 'Мобильная связь' },
  { id: utilities, name: 'Коммунальные платежи' },
  { id: telecom, name: 'Интернет и телефония' },
  { id: insurance, name: 'Страхование' },
  { id: other, name: 'Другие услуги' },
  { id: internet, name: 'Интернет' },
  { id: television, name: 'Телевидение' },
  { id: games, name: 'Игры' },
]

export const serviceRegions: readonly NamedRecord[] = [
  { id: '50', name: 'Московская область' },
  { id: '77', name: 'Москва' },
]

/**
 * Mixes the sandbox's own settings with fields of the record in one flat object, so that a row can
 * override either with a plain spread. They are separated again when providers is built.
 */
type Kind = Omit<Provider, 'record'> & Partial<ServiceRecord>

/**
 * These limits apply to the sum of an automatic payment; a single payment is checked against
 * minSum and maxSum instead.
 */
const automatic = {
  autoPayment: true,
  autoMinAmount: 100,
  autoMaxAmount: 3000,
  autoClientHint: 'Банк сообщит по СМС, когда выполнит заявление',
}

const phone: Kind = {
  ...automatic,
  steps: providerForms.phone,
  canCreatePeriodicPayment: true,
  groupId: [mobile],
  keyWords: 'телефон связь',
  operationIcon: 'mobile',
  minSum: 10,
  maxSum: 15_000,
}
/**
 * A provider may be in several groups, here both internet and telecom. With no minSum or maxSum, a
 * single payment has no limits of its own.
 */
const online: Kind = {
  ...automatic,
  steps: providerForms.contract,
  canCreatePeriodicPayment: true,
  groupId: [internet, telecom],
  keyWords: 'интернет',
  operationIcon: 'internet',
}
const channels: Kind = { steps: providerForms.contract, groupId: [television, telecom], keyWords: 'тв телевидение' }
/**
 * The regions narrow the default of both regions to one, and rows that spread this kind inherit
 * that.
 */
const housing: Kind = {
  steps: providerForms.account,
  groupId: [utilities],
  regions: ['50'],
  keyWords: 'жкх',
  operationIcon: 'utilities',
  isQRCode: true,
}
const policy: Kind = { steps: providerForms.contract, groupId: [insurance], keyWords: 'страховка полис' }
/**
 * The fee is a share of the sum: a payment of 300 costs 9 more.
 */
const game: Kind = { steps: providerForms.login, groupId: [games, other], keyWords: 'игры', feeRate: '0.03' }
const bill: Kind = { steps: providerForms.account, groupId: [other] }

/**
 * Used twice: in the text of the rent offer below, and by the dialogue in the document of a
 * payment whose provider has an offer.
 */
export const rentTerms = 'https://tarvikbank.example/offers/rent'

/**
 * The order is part of the data, since a provider's id comes from its place. Add new rows at the
 * end: one put in the middle would shift the ids after it, and the demo invoices, favourites and
 * automatic payments would point to other providers.
 */
const list: readonly (readonly [name: string, kind: Kind])[] = [
  ['Домашний интернет', { ...online, recipient: 'ООО «Волна-Телеком»' }],
  ['Мобильная связь', phone],
  [
    'Квартплата',
    {
      ...housing,
      steps: providerForms.rent,
      canCreatePeriodicPayment: true,
      keyWords: 'жкх квартира',
      recipient: 'ООО «Наш дом»',
      recipientINN: '5029177410',
      minSum: 100,
      feeRate: '0.01',
      offer: { needApprove: true, text: `Принимаю <a href="${rentTerms}">условия оплаты</a>` },
    },
  ],
  [
    'Электроэнергия',
    {
      ...housing,
      keyWords: 'свет жкх',
      recipient: 'АО «Озёрэнергосбыт»',
      description: '<p>Платеж дойдет до поставщика за <b>один рабочий день</b>.</p>',
    },
  ],
  ['Водоканал', { ...housing, keyWords: 'вода жкх' }],
  ['Газоснабжение', { ...housing, keyWords: 'газ жкх' }],
  ['Капитальный ремонт', { ...housing, feeRate: '0.01' }],
  ['Вывоз мусора', housing],
  ['Домофон', { ...housing, steps: providerForms.none }],
  ['Полис путешественника', { ...policy, steps: providerForms.policy }],
  ['Страхование квартиры', policy],
  ['Страхование жизни', policy],
  ['Волна Мобайл', phone],
  ['Полюс Связь', phone],
  ['Маяк', phone],
  ['Эфир Мобильный', phone],
  ['Озёрные сети', online],
  ['Быстрая линия', online],
  ['Городской телефон', { ...channels, groupId: [telecom], keyWords: 'телефония' }],
  ['Орбита ТВ', channels],
  ['Кабельные каналы', channels],
  ['Кинозал онлайн', channels],
  ['Стальные рубежи', game],
  ['Остров сокровищ', game],
  ['Звёздная гавань', game],
  ['Детский сад', bill],
  ['Школьное питание', bill],
  ['Транспортная карта', { ...bill, ...automatic, regions: ['77'] }],
  ['Городские парковки', { ...bill, regions: ['77'] }],
  ['Охрана квартиры', bill],
]

/**
 * The id is 4101 plus the place, so the sixth row gets 4106. The regions stand before the kind so
 * that it can replace them, and keyWords stands after it so that the name is included: the row
 * with "вода жкх" becomes "водоканал вода жкх". A kind without key words leaves just the name in
 * lower case.
 */
export const providers: readonly Provider[] = list.map(([name, { steps, feeRate, operationIcon, ...kind }], place) => ({
  steps,
  feeRate,
  operationIcon,
  record: {
    id: String(4101 + place),
    name,
    regions: ['50', '77'],
    ...kind,
    keyWords: `${name} ${kind.keyWords ?? ''}`.trim().toLowerCase(),
  },
}))

/** This provider is in no catalogue. It has a form only for a charge. */
export const cityService: Provider = { record: { id: '4900', name: 'Система «Город»', isFSG: true }, steps: [] }

/**
 * The city service is added for the lookup only, so it can be found by id although lists made from
 * providers do not show it.
 */
export const findProvider = (id: string | undefined) =>
  [...providers, cityService].find(({ record }) => record.id === id)

/**
 * For callers that cannot go on without a provider. A missing id is refused in the same way as an
 * unknown one.
 */
export const needProvider = (id: string | undefined): Provider => findProvider(id) ?? refuse('Услуга не найдена')
