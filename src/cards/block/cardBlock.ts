import { DocType } from '@/documents/documentTypes'
import { dayjs } from '@/i18n/dates/dayjs'
import { getDateApiDMY } from '@/i18n/dates/forServer'
import { localize } from '@/i18n/localize'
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

/** Blocks an active card and unblocks any other. */
export function cardBlock(card: CardRecord): CardOperation<BlockValues> {
  const value = isToBeBlocked(card)
  const blockData = (values: Partial<BlockValues>) => {
    const temporary = isTemporary(card, values)
    const day = (date: string | null | undefined) => (temporary && date ? getDateApiDMY(date) : null)
    return {
      value,
      temporary,
      startBlockDate: day(values.startBlockDate),
      endBlockDate: day(values.endBlockDate),
      reason: values.reason ?? undefined,
      reissueReasonText: values.reissueReasonText || null,
    }
  }
  function doneText(values: Partial<BlockValues>) {
    if (!value) return 'cards/block/unblocked'
    const startsLater = isTemporary(card, values) && dayjs(values.startBlockDate).isAfter(new Date(), 'day')
    return startsLater ? undefined : 'cards/block/blocked'
  }
  return {
    kind,
    cardId: card.id,
    formKey: `${value ? 'BLOCK' : 'UNBLOCK'}_${card.id}`,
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
