export default {
  'popup/close': 'Закрыть',
  'popup/defaultErrorDescription': 'Ошибка во время выполнения операции',
  'popup/remoteIdentification/becomeAClient': 'Стать клиентом',
  'popup/remoteIdentification/installApp':
    'Для продолжения регистрации через ГосУслуги необходимо установить приложение "Биометрия". Установить?',
} as const
