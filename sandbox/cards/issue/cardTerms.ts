/*
 * Describes which cards can be ordered and on what terms: payment systems, card types, currencies,
 * prices, limits and the questions to answer. Each entry starts from the common fields in plain,
 * takes its id and name from a card product through named, and then adds or replaces fields of its
 * own. The main cards form a fixed list, while the terms of additional cards are built for the
 * currency asked for.
 */
import type { CardType, OrderTerms } from '@/cards/order/orderRecords'
import type { RequisiteGroup } from '@/forms/requisites/descriptors'
import { field } from '../../forms/questionnaire'
import { cardProducts, masterCard, mir, visa } from '../demoCards'

/** `bin` is the beginning of the card numbers. */
export const paymentSystems = [
  { id: 'mir', name: 'МИР', cardType: mir, bin: '220012' },
  { id: 'visa', name: 'Visa', cardType: visa, bin: '427600' },
  { id: 'masterCard', name: 'MasterCard', cardType: masterCard, bin: '512800' },
]

export const serviceSchemes = [
  { id: 'monthly', description: 'Каждый месяц' },
  { id: 'yearly', description: 'Раз в год' },
]

export const blockReminders = [
  { id: 'maidenName', description: 'Девичья фамилия матери' },
  { id: 'pet', description: 'Кличка домашнего животного' },
]

/**
 * The type's id is also used as paymentSystemId, so it must equal the id of an entry in
 * paymentSystems. It does for all three.
 */
const typeOf = ({ cardTypeId, cardTypeName }: typeof mir, virtual = false): CardType => ({
  id: cardTypeId,
  name: cardTypeName,
  paymentSystemId: cardTypeId,
  virtual,
})

/**
 * One type for each payment system, all of them plastic, as virtual is left at false.
 */
export const cardTypes = paymentSystems.map(({ cardType }) => typeOf(cardType))

/**
 * The terms take the product's own id, so an order's cardProductId can be matched with either. The
 * name is given twice, as name and as nameClient.
 */
const named = (product: { readonly id: string; readonly name: string }, priority: number) => ({
  id: product.id,
  cardProduct: { ...product, nameClient: product.name, priority },
})

/**
 * The isoCode has to be spelled as on the cards, which say RUR. With another spelling
 * additionalTerms would find no currency for a rouble card.
 */
const roubles = { id: '810', isoCode: 'RUR', name: 'Российский рубль' }
const dollars = { id: '840', isoCode: 'USD', name: 'Доллар США' }
const site = 'https://tarvikbank.example'

/**
 * Spread first in each entry, so a later field replaces the one here as a whole. The travel card
 * lists roubles again beside dollars, for its currencies would otherwise lose them. The ids in
 * deliveryTypes limit which ways of delivery fit a plastic card.
 */
const plain = {
  currencies: [roubles],
  link: `${site}/cards/terms`,
  deliveryTypes: [{ id: '3' }, { id: '4' }, { id: '5' }],
  debetProducts: [{ id: 'usual', name: 'Стандартная' }],
  hideUploadImageCard: true,
}

/**
 * The extra fields come last and can replace the defaults, version included. A group has no
 * requisites unless they are passed in.
 */
const group = (id: string, name: string, order: number, more: Partial<RequisiteGroup>): RequisiteGroup => ({
  id,
  name,
  order,
  version: 1,
  ...more,
})

/**
 * Asked for the credit card in two groups, work first and papers second. The statement of income
 * is the one field here marked as not mandatory, and it takes a single file.
 */
const creditQuestions = [
  group('work', 'Работа и доход', 1, {
    nextStep: true,
    requisites: [
      field('employer', 'Место работы', 'string'),
      field('salary', 'Доход в месяц', 'money', { useCreditCurrency: true }),
    ],
  }),
  group('papers', 'Документы', 2, {
    nextStep: true,
    requisites: [
      field('contact', 'Контактное лицо', 'string'),
      field('statement', 'Справка о доходах', 'attachment', {
        mandatory: false,
        attachSettings: { count: 1, maxOneFileSize: 5 },
      }),
    ],
  }),
]

/** Terms with the price of the card, in roubles. */
export type PricedTerms = OrderTerms & { readonly price?: string }

