import { entityTypes } from '@/core/data/entityTypes'
import { isZero } from '@/core/money'
import { localizeText } from '@/i18n/translate'
import type { CreditRecord, ProductRecord } from '../productRecords'
import { isCard } from './kinds'

const { alias } = localizeText

const statusTexts = new Map<string, (status: string) => string>([
  [
    entityTypes.CARD,
    alias({
      ACTIVE: 'cards/statusActive',
      EXPIRED: 'cards/statusExpired',
      BLOCKED: 'cards/statusBlocked',
      CANCELLED: 'cards/statusCanceled',
      REISSUING: 'cards/statusReissuing',
      FORBIDDEN: 'cards/statusForbidden',
      GOT_BY_CARDHOLDER: 'cards/statusIssued',
      UNKNOWN: 'cards/statusUnknown',
    }),
  ],
  [
    entityTypes.ACCOUNT,
    alias({ OPEN: 'accounts/statusOpen', CLOSED: 'accounts/statusClosed', BLOCKED: 'accounts/statusBlocked' }),
  ],
  [
    entityTypes.BROKERAGEACCOUNT,
    alias({ OPEN: 'brokerage/statusOpen', CLOSED: 'brokerage/statusClosed', BLOCKED: 'brokerage/statusBlocked' }),
  ],
  [
    entityTypes.CREDIT,
    alias({ PAID: 'credits/statusPaid', UNPAID: 'credits/statusUnpaid', OVERDUE: 'credits/statusOverdue' }),
  ],
  [
    entityTypes.DEPOSIT,
    alias({ OPEN: 'deposits/statusOpen', CLOSED: 'deposits/statusClosed', BLOCKED: 'deposits/statusBlocked' }),
  ],
])

const statusOf = ({ status }: ProductRecord) => status?.toUpperCase() ?? ''

/** The state of a product in words; nothing for a card of another bank. */
export const getStatus = (product: ProductRecord): string =>
  product.isForeignBank ? '' : (statusTexts.get(product.entityType)?.(statusOf(product)) ?? '')

const workingCard = new Set(['ACTIVE', 'GOT_BY_CARDHOLDER', 'REISSUING', 'FORBIDDEN'])
const working = new Set(['OPEN', 'PAID', 'UNPAID'])

/** The modifier of a product's status mark: an active card with an overdue debt is "forbidden". */
export function getStatusClassName(product: ProductRecord): 'foreign' | 'forbidden' | 'active' | 'inactive' {
  if (product.isForeignBank) return 'foreign'
  const status = statusOf(product)
  if (working.has(status)) return 'active'
  if (!workingCard.has(status)) return 'inactive'
  const debts = isCard(product) ? [product.overDebtAmount, product.overDebtPercents, product.penaltyOverDebt] : []
  return debts.some(debt => !isZero(debt)) ? 'forbidden' : 'active'
}

export const isOverdue = (credit: CreditRecord): boolean => statusOf(credit) === 'OVERDUE' || !isZero(credit.overdueSum)

/** Whether nothing is owed any more. */
export const isRepaid = (credit: CreditRecord): boolean => statusOf(credit) === 'PAID'

const accountStates: ReadonlySet<string> = new Set(['OPEN', 'BLOCKED', 'CLOSED'])

/** The state under which lists show an account or a deposit. One that the client doesn't know stands with the open ones. */
export const listedState = ({ status = '' }: { readonly status?: string }) =>
  accountStates.has(status) ? status : 'OPEN'

/** Whether an account or a deposit is blocked or closed, so that nothing about it can be changed. */
export const isStopped = ({ status }: { readonly status?: string }) => status === 'BLOCKED' || status === 'CLOSED'
