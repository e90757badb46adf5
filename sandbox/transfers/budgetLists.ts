/*
 * Holds the code lists for payments to the budget and serves each of them under its own key. The
 * lists are built once, when the module loads, and are the same for all customers. The indicators
 * tie a kind of payment to an account, payer statuses and budget codes by masks in the syntax of
 * regular expressions.
 */
import type { BudgetIndicator } from '@/payments/roubles/budgetIndicators'
import type { Routes } from '../subject'

/**
 * Also the first row of the cbc list below, so the constant and the list cannot drift apart.
 */
export const unifiedTaxKbk = '18201061201010000510'

/**
 * Eight fixed digits and twelve free ones, 20 in all. It has no anchors because the lists send it
 * out as a mask; budgetAccount adds them to match a whole number.
 */
const treasury = '03100643\\d{12}'
export const budgetAccount = new RegExp(`^${treasury}$`)
/**
 * The collector is the start of the code in field 104, with 17 more digits after it: '182' gives a
 * mask that fits 18210102030011000110. A status mask such as 01|13|26 has no brackets of its own,
 * so anchors around it need a group.
 */
const kindOf = (id: string, tag: string, adminName: string, collector: string, field101Mask: string, more = {}) => ({
  id,
  tag,
  adminName,
  budgetFields: [{ accountMask: treasury, field101Mask, field104Mask: `${collector}\\d{17}`, ...more }],
})

const indicators: readonly BudgetIndicator[] = [
  kindOf('1', 'Налоги', 'TAXPAYMENT', '182', '01|13|26', { canPayForAnotherPerson: true }),
  kindOf('2', 'Таможенные платежи', 'CUSTOMSPAYMENT', '153', '16|28'),
  kindOf('3', 'Штрафы', 'PENALTIES', '188', '24'),
  kindOf('4', 'Пошлины и прочие платежи', 'OTHER', '321', '24'),
]

/**
 * Ids are places counted from 1, so status '13', the third row, gets the id '3'. A row put in the
 * middle shifts the ids of all rows after it.
 */
const codes = (rows: readonly (readonly [code: string, description: string, more?: object])[]) =>
  rows.map(([code, description, more], index) => ({ id: String(index + 1), code, description, ...more }))

const forPeople = { useForIndividuals: true }

/**
 * Each key is also the last part of a path, so renaming a key moves its route.
 */
export const lists = {
  adminIncomeIndicators: indicators,
  budgetAccountMasks: [{ id: '1', accountMask: treasury }],
  taxpayerStatuses: codes([
    ['01', 'Налогоплательщик', forPeople],
    ['02', 'Налоговый агент'],
    ['13', 'Налогоплательщик — физическое лицо', forPeople],
    ['16', 'Участник внешнеэкономической деятельности', forPeople],
    ['24', 'Плательщик иных платежей в бюджет', forPeople],
    ['26', 'Третье лицо, погашающее долг при банкротстве', forPeople],
    ['28', 'Получатель международного почтового отправления', forPeople],
  ]),
  taxPeriods: codes([
    ['МС', 'Месяц'],
    ['КВ', 'Квартал'],
    ['ПЛ', 'Полугодие'],
    ['ГД', 'Год'],
  ]),
  cbc: codes([
    [unifiedTaxKbk, 'Единый налоговый платёж'],
    ['18210102030011000110', 'Налог на доходы физических лиц'],
    ['18210604012021000110', 'Транспортный налог'],
    ['15311009000011000110', 'Таможенные платежи физических лиц'],
    ['18811601123010001140', 'Штраф за нарушение правил дорожного движения'],
    ['32110807020011000110', 'Пошлина за регистрацию прав на недвижимость'],
  ]),
  personDocTypes: codes([
    ['01', 'Паспорт гражданина РФ'],
    ['14', 'СНИЛС'],
    ['22', 'Водительское удостоверение', { showForSearchDebts: true }],
    ['10', 'Вид на жительство'],
    ['24', 'Свидетельство о регистрации ТС', { showForSearchDebts: true }],
  ]).map(type => ({ ...type, name: type.description })),
  paymentReasons: codes([
    ['0', 'Не указано', { typeInd: 'UNDEFINED' }],
    ['ТП', 'Платежи текущего года', { typeInd: 'TAXPAYMENT' }],
    ['ЗД', 'Погашение задолженности', { typeInd: 'TAXPAYMENT' }],
    ['ПД', 'Пассажирская таможенная декларация', { typeInd: 'CUSTOMSPAYMENT' }],
  ]),
  incomeTypes: codes([
    ['1', 'Заработная плата'],
    ['2', 'Выплаты, на которые не обращается взыскание'],
  ]),
}

/** The state's lists of codes. */
export function budgetListRoutes(routes: Routes) {
  for (const [name, list] of Object.entries(lists))
    routes.get(`/v1/${name}`, context => context.json({ result: true, list }))
}
