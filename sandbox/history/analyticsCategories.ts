/*
 * Serves a fixed list of categories, which pick spending by merchant code and salary by the
 * employer's name.
 */
import type { AnalyticsCategory } from '@/history/analytics/OperationsStatistics'
import type { Routes } from '../subject'

/**
 * The paydays in habits.ts use this constant as merchant and payer, so the salary filter and the
 * generated income can't drift apart.
 */
export const employer = 'ООО «Вектор»'

/**
 * Takes one or more merchant codes; cafes, for example, have two.
 */
const spending = (name: string, color: string, ...codes: readonly string[]): AnalyticsCategory => ({
  name,
  color,
  isCost: true,
  mcc: codes.map(code => ({ code })),
})

/** None of them has the code of cinemas, which therefore count as "Прочее". */
const analyticsCategories: readonly AnalyticsCategory[] = [
  spending('Супермаркеты', '#f08a24', '5411'),
  spending('Кафе и рестораны', '#a8532a', '5812', '5814'),
  spending('Транспорт', '#4f9dff', '4111', '4121'),
  spending('АЗС', '#00879e', '5541'),
  spending('Аптеки', '#0a9440', '5912'),
  spending('Одежда и обувь', '#e8326b', '5651'),
  spending('Дом и ремонт', '#e0b400', '5211'),
  spending('Путешествия', '#9b5cf6', '7011'),
  { name: 'Зарплата', color: '#0a9440', isCost: false, merchant: [{ filter: employer }] },
]

export function analyticsRoutes(routes: Routes) {
  routes.get('/v1/analyticsCategory', context => context.json({ result: true, list: analyticsCategories }))
}
