/**
 * Holds the Russian texts for adding a card to a phone's wallet. Where a text has two `%s`, the
 * card comes first and the wallet second, so the arguments must be passed in that order.
 */
export default {
  'contactless/addTo': 'Добавить в %s',
  'contactless/apay': 'Apple Pay',
  'contactless/buttonWarning': 'При попытке добавления карты %s в %s произошла ошибка',
  'contactless/gpay': 'Google Pay',
  'contactless/header': 'Бесконтактная оплата',
  'contactless/retryButton': 'Попробовать снова',
  'contactless/spay': 'Samsung Pay',
  'contactless/walletHeader': 'Добавьте карту в %s',
  'contactless/walletInfoCatch': 'При попытке добавления карты %s в %s произошла ошибка',
  'contactless/walletSubheaderSuccess': 'Карта %s добавлена в %s',
} as const
