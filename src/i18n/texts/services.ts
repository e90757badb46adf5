/**
 * Holds the Russian texts of the service catalogue: its headers, group filter, search and list.
 * Services without a group have a heading of their own, and an empty list is worded differently
 * from a search that found nothing.
 */
export default {
  'services/allServices': 'Все услуги',
  'services/filters/group/allGroups': 'Все группы',
  'services/filters/group/label': 'Группа услуг',
  'services/filters/header': 'Поиск по услугам',
  'services/header': 'Платежи и услуги',
  'services/list/empty': 'Нет услуг',
  'services/list/notFound': 'Ничего не найдено по Вашему запросу',
  'services/list/withoutGroup': 'Другие услуги',
  'services/menuLabel': 'Платежи',
  'services/replenishmentAmount': 'Сумма пополнения',
  'services/return': 'Вернуться к выбору платежей',
  'services/search/header': 'Поиск услуг',
} as const
