/**
 * Lists the module names that key the load records and the store's slots, and tells the two main
 * modules from the rest.
 */
export const moduleNames = [
  'main',
  'mobile-main',
  'profile-update-notification',
  'accounts',
  'account-details',
  'transactions-history',
  'reports-account-category',
  'goal-for-account',
  'all-funds',
  'reports-mini-category',
  'goals-mini',
  'suggestions-widget',
] as const

export type ModuleName = (typeof moduleNames)[number]

export const isMainModule = (name: string) => name === 'main' || name === 'mobile-main'
