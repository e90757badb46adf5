/**
 * Holds the Russian answers, default error and identification prompts of popups. A non-empty text
 * given to `addLocalMap` under the same key hides the one here, as the translation tests do with
 * the closing label.
 */
export default {
  'popup/answer/add': 'Добавить',
  'popup/answer/go': 'Перейти',
  'popup/answer/keep': 'Оставить',
  'popup/answer/order': 'Заказать',
  'popup/answer/recalculate': 'Пересчитать',
  'popup/answer/refuse': 'Отказаться',
  'popup/answer/remove': 'Убрать',
  'popup/answer/reset': 'Сбросить',
  'popup/answer/return': 'Вернуться',
  'popup/answer/scan': 'Сканировать',
  'popup/answer/switchOff': 'Отключить',
  'popup/answer/switchOn': 'Подключить',
  'popup/close': 'Закрыть',
  'popup/defaultErrorDescription': 'Ошибка во время выполнения операции',
  'popup/remoteIdentification/becomeAClient': 'Стать клиентом',
  'popup/remoteIdentification/installApp':
    'Для продолжения регистрации через Госуслуги необходимо установить приложение «Биометрия». Установить?',
} as const
