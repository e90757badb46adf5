import type { Configs } from '@/core/data/configs'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { getState } from '@/core/store/store'

/** When to ask the bank for the newest figures of a product list, which takes longer. */
interface RefreshRules {
  readonly forceUpdateProduct?: boolean
  readonly reqRestInLogin?: boolean
  readonly reqRestInPage?: boolean
}

declare module '@/core/data/configs' {
  interface Configs {
    /** `accountTermService` is the address of the terms on which accounts are kept. */
    readonly accountInfo?: RefreshRules & {
      readonly accountTermService?: string
      /** The list of accounts shows the accounts in these states, in groups. */
      readonly accountStates?: readonly string[]
      readonly transferTypeForWithdrawalFromAccount?: string
    }
    readonly brokerageAccountInfo?: RefreshRules & {
      /** The lists show the accounts in these states, in groups. */
      readonly states?: readonly string[]
    }
    readonly cardInfo?: RefreshRules &
      CardInfoConfig & {
        /** A search of the history by a card also finds the operations of the card's account. */
        readonly listHistoryAllCardsWithSameAccount?: boolean
        /** The footer of a statement that names no format. */
        readonly displayFormat?: number
      }
    readonly depositInfo?: RefreshRules & {
      readonly accountStates?: readonly string[]
      readonly transferTypeForWithdrawalFromDeposit?: string
    }
    readonly creditInfo?: RefreshRules
    readonly autoPayment?: RefreshRules
    readonly insuranceProducts?: RefreshRules & {
      readonly mail?: string
      readonly mailHeader?: string
      /** Contracts with fewer days left can be prolonged. */
      readonly daysToProlongation?: number
      /** How many of the partners' products are shown. */
      readonly pageSize?: number
    }
    readonly productUpdateInfo?: {
      /** Whether customers may ask for the newest figures. */
      readonly updateProductByRequest?: boolean
      /** The least number of seconds between two such requests, by the name of the list. */
      readonly intervalReq?: Readonly<Record<string, number>>
    }
  }
}

const constants = { UPDATE: 'updateLink', LOGIN: 'login', MOUNT: 'mount' } as const
type RefreshEvent = (typeof constants)[keyof typeof constants]

const ruleOf = {
  updateLink: 'forceUpdateProduct',
  login: 'reqRestInLogin',
  mount: 'reqRestInPage',
} as const satisfies Record<RefreshEvent, keyof RefreshRules>

const sections = [
  [dataIds.ACCOUNTS, 'accountInfo'],
  [dataIds.BROKERAGEACCOUNTS, 'brokerageAccountInfo'],
  [dataIds.CARDS, 'cardInfo'],
  [dataIds.DEPOSITS, 'depositInfo'],
  [dataIds.CREDITS, 'creditInfo'],
  [dataIds.AUTOPAYMENTS, 'autoPayment'],
] as const satisfies readonly (readonly [string, keyof Configs])[]

/**
 * The product lists to fetch: all of them when a page opens, at other events only those that need the newest figures.
 */
export const productRefreshPlan = {
  constants,

  getListByEvent(event: RefreshEvent = constants.MOUNT) {
    const configs = selectData(dataIds.CONFIGS)(getState())
    return sections
      .map(([id, section]) => {
        const forced = configs[section]?.[ruleOf[event]] === true
        return { id, forced, urlParams: { _forceUpdate: forced } }
      })
      .filter(({ forced }) => forced || event === constants.MOUNT)
  },
}
