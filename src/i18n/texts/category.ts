/**
 * Holds the Russian captions for figures about spending and income in a period. Average, cashback,
 * count and maximum each come as a pair ending in "cost" and "income", so a new figure needs both.
 * None of the texts takes a value.
 */
export default {
  'category/custom/all/show': 'Все категории',
  'category/custom/average/cost': 'Средний расход',
  'category/custom/average/income': 'Средний доход',
  'category/custom/cashback/cost': 'Кешбэк за покупки',
  'category/custom/cashback/income': 'Полученный кешбэк',
  'category/custom/count/cost': 'Количество расходов',
  'category/custom/count/income': 'Количество поступлений',
  'category/custom/max/cost': 'Самый большой расход',
  'category/custom/max/income': 'Самое большое поступление',
  'category/custom/nothing': 'За выбранный период операций нет',
} as const
