/**
 * Holds the Russian texts of the news list, its search and its links. An empty list and a search
 * without results have separate messages.
 */
export default {
  'news/emptyList': 'Список новостей пуст',
  'news/link/external': 'Подробнее на сайте',
  'news/link/inner': 'Перейти',
  'news/link/service': 'Перейти к услуге',
  'news/more': 'Подробнее',
  'news/mustReadHeader': 'Срочные новости',
  'news/news': 'Новости и уведомления',
  'news/newsList': 'Список новостей',
  'news/notFound': 'Ничего не найдено',
  'news/onlyCommercial': 'уведомления',
  'news/onlyNews': 'новости',
  'news/searchPlaceholder': 'Поиск новостей',
} as const