/**
 * Of these cards the travel card alone has a price, and the others leave it out instead of giving
 * zero. The credit card sets debetProducts to an empty list, because plain would otherwise offer
 * it the usual debit product.
 */
export const cardTerms: readonly PricedTerms[] = [
  {
    ...plain,
    ...named(cardProducts.everyday, 1),
    cardTypes: [typeOf(mir)],
    loyaltyLink: `${site}/cards/cashback`,
    tariffs: [
      { absId: '2', name: 'Снятие наличных', text: 'Без комиссии в банкоматах банка', link: `${site}/tariffs` },
      { absId: '1', name: 'Обслуживание', text: 'Бесплатно' },
    ],
  },
  {
    ...plain,
    ...named(cardProducts.travel, 2),
    price: '500.00',
    cardTypes: [typeOf(visa), typeOf(masterCard)],
    currencies: [roubles, dollars],
    debetProducts: [
      {
        id: 'miles',
        name: 'Мили',
        requisiteGroups: [
          group('travel', 'Поездки', 1, {
            requisites: [field('airline', 'Любимая авиакомпания', 'string', { mandatory: false })],
          }),
        ],
      },
    ],
    detailInfoCardLink: `${site}/cards/travel`,
    tariffsLink: `${site}/tariffs.pdf`,
    features: '<p>Карта для поездок, в рублях или <b>долларах</b></p>',
    cashbackInfo: '<p>5% милями за билеты и отели</p>',
    privileges: '<p>Страховка в подарок</p>',
    annualFeeInfo: '<p>1 200 ₽ в год</p>',
    firstPays: [
      { id: 'inRoubles', currencyIsoCode: 'RUR', sum: '1000.00', description: 'Первоначальный взнос', editable: true },
      { id: 'inDollars', currencyIsoCode: 'USD', sum: '10.00', description: 'Первоначальный взнос' },
    ],
    limits: [
      { id: 'cash', isMoney: true, amount: '50000.00', shortDescription: 'Снятие наличных в день' },
      { id: 'purchases', operationCount: 20, shortDescription: 'Число покупок в день' },
    ],
    codeword: true,
    accountRequired: true,
    serviceSchemeRequired: true,
    enterAccountFirstPay: true,
    enterAccountDebetAfterClose: true,
    hideUploadImageCard: false,
    isCardInformation: true,
    informationFeeInfo: '59 ₽ в месяц',
  },
  {
    ...plain,
    ...named(cardProducts.digital, 3),
    cardTypes: [typeOf(mir, true)],
    features: '<p>Карта без пластика для покупок <b>в интернете</b></p>',
    cashbackInfo: '<p>1% на любые покупки</p>',
    privileges: '<p>Готова сразу после заказа</p>',
    annualFeeInfo: '<p>Бесплатно</p>',
  },
  {
    ...plain,
    ...named(cardProducts.credit, 4),
    cardTypes: [typeOf(visa)],
    debetProducts: [],
    creditProducts: [
      {
        id: 'grace120',
        name: '120 дней без процентов',
        description: 'На покупки в любых магазинах',
        terms: [
          {
            currency: roubles,
            flexibleRate: true,
            minRate: '19.9',
            maxRate: '29.9',
            fixCreditLimits: ['50000', '300000', '150000'],
          },
        ],
        requisiteGroups: creditQuestions,
      },
    ],
    features: '<p>Лимит 50\u00a0000, 150\u00a0000 или 300\u00a0000\u00a0₽</p>',
    annualFeeInfo: '<p>590 ₽ в год</p>',
    isCardInformation: true,
    tariffs: [{ absId: '1', name: 'Обслуживание', text: '590 ₽ в год' }],
  },
]

/** The terms of additional cards. They have few fields to fill, and the main card pays their price. */
export const additionalTerms = (currencyIsoCode: string | undefined): readonly PricedTerms[] => {
  // RUR leaves roubles and USD leaves dollars. For another currency or none the list is empty, but
  // both terms are still returned.
  const currencies = [roubles, dollars].filter(({ isoCode }) => isoCode === currencyIsoCode)
  return [
    { ...plain, ...named(cardProducts.everyday, 1), currencies, cardTypes: [typeOf(mir)], price: '150.00' },
    { ...plain, ...named(cardProducts.digital, 2), currencies, cardTypes: [typeOf(mir, true)] },
  ]
}
