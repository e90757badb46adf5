/** The pages that an operation's window has. Links to other pages are not offered. */
const pageNames = [
  'details',
  'allPeriodicPayments',
  'changePayments',
  'changeHistory',
  'allAutoPayments',
  'changeAutoHistory',
  'template',
  'sendEmail',
  'creditRepayment',
  'creditEarlyRepayment',
  'recallFPS',
] as const

export type OperationPageName = (typeof pageNames)[number]

export const hasOperationPage = (name: string | null | undefined): name is OperationPageName =>
  pageNames.some(page => page === name)
