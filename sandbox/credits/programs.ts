/*
 * Describes the credit programs of the sandbox and checks a wanted credit against them. A program
 * has conditions for a currency, with either ranges or fixed lists of amounts and terms, and may
 * have groups of questions. The same list feeds the offers, the route that returns one program,
 * and needTerms, which gives a credit request its program and rate or refuses it.
 */
import type { Amount } from '@/core/money'
import { creditPaymentTypes } from '@/core/serverValues'
import type { CreditProgram } from '@/credits/programs/creditPrograms'
import { lowestRate } from '@/credits/programs/creditPrograms'
import { passes } from '@/credits/programs/programFilters'
import type { RequisiteGroup } from '@/forms/requisites/descriptors'
import type { Bank } from '../bank'
import { field } from '../forms/questionnaire'
import type { SandboxOffer } from '../products/offers'
import { serveOffers } from '../products/offers'
import { refuse } from '../refusal'
import type { Routes } from '../subject'

const roubles = { currency: { code: '810', isoCode: 'RUR' }, isoCode: 'RUR', displayInLoanCalculator: true }
/**
 * A condition is matched by the outer isoCode, so it has to be replaced together with the one
 * inside currency.
 */
const dollars = { ...roubles, currency: { code: '840', isoCode: 'USD' }, isoCode: 'USD' }
const flexible = { flexibleAmount: true, flexibleTerm: true, isAnnuity: true, isDifferentiated: true }
const consumer = { id: 'consumer', name: 'Потребительский' }

/**
 * Programs 401 and 403 share this group. 401 adds nextStep to a copy, so the group in 403 stays
 * without it. The valueForShow of the employer question repeats the code of the first option, and
 * the two have to change together.
 */
const income: RequisiteGroup = {
  id: 'income',
  name: 'Работа и доход',
  order: 10,
  requisites: [
    field('employment', 'Занятость', 'radio', {
      valueList: [
        { code: 'Работаю по найму', label: 'Работаю по найму' },
        { code: 'Свое дело', label: 'Свое дело' },
        { code: 'На пенсии', label: 'На пенсии' },
      ],
      dependencyReqs: [{ valueForShow: 'Работаю по найму', requisite: field('employer', 'Место работы', 'string') }],
    }),
    field('salary', 'Размер ежемесячного дохода', 'money', { useCreditCurrency: true }),
    field('statement', 'Справка о доходах', 'attachment', {
      mandatory: false,
      attachSettings: { count: 2, maxOneFileSize: 5 },
    }),
  ],
}

const confirm: RequisiteGroup = {
  id: 'confirm',
  extId: 'confirm',
  name: 'Подтверждение',
  order: 20,
  requisites: [
    field('phone', 'Телефон для связи', 'number', {
      extId: 'phone',
      value: '79005550101',
      maxLen: 11,
      changeWarn: true,
    }),
    field('insurance', 'Хочу застраховать кредит', 'boolean', {
      extId: 'consentInsurance',
      mandatory: false,
      value: true,
    }),
  ],
}

/**
 * Requests name a program by its id. 402 has no requisiteGroups, so it can be requested without
 * answers. In 403 the currency decides which condition applies: 100,000 is below the rouble
 * minimum of 500,000 but inside the dollar range of 5,000 to 150,000.
 */
export const creditPrograms: readonly (CreditProgram & SandboxOffer)[] = [
  {
    id: '401',
    name: 'Наличными',
    productType: 'credit',
    extId: 'potreb',
    creditType: consumer,
    description: 'На любые цели, без залога и поручителей',
    note: 'Банк рассмотрит заявку за несколько минут.\nРешение придет в уведомлении.',
    conditionUrl: 'https://tarvikbank.example/credits/cash.pdf',
    conditions: [
      {
        ...roubles,
        ...flexible,
        minAmount: 30_000,
        maxAmount: 3_000_000,
        minTerm: 6,
        maxTerm: 84,
        flexibleRate: true,
        minRate: 16.9,
        maxRate: 29.9,
        rateDescription: '16,874–29,912% годовых',
        rateDescriptionHtml: '<b>ПСК</b> — полная стоимость кредита со всеми платежами по договору',
      },
    ],
    requisiteGroups: [
      { ...income, nextStep: true },
      { ...confirm, nextStep: true },
    ],
    personal: {
      customerId: '1001',
      daysAgo: 3,
      htmlText: '<h3>Вам одобрено до 600 000 ₽</h3><p>От 16,9% годовых, деньги придут на карту сразу</p>',
    },
  },
  {
    id: '402',
    name: 'На покупки',
    productType: 'credit',
    creditType: consumer,
    description: 'Готовые суммы и сроки, без анкеты',
    conditions: [
      { ...roubles, fixAmounts: [50_000, 100_000, 200_000], fixTerms: [6, 12, 18, 24], rate: 19.5, isAnnuity: true },
    ],
  },
  {
    id: '403',
    name: 'Под залог жилья',
    productType: 'credit',
    creditType: { id: 'secured', name: 'Залоговый' },
    description: 'В рублях или долларах, до 20 лет',
    conditions: [
      { ...roubles, ...flexible, minAmount: 500_000, maxAmount: 15_000_000, minTerm: 12, maxTerm: 240, rate: 12.4 },
      { ...dollars, ...flexible, minAmount: 5_000, maxAmount: 150_000, minTerm: 12, maxTerm: 240, rate: 7.9 },
    ],
    requisiteGroups: [income],
  },
]

/**
 * Gives undefined for an unknown or missing id. needTerms refuses then, while the route that
 * returns the terms to accept answers without them.
 */
export const findProgram = (id: string | undefined) => creditPrograms.find(program => program.id === id)

interface Asked {
  readonly programId: string
  readonly isoCode: string
  readonly amount: Amount
  readonly term: number
  readonly isAnnuity: boolean
}

/** Finds the program and its rate for the wanted credit. Conditions that it does not offer are refused. */
export function needTerms({ programId, isoCode, amount, term, isAnnuity }: Asked) {
  // The lines below use program without a check, so they depend on refuse never returning.
  const program = findProgram(programId) ?? refuse('Кредитный продукт не найден')
  // These are a request's names for the payment types. A credit's record has its own: ANNUITY
  // where a request says ANNUITE.
  const paymentType = isAnnuity ? creditPaymentTypes.ANNUITE : creditPaymentTypes.DIFFERENTIATED
  // The first condition that fits wins. An amount may be a string, so it is turned into a number
  // for the filter. A term of 7 fits nothing in program 402, whose terms are 6, 12, 18 and 24.
  const condition = program.conditions?.find(
    one => one.isoCode === isoCode && passes(one, { amount: Number(amount), term, paymentType }),
  )
  // No fitting condition and a condition without a lowest rate end alike: both leave undefined
  // before the ?? and are refused.
  return { program, rate: (condition && lowestRate(condition)) ?? refuse('На таких условиях кредит не выдается') }
}

export function programRoutes(routes: Routes, bank: Bank) {
  serveOffers(routes, bank, 'credits', creditPrograms)
  routes.get('/v1/credits/offers/:id', context => {
    // The personal part is split off so that the answer doesn't carry the sandbox's own data, such
    // as whose offer it is.
    const { personal, ...program } = findProgram(context.req.param('id')) ?? refuse('Кредитный продукт не найден')
    return context.json(program)
  })
}
