/**
 * Holds the Russian texts for agreements, information about the bank, notifications and exchange
 * rates. Each key carries its area as a prefix, because all areas are spread into one object where
 * a repeated key would replace the earlier text.
 */
export default {
  'agreement/choose': 'Выберите вариант согласия',
  'agreement/title': 'Согласие',
  'bankInfo/centralOffice': 'Центральный офис банка',
  'bankInfo/licenseAgreement': 'Лицензионное соглашение',
  'bankInfo/privacyPolicy': 'Политика конфиденциальности',
  'bankInfo/userGuide': 'Руководство пользователя',
  'bankInfo/userManual': 'Инструкция пользователя',
  'banner/advertising': 'Реклама',
  'commercial/commercialList': 'Уведомления',
  'commercial/searchPlaceholder': 'Поиск уведомлений',
  'exchangeRates/header': 'Курсы валют',
} as const
