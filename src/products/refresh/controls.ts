import { refreshControl } from './refreshControl'

export const accountRefresh = refreshControl('ACCOUNTS.', 'accounts')
/** Brokerage accounts and the securities on them are one list to the bank. */
export const brokerageRefresh = refreshControl('BROKERAGE.', 'brokerageAccounts', 'brokerageStock')
export const insuranceRefresh = refreshControl('INSURANCE.', 'insurance')
export const creditRefresh = refreshControl('CREDITS.', 'credits')
/** Cards and deposits wait for the same countdown. */
export const cardAndDepositRefresh = refreshControl('', 'cards', 'deposits')
export const autoPaymentRefresh = refreshControl('AUTOPAYMENTS.', 'autoPayments')
