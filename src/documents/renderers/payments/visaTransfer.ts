/*
 * Lays out the history rows of a transfer to a card found by an alias, such as a phone number. The
 * kinds of alias come from the data store: the renderer names them, along with the cards, among
 * its data providers, and `aliasRow` looks up the kind by its id when the row is built. The other
 * rows are mostly the shared ones.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { visaAliasTypes } from '@/core/serverValues'
import { getState } from '@/core/store/store'
import { DATE_FORMAT } from '@/i18n/dates/patterns'
import { localize } from '@/i18n/localize'
import { phone } from '@/i18n/numbers/phones'
import { historyFields } from '../../fields/historyFields'
import { documentRenderer } from '../documentRenderer'
import { fee, type Payment, payerBank, paymentAliases, receiver, source, sum, targetBank } from './blocks'

/** What a card can be found by: a phone number, an e-mail address. */
export interface VisaAliasType {
  /**
   * Matched against `aliasTypeId` of the payment.
   */
  readonly id: string
  /** Sets the order of the types. */
  readonly code?: number
  readonly active?: boolean
  readonly name?: string
  readonly dataType?: string
}

/**
 * Adds the alias types to the record types of the data store, so that a selection by
 * `dataIds.ALIAS_TYPES` is typed.
 */
declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly ALIAS_TYPES: readonly VisaAliasType[]
  }
}

const { client, clientDocument, commissionDetails, custom, docDate, docNumber, logoVisa, offer, operationType } =
  historyFields

export const aliasRow = ({ alias: value, aliasTypeId }: Pick<Payment, 'alias' | 'aliasTypeId'>) => {
  const type = selectData(dataIds.ALIAS_TYPES)(getState()).find(({ id }) => id === aliasTypeId)
  // Without a matching type the alias is shown as it came, under the general label, so
  // '7900*****17' keeps its stars. A phone type sends it through `phone`, and a type with a name
  // brings its own label.
  const isPhone = type?.dataType === visaAliasTypes.PHONENUMBER
  return custom(
    isPhone ? phone(value, false, false, true) : value,
    type?.name ? localize.serverKey(type.name) : 'visaDirectService/alias',
  )
}

export const visaTransferRenderer = documentRenderer<Payment>({
  dataProviderConfig: { providers: { cards: dataIds.CARDS, aliasTypes: dataIds.ALIAS_TYPES } },
  aliases: { ...paymentAliases, type: ['type', 'docType'], receiverName: ['receiverName', 'toName'] },
  rows: [
    logoVisa,
    operationType,
    payment => docDate({ ...payment, dateFormat: DATE_FORMAT }),
    docNumber,
    client,
    clientDocument,
    payerBank,
    aliasRow,
    receiver,
    targetBank,
    source,
    sum,
    fee,
    commissionDetails,
    ({ description }) => custom(description, 'payments/visaDirect/descriptionLabel'),
    offer,
  ],
})
