/**
 * Holds the Russian texts for linking a phone number to a product and removing the link, and for
 * choosing the bank that receives transfers. The two long messages about a missing number differ
 * in the remedy: one sends the user to the bank, the other to the personal data, which has a link
 * text of its own here.
 */
export default {
  'phoneLink/confirmHeader': 'Подтвердите привязку',
  'phoneLink/confirmUnlinkHeader': 'Подтвердите удаление привязки',
  'phoneLink/error': 'Ошибка во время привязки телефона',
  'phoneLink/fps/fastLinkButtonText': 'Установить',
  'phoneLink/fps/fastLinkNote': 'На этот номер телефона приходят переводы СБП. Установить продукт для их зачисления?',
  'phoneLink/fps/linkButtonText': 'Установить банк по умолчанию',
  'phoneLink/fps/linkNote':
    'Чтобы получать на этот продукт переводы из других банков, установите Тарвикбанк банком по умолчанию в СБП.',
  'phoneLink/link': 'Привязать',
  'phoneLink/linking': 'Привязка телефона',
  'phoneLink/noPhones': 'Нет доступных телефонов',
  'phoneLink/noPhonesBank':
    'В Банке отсутствует информация о номере телефона. Для возможности привязки продукта к номеру телефона предоставьте необходимую информацию в Банк',
  'phoneLink/noPhonesUserInfo':
    'В Банке отсутствует информация о номере телефона. Для возможности привязки продукта к номеру телефона заполните необходимую информацию в личных данных',
  'phoneLink/toUserInfo': 'Перейти к редактированию личных данных',
  'phoneLink/unlink': 'Отвязать',
} as const
