import type { Configs } from '@/core/data/configs'
import { isZero } from '@/core/money'
import { isCard } from '@/products/helpers/kinds'
import type { AccountRecord, CardRecord, DepositRecord } from '@/products/productRecords'

declare module '@/core/data/configs' {
  interface Configs {
    readonly depositClose?: {
      /**
       * The rest of the money can go only to accounts and deposits, or only to cards, with the deposit's own bank code.
       */
      readonly needSameBicRestAccount?: boolean
      readonly needSameBicRestCard?: boolean
      /** The rest can go only to the account named in the contract. */
      readonly onlyRefundAccount?: boolean
      readonly toProductNotRequiredOnZeroBalance?: boolean
      /** Explanations of the two ways of closing. */
      readonly earlyClose?: string
      readonly scheduleClose?: string
    }
  }
}

export interface ClosingFacts {
  readonly accounts: readonly AccountRecord[]
  readonly cards: readonly CardRecord[]
  readonly deposits: readonly DepositRecord[]
  readonly configs: Configs
}

type Holder = AccountRecord | DepositRecord
type Target = Holder | CardRecord

export const isRestNeeded = ({ balance }: DepositRecord, { depositClose }: Configs) =>
  !(depositClose?.toProductNotRequiredOnZeroBalance && balance !== undefined && isZero(balance))

const takesRest = ({ actions }: Target) => actions?.canDepositCloseTo === true
const holds = (holder: Holder) => (card: CardRecord) => Boolean(holder.cards?.some(({ id }) => id === card.id))

/** The products that can receive the rest of a deposit. An account with cards is offered once, by its main card. */
export function restToProducts(deposit: DepositRecord, facts: ClosingFacts): readonly Target[] {
  const { accountService, depositClose: rules = {} } = facts.configs
  if (!accountService) return []
  const inReach = (isLimited: boolean | undefined) => (product: Target) =>
    !isLimited || product.paymentRequisites?.bic === deposit.paymentRequisites?.bic
  const accounts = facts.accounts.filter(inReach(rules.needSameBicRestAccount))
  const holders = [...accounts, ...facts.deposits.filter(inReach(rules.needSameBicRestAccount))].filter(
    ({ id }) => id !== deposit.id,
  )
  const cards = facts.cards
    .filter(inReach(rules.needSameBicRestCard))
    .filter(card => takesRest(card) && !holds(deposit)(card) && card.accountId !== deposit.id)
  const represent = (holder: Holder): Target => {
    const own = cards.filter(holds(holder))
    return own.find(({ isMain }) => isMain) ?? own[0] ?? holder
  }

  const { refundAccountId } = deposit
  if (rules.onlyRefundAccount) {
    return accounts
      .filter(({ id }) => id === refundAccountId)
      .map(represent)
      .filter(takesRest)
  }
  const loose = cards.filter(card => !holders.some(holder => holds(holder)(card)))
  const targets = [...new Set([...holders.map(represent), ...loose])]
    .filter(takesRest)
    .filter(
      one => !accountService.isMatchCurrencyTransferWithClosing || one.currencyIsoCode === deposit.currencyIsoCode,
    )
  const isRefund = (one: Target) =>
    refundAccountId !== undefined && (isCard(one) ? one.accountId : one.id) === refundAccountId
  return [...targets.filter(isRefund), ...targets.filter(one => !isRefund(one))]
}
