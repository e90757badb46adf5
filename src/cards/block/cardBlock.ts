import type { ConfirmationResponse } from '@/confirmation/records'
import { DocType } from '@/documents/documentTypes'
import { bankDayOf, bankToday } from '@/i18n/bankTime'
import { asServerDate, dayBounds, limitDay, readDay, todayDay } from '@/i18n/dates/days'
import { serverDate } from '@/i18n/dates/format'
import { localize, type TextLike } from '@/i18n/localize'
import type { CardRecord } from '@/products/productRecords'
import { type CardOperation, declareCardOperation } from '../operation/cardOperation'

interface BlockValues {
  readonly reason: string | null
  readonly reissueReasonText: string
  readonly temporary: boolean
  readonly startBlockDate: string | null
  readonly endBlockDate: string | null
}

const kind = declareCardOperation<BlockValues>({
  form: 'CardBlockUnblockPage',
  fee: 'cardBlockUnblock',
  prefix: 'CARD_BLOCK_UNBLOCK',
  keeps: 'draft',
})

export const isToBeBlocked = ({ status }: CardRecord) => status === 'ACTIVE'

/** Gives the kind of block. The customer chooses it only if the card allows both kinds. */
export function isTemporary(card: CardRecord, { temporary }: Partial<BlockValues>): boolean | undefined {
  if (!isToBeBlocked(card) || !card.actions?.canTempBlock) return undefined
  return card.actions.canBlock ? temporary : true
}

/**
 * The bank counts the days of a block by its own clock. A block from the customer's today begins at once, and one until
 * today ends with the bank's day, whichever day the bank has.
 */
export function bankPeriod({ startBlockDate, endBlockDate }: Partial<BlockValues>) {
  const bounds = dayBounds(bankToday())
  const start = readDay(startBlockDate)
  const end = readDay(endBlockDate)
  return {
    startBlockDate: start ? (start <= todayDay() ? bankToday() : limitDay(start, bounds)) : null,
    endBlockDate: end ? limitDay(end, bounds) : null,
  }
}

/** Blocks an active card and unblocks any other. */
export function cardBlock(card: CardRecord): CardOperation<BlockValues> {
  const value = isToBeBlocked(card)
  const blockData = (values: Partial<BlockValues>) => {
    const temporary = isTemporary(card, values)
    return {
      value,
      temporary,
      ...(temporary ? bankPeriod(values) : { startBlockDate: null, endBlockDate: null }),
      reason: values.reason ?? undefined,
      reissueReasonText: values.reissueReasonText || null,
    }
  }
  function doneText({ model }: ConfirmationResponse): TextLike {
    if (!value) return 'cards/block/unblocked'
    const start = asServerDate(model?.startBlockDate)
    const isLater = start !== undefined && start > bankDayOf(asServerDate(model?.docDate) ?? new Date())
    return isLater ? ['cards/block/startsOn', serverDate(start)] : 'cards/block/blocked'
  }
  return {
    kind,
    cardId: card.id,
    section: `${value ? 'BLOCK' : 'UNBLOCK'}_${card.id}`,
    segment: 'blocked',
    docType: value ? DocType.cardBlockType : DocType.cardUnblockType,
    title: localize(value ? 'cards/block/blockCard' : 'cards/block/unblockCard'),
    doneText,
    isGated: true,
    feeData: blockData,
    offerData: blockData,
    body: blockData,
  }
}
