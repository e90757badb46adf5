import type { DataProviderConfig } from '../dataProviders'
import type { DocumentFields } from '../documentRecords'
import { DocType } from '../documentTypes'
import type { HistoryItem } from '../rows'
import { accountCloseRequestRenderer, accountOpenRequestRenderer } from './accountRequests'
import { depositCloseRequestRenderer, depositOpenRequestRenderer } from './depositRequests'
import type { DetailItem, HistoryItemRenderer, ProviderData } from './documentRenderer'
import { withdrawRequestRenderer } from './recallRequest'
import { dboApplicationRenderer } from './registrationRequest'

/** Who makes the rows of which documents. A kind that isn't here has none. */
export const historyItemRenderers: ReadonlyMap<string | undefined, HistoryItemRenderer> = new Map<
  string | undefined,
  HistoryItemRenderer
>([
  [DocType.accountRequestType, accountOpenRequestRenderer],
  [DocType.accountCloseType, accountCloseRequestRenderer],
  [DocType.depositRequestType, depositOpenRequestRenderer],
  [DocType.depositCloseType, depositCloseRequestRenderer],
  [DocType.dboApplication, dboApplicationRenderer],
  [DocType.withdrawType, withdrawRequestRenderer],
])

/** The rows of a document, for its window, its confirmation and its result. */
export const getHistoryItems = (
  item: DetailItem<DocumentFields>,
  isConfirm?: boolean,
  providerData?: ProviderData,
): readonly HistoryItem[] =>
  historyItemRenderers.get(item.data.docType || item.data.type)?.getHistoryItems(item, isConfirm, providerData) ?? []

interface Typed {
  readonly docType?: string | undefined
  readonly type?: string | undefined
}

/** A document, an item that holds one, or the properties of a view. */
interface DocumentSource extends Typed {
  readonly data?: Typed
  readonly operation?: { readonly data?: Typed }
}

/** What has to be fetched before a document can be shown. */
export const getDataProviderConfig = ({
  docType,
  type,
  data,
  operation,
}: DocumentSource): DataProviderConfig | undefined =>
  historyItemRenderers.get(docType || type || data?.type || operation?.data?.type)?.dataProviderConfig

export const getRequisites = (docType: string, model: DocumentFields): readonly HistoryItem[] =>
  historyItemRenderers.get(docType)?.getRequisites?.(model) ?? []
