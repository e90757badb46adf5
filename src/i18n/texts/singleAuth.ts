/**
 * Holds the Russian texts for setting a new login, password, PIN or biometric data. The two
 * messages about the login length take two arguments each, filled from left to right, so their
 * order matters.
 */
export default {
  'singleAuth/confirmation/header': 'Новые данные для входа',
  'singleAuth/confirmation/successText': 'Авторизационные данные установлены',
  'singleAuth/header/step/login': 'Установите новый логин',
  'singleAuth/header/step/password': 'Установите новый пароль',
  'singleAuth/header/step/pin': 'Установите новый PIN-код',
  'singleAuth/step/confirm/biometric': 'Вы хотите установить биометрические данные?',
  'singleAuth/step/confirm/pin': 'Вы хотите установить новый PIN-код?',
  'singleAuth/validation/login/length/max': 'Максимальная длина логина — %s %s',
  'singleAuth/validation/login/length/min': 'Минимальная длина логина — %s %s',
} as const
