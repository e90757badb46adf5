/**
 * Holds the Russian payment states and dated lines of a schedule. The "г." is part of the text, so
 * the argument must not repeat it.
 */
export default {
  'schedule/custom/full': 'Оплачен',
  'schedule/custom/not_paid': 'Не оплачен',
  'schedule/custom/overflow': 'Переплата',
  'schedule/custom/prepayment': 'Досрочное погашение',
  'schedule/custom/wantage': 'Оплачен частично',
  'schedule/nopaid': 'Внесите до %s г.',
  'schedule/prepayment': 'Досрочное погашение %s г.',
  'schedule/repaid': 'Зачислен %s г.',
  'schedule/year': '%s год',
} as const
