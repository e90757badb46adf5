import { refreshControl } from './refreshControl'

export const accountRefresh = refreshControl('ACCOUNTS.')
/** Brokerage accounts and the securities on them are one list to the bank. */
export const brokerageRefresh = refreshControl('BROKERAGE.')
export const insuranceRefresh = refreshControl('INSURANCE.')
export const creditRefresh = refreshControl('CREDITS.')
/** Cards and deposits wait for the same countdown. */
export const cardAndDepositRefresh = refreshControl('')
export const autoPaymentRefresh = refreshControl('AUTOPAYMENTS.')
