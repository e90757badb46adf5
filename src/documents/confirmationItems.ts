import { getState } from '@/core/store/store'
import { dataProviders } from './dataProviders'
import type { DocumentFields } from './documentRecords'
import { flattenPeriodicChange } from './periodic/periodicDocuments'
import type { ProviderData } from './renderers/documentRenderer'
import type { ConfirmationItem } from './rows'

/** The renderers are downloaded with the first document. */
const loadRegistry = () => import('./renderers/registry')

/** Fetches what the rows of a kind of documents need beside the document. */
export async function getProviderData(document: { readonly docType?: string }): Promise<ProviderData> {
  const config = (await loadRegistry()).getDataProviderConfig(document)
  if (!config) return {}
  await dataProviders.fetch(config)
  return dataProviders.mapStateToData(getState(), config)
}

interface Answer {
  /** The document as the bank has understood it. */
  readonly model?: DocumentFields & { readonly doc?: DocumentFields }
}

/** The rows of a document that is being signed, from the server's answer. An answer without a document has none. */
export async function buildConfirmationItems(
  docType: string | undefined,
  { model }: Answer,
  additionalReqs: Readonly<Record<string, unknown>> = {},
  providerData?: ProviderData,
): Promise<readonly ConfirmationItem[]> {
  if (!docType || !model) return []
  const { getHistoryItems, getRequisites } = await loadRegistry()
  const document = flattenPeriodicChange({ ...model, docType, additionalReqs })
  const requisites = getRequisites(docType, document)
  const rows = requisites.length ? requisites : getHistoryItems({ data: document }, true, providerData)
  return rows.map(row => ({ ...row, header: row.name, info: row.value }))
}
