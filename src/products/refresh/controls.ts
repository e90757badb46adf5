import { refreshControl } from './refreshState'

export const accountRefresh = refreshControl('ACCOUNTS.', 'accounts')
/** The bank sends brokerage accounts and the securities on them as one list. */
export const brokerageRefresh = refreshControl('BROKERAGE.', 'brokerageAccounts', 'brokerageStock')
export const insuranceRefresh = refreshControl('INSURANCE.', 'insurance')
export const creditRefresh = refreshControl('CREDITS.', 'credits')
/** Cards and deposits share one countdown. */
export const cardAndDepositRefresh = refreshControl('', 'cards', 'deposits')
export const autoPaymentRefresh = refreshControl('AUTOPAYMENTS.', 'autoPayments')
