/** The pages on which customers pay and transfer, as the state and the actions name them. */
export const paymentPages = {
  MYSELF_PAGE: 'PAYMENT.MYSELF_PAGE',
  FOREIGN_PAGE: 'PAYMENT.FOREIGN_PAGE',
  PHONE_PAGE: 'PAYMENT.PHONE_PAGE',
  FPS_PAGE: 'PAYMENT.FPS_PAGE',
  FPS_QR_PAGE: 'PAYMENT.FPS_QR_PAGE',
  ME2ME_PULL_DEBIT_PAGE: 'PAYMENT.ME2ME_PULL_DEBIT_PAGE',
  ME2ME_PULL_PAGE: 'PAYMENT.ME2ME_PULL_PAGE',
  VISA_DIRECT_PAGE: 'PAYMENT.VISA_DIRECT_PAGE',
  PRIVATE_PAGE: 'PAYMENT.PRIVATE_PAGE',
  INDIVIDUAL_PAGE: 'PAYMENT.INDIVIDUAL_PAGE',
  LEGAL_PAGE: 'PAYMENT.LEGAL_PAGE',
  BUDGET_PAGE: 'PAYMENT.BUDGET_PAGE',
  CURRENCY_PAGE: 'PAYMENT.CURRENCY_PAGE',
  P2P_PAGE: 'PAYMENT.P2P_PAGE',
  BROKERAGE_REPLENISH_PAGE: 'PAYMENT.BROKERAGE_REPLENISH_PAGE',
} as const
export type PaymentPageId = (typeof paymentPages)[keyof typeof paymentPages]

/** The path of each page's templates, if it has any. */
export const templatePaths: Readonly<Record<PaymentPageId, string | undefined>> = {
  [paymentPages.MYSELF_PAGE]: 'v1/templates/transfers/account',
  [paymentPages.FOREIGN_PAGE]: 'v1/templates/transfers/foreignCard',
  [paymentPages.PHONE_PAGE]: 'v1/templates/transfers/phone',
  [paymentPages.FPS_PAGE]: 'v1/templates/transfers/fps',
  [paymentPages.FPS_QR_PAGE]: undefined,
  [paymentPages.ME2ME_PULL_DEBIT_PAGE]: undefined,
  [paymentPages.ME2ME_PULL_PAGE]: 'v1/templates/transfers/fpsMe2me',
  [paymentPages.VISA_DIRECT_PAGE]: 'v1/templates/transfers/visa',
  [paymentPages.PRIVATE_PAGE]: 'v1/templates/transfers/private',
  [paymentPages.INDIVIDUAL_PAGE]: 'v1/templates/transfers/individual',
  [paymentPages.LEGAL_PAGE]: 'v1/templates/transfers/legal',
  [paymentPages.BUDGET_PAGE]: 'v1/templates/transfers/budget',
  [paymentPages.CURRENCY_PAGE]: 'v1/templates/transfers/currency',
  [paymentPages.P2P_PAGE]: 'v1/templates2/transfers/friend',
  [paymentPages.BROKERAGE_REPLENISH_PAGE]: undefined,
}

/** Why a payment page was opened. */
export const paymentPageTypes = {
  /** A new payment; it may have been begun on another device. */
  USUAL: 'USUAL',
  TEMPLATE: 'TEMPLATE',
  /** A past operation is made again. */
  PAYMENT: 'PAYMENT',
  /** Another page has chosen the product, the sum or both. */
  SUBSTITUTION: 'SUBSTITUTION',
  SUBSTITUTION_QR: 'SUBSTITUTION_QR',
  PLANNED_REPAYMENT: 'PLANNED_REPAYMENT',
  CHARGE: 'CHARGE',
  CHARGE_HOUSING: 'CHARGE_HOUSING',
  CHARGE_FROM_QR: 'CHARGE_FROM_QR',
  /** The page is embedded in another screen, which has chosen the source and what is paid. */
  FAST: 'FAST',
} as const
export type PaymentPageType = (typeof paymentPageTypes)[keyof typeof paymentPageTypes]
