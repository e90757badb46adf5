import type { Configs } from '@/core/data/configs'
import { type DataId, dataIds } from '@/core/data/dataIds'
import { type DataSlot, selectData } from '@/core/data/dataSlice'
import { dataTypeRegistry } from '@/core/data/dataTypeRegistry'
import type { RootState } from '@/core/store/state'
import {
  accountRefresh,
  autoPaymentRefresh,
  brokerageRefresh,
  cardAndDepositRefresh,
  creditRefresh,
  insuranceRefresh,
} from './controls'
import type { ProductRefreshActions, RefreshState } from './refreshState'

interface RefreshedList {
  readonly id: DataId
  /** The section of the bank's settings with the rules for the list. */
  readonly section: keyof Configs & `${string}${'Info' | 'Payment' | 'Products'}`
  readonly actions: ProductRefreshActions
  readonly select: (state: RootState) => RefreshState
}

/** The lists with a refresh button, by their names in the bank's settings. */
export const refreshedLists = {
  accounts: {
    id: dataIds.ACCOUNTS,
    section: 'accountInfo',
    actions: accountRefresh,
    select: state => state.accounts,
  },
  cards: {
    id: dataIds.CARDS,
    section: 'cardInfo',
    actions: cardAndDepositRefresh,
    select: state => state.cards,
  },
  credits: {
    id: dataIds.CREDITS,
    section: 'creditInfo',
    actions: creditRefresh,
    select: state => state.credits,
  },
  deposits: {
    id: dataIds.DEPOSITS,
    section: 'depositInfo',
    actions: cardAndDepositRefresh,
    select: state => state.deposits,
  },
  brokerageAccounts: {
    id: dataIds.BROKERAGEACCOUNTS,
    section: 'brokerageAccountInfo',
    actions: brokerageRefresh,
    select: state => state.brokerageAccounts,
  },
  AUTOPAYMENTS: {
    id: dataIds.AUTOPAYMENTS,
    section: 'autoPayment',
    actions: autoPaymentRefresh,
    select: state => state.autoPayments,
  },
  INSURANCE_CONTRACT: {
    id: dataIds.INSURANCE_CONTRACT,
    section: 'insuranceProducts',
    actions: insuranceRefresh,
    select: state => state.insurance,
  },
} satisfies Record<string, RefreshedList>

export type ProductType = keyof typeof refreshedLists

/** Milliseconds until the bank may be asked for newer figures of a list; 0 or less when it may be asked now. */
export function refreshWait(state: RootState, name: ProductType): number {
  const { id } = refreshedLists[name]
  const { lastModified }: DataSlot = selectData(id, true)(state)
  // Contracts can always be fetched again: the bank doesn't have to gather any figures for them.
  if (lastModified === undefined || name === 'INSURANCE_CONTRACT') return 0
  const seconds = selectData(dataIds.CONFIGS)(state).productUpdateInfo?.intervalReq?.[name]
  const interval = seconds ? seconds * 1000 : (dataTypeRegistry[id].fetchInterval ?? 0)
  return interval - (Date.now() - lastModified)
}
