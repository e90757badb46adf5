/** The international codes of merchants, and what they sell. */
export const merchantCategories = [
  { code: '4111', description: 'Транспорт' },
  { code: '4121', description: 'Такси' },
  { code: '5211', description: 'Стройматериалы' },
  { code: '5411', description: 'Супермаркеты' },
  { code: '5541', description: 'АЗС' },
  { code: '5651', description: 'Одежда' },
  { code: '5812', description: 'Кафе и рестораны' },
  { code: '5814', description: 'Кофейни' },
  { code: '5912', description: 'Аптеки' },
  { code: '7011', description: 'Отели' },
  { code: '7832', description: 'Кино' },
]
