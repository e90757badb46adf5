import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import type { BankRecord } from './bankInfo'

type Bank = BankRecord | undefined

/** "ACAC" is the central bank's code for an active account. */
export const getActiveCorrAccounts = (bank: Bank) =>
  bank?.bicAccounts?.filter(({ accountStatus }) => accountStatus === 'ACAC') ?? []

export const hasMultipleCorrAccounts = (bank: Bank): boolean => getActiveCorrAccounts(bank).length > 1

export function getDefaultCorrAccount(bank: Bank): string | null {
  const active = getActiveCorrAccounts(bank)
  const usual = active.length === 1 ? active[0] : active.find(({ account }) => account === bank?.corrAccount)
  return usual?.account ?? null
}

/** For a bank that lists no accounts any account is valid. */
const isValid = (bank: Bank, account: string) =>
  !bank?.bicAccounts?.length || getActiveCorrAccounts(bank).some(active => active.account === account)

export const resolveCorrAccount = (bank: Bank, account: string | undefined): string | null =>
  account && isValid(bank, account) ? account : getDefaultCorrAccount(bank)

interface CorrValues {
  readonly from?: string | undefined
  readonly toBranchCorAcc?: string | undefined
  readonly internalPaymentSwitcher?: boolean | undefined
}

/** Replaces an account that isn't active and tells the customer. An empty account is filled in without a message. */
export function applyCorrAccount(bank: Bank, values: CorrValues, setAccount: (account: string) => void) {
  const { from, toBranchCorAcc: current = '', internalPaymentSwitcher: isInternal } = values
  const chosen = isInternal ? current : (resolveCorrAccount(bank, current) ?? '')
  setAccount(chosen)
  if (!chosen || !current || chosen === current || !from) return
  const usual = bank?.corrAccount ? 'haveDefault' : 'noDefault'
  const count = getActiveCorrAccounts(bank).length === 1 ? 'singleAccount' : 'multipleAccounts'
  void popupService.showAlert({ text: localize(`payments/branchCorChanged/${usual}/${count}`) })
}
