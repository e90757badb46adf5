/** The colours of the slides on the main page. */
export const sliderBgColorIds = {
  DARK_GRAY: 'gray',
  YELLOW: 'yellow',
  BLUE: 'blue',
  DEFAULT: 'default',
  CARD: 'card',
  ACCOUNT: 'account',
  CREDIT: 'credit',
  DEPOSIT: 'deposit',
  DEPOSIT_TYPE: 'deposit-type',
  PERSONAL_OFFER: 'personal-offer',
  CUSTOM: 'custom',
} as const
export const sliderBgColors = Object.values(sliderBgColorIds)

/** The colours behind the titles of product pages. */
export const pageTitleBgColorIds = {
  ACCOUNT: 'account',
  CREDIT: 'credit',
  CREDIT_REQUEST: 'credit-request',
  DEPOSIT: 'deposit',
  CARD: 'card',
} as const
/** @public */
export const pageTitleBgColors = Object.values(pageTitleBgColorIds)
