/*
 * Describes the payment forms as lists of steps, where a step is a function from the values
 * entered so far to the next fields. Most forms have one step that ends with the sum. The rent
 * form has three: the account, the meter readings, and a bill worked out from them. The dialogue
 * checks the values of the earlier steps before calling a step, so a step can rely on their format
 * and adds only checks of its own.
 */
import { addAmounts, multiplyAmount, subtractAmounts } from '@/core/money'
import { dayjs } from '@/i18n/dates/dayjs'
import { addMonths } from '@/i18n/dates/days'
import type { ServiceFieldDescriptor as Field } from '@/services/form/serviceFields'
import { bankToday } from '../bankTime'
import { refuse } from '../refusal'

/** The checked values of all steps so far, by their fields' ids. */
export type Entered = Readonly<Record<string, string>>

/** Returns the fields of one step, or refuses earlier values. `action` is the action of a pressed button. */
export type Step = (entered: Entered, action?: string) => readonly Field[]

/**
 * The defaults describe a required text field; more is spread last and can override each of them.
 */
const field = (id: string, name: string, more: Partial<Field> = {}): Field => ({
  id,
  name,
  reqType: 'regular',
  visible: true,
  mandatory: true,
  ...more,
})

const label = (id: string, name: string, defVal: string) =>
  field(id, name, { reqType: 'label', mandatory: false, defVal })

/**
 * The id equals the action. A button carries no value and is left out of the checks, while the
 * dialogue looks its action up among the fields of the current step.
 */
const button = (action: string, defVal: string): Field => ({ id: action, reqType: 'actionbutton', action, defVal })

/**
 * The pattern is written without a closing $, because the check adds one: ^\d{10} is tested as
 * ^\d{10}$, so eleven digits fail.
 */
const matching = (value: string, message: string) => ({ validatorList: [{ type: 'REGEXP', value, message }] })

/**
 * Without a name, messages about this field use the default name for the sum of a payment.
 */
const amount = (defVal?: string): Field => ({ id: 'amount', reqType: 'money', isAmount: true, mandatory: true, defVal })

const account = field('account', 'Лицевой счет', {
  reqType: 'number',
  placeholder: 'Введите лицевой счет',
  comment: 'Десять цифр из квитанции',
  aliaceQR: 'PersAcc',
  ...matching('^\\d{10}', 'В лицевом счете десять цифр'),
})

const oneStep = (...fields: readonly Field[]): readonly Step[] => [() => [...fields, amount()]]

/**
 * The only flat that the rent form knows. last is the previous reading, and usual is the monthly
 * use added to it for an average.
 */
const flat = { account: '7001448215', address: 'ул. Сиреневая, 12, кв. 48', upkeep: '5480.33' }
const meters = [
  { id: 'coldWater', name: 'Холодная вода, м³', last: 214, usual: 8, price: '50.00' },
  { id: 'hotWater', name: 'Горячая вода, м³', last: 131, usual: 4, price: '210.00' },
] as const

function lastMonths() {
  // The newest month comes first and is the default of the period field. In February the list
  // starts with January and goes on with December and November of the year before.
  return [1, 2, 3].map(back => {
    const month = dayjs(addMonths(bankToday(), -back))
    return { code: month.format('MM.YYYY'), label: month.format('MMMM YYYY') }
  })
}

/**
 * The readings may not be below the previous ones, which keeps the use in the bill from being
 * negative. With the average action they become read-only: cold water is set to 214 + 8 = 222, and
 * the button changes to the one that brings manual entry back.
 */
const readings: Step = ({ account }, action) => {
  if (account !== flat.account) refuse('Лицевой счет не найден. Проверьте номер в квитанции')
  const isAverage = action === 'average'
  const months = lastMonths()
  return [
    label('address', 'Адрес', flat.address),
    field('period', 'Период оплаты', { valueList: months, defVal: months[0]?.code }),
    ...meters.map(({ id, name, last, usual }) =>
      field(id, name, {
        reqType: 'number',
        placeholder: 'Введите показания',
        comment: `Прошлые показания: ${last}`,
        validatorList: [{ type: 'MIN_VALUE', value: last, message: 'Показания не могут быть меньше прошлых' }],
        ...(isAverage && { readOnly: true, defVal: String(last + usual) }),
      }),
    ),
    isAverage ? button('manual', 'Ввести показания') : button('average', 'Посчитать по среднему'),
  ]
}

/**
 * Charges the use since the last reading and adds the upkeep. With average readings this is 8 ×
 * 50.00 + 4 × 210.00 + 5480.33 = 6720.33. The label shows what is due, while the amount field only
 * starts from it, so the customer may pay another sum within the provider's limits.
 */
const bill: Step = entered => {
  const water = meters.map(({ id, last, price }) => multiplyAmount(subtractAmounts(entered[id], last), price, 2))
  const due = addAmounts(flat.upkeep, ...water)
  return [
    label('due', 'Начислено', Number(due).toLocaleString('ru', { style: 'currency', currency: 'RUB' })),
    amount(due),
  ]
}

/** The forms of the providers, step by step. */
export const providerForms = {
  phone: oneStep(
    field('phone', 'Номер телефона', {
      mask: '8(999)999-99-99',
      maskSep: 'true',
      ...matching('^9\\d{9}', 'Введите десять цифр мобильного номера'),
    }),
  ),
  contract: oneStep(
    field('contract', 'Номер договора', {
      mask: '99-999999',
      placeholder: 'Введите номер договора',
      ...matching('^\\d{2}-\\d{6}', 'В номере восемь цифр'),
    }),
  ),
  account: oneStep(account),
  login: oneStep(
    field('login', 'Логин', { placeholder: 'Введите логин', validatorList: [{ type: 'MIN_LENGTH', value: 3 }] }),
  ),
  policy: oneStep(
    field('country', 'Страна поездки', { reqType: 'dict', dictionaryName: 'countries', dictionaryField: 'code' }),
    field('start', 'Начало поездки', { reqType: 'date', placeholder: 'ДД.ММ.ГГГГ' }),
    field('secret', 'Пароль из договора', {
      reqType: 'password',
      placeholder: 'Введите пароль',
      validatorList: [{ type: 'MIN_LENGTH', value: 4 }],
    }),
  ),
  rent: [() => [account], readings, bill],
  /** The provider takes no payments now. */
  none: [],
} satisfies Record<string, readonly Step[]>
