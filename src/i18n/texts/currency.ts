/**
 * Holds Russian names of currencies next to their short lower-case forms, such as "Рубли" and
 * "руб". No text takes a value.
 */
export default {
  'currency/dollars': 'Доллары',
  'currency/eur': 'eur',
  'currency/euro': 'Евро',
  'currency/rub': 'руб',
  'currency/rubles': 'Рубли',
  'currency/russianRuble': 'Российский рубль',
  'currency/usd': 'usd',
  'currency/uzbekUZS': 'Узбекский сум',
  'currency/uzs': 'сум',
  'currency/uzsName': 'Сумы',
} as const
