import type { Configs } from '@/core/data/configs'
import { isEmpty } from '@/core/utils/values'
import { checkItems } from '@/ui/details/infoRows'
import type { DataProviderConfig } from '../dataProviders'
import type { DocumentFields } from '../documentRecords'
import type { HistoryItem } from '../rows'

/** What `dataProviders` has gathered for a renderer, by the names in its configuration. */
export type ProviderData = Readonly<Record<string, unknown>>

export interface DetailItem<Document> {
  readonly data: Document
  readonly configs?: Configs
}

/** Turns the documents of a kind into their rows. */
export interface HistoryItemRenderer<Document extends DocumentFields = DocumentFields> {
  getHistoryItems(item: DetailItem<Document>, isConfirm?: boolean, providerData?: ProviderData): readonly HistoryItem[]
  /** The server data that it needs beside the document. */
  readonly dataProviderConfig?: DataProviderConfig
  /** The rows of a document that is being signed, where they differ. */
  getRequisites?(model: Document): readonly HistoryItem[]
}

/**
 * For each field the names under which its value may come, the preferred one first. The field's own name has to be
 * among them to be used.
 */
export type Aliases<Document> = { readonly [Field in keyof Document]?: readonly (keyof Document)[] }

/** One row, several or none. */
export type RowBuilder<Document> = (
  document: Document,
) => HistoryItem | readonly HistoryItem[] | null | undefined | false

interface View {
  /** The document is being signed. */
  readonly isConfirm: boolean
  readonly providerData: ProviderData
  readonly configs: Configs | undefined
}

interface DocumentTable<Document extends DocumentFields>
  extends Omit<HistoryItemRenderer<Document>, 'getHistoryItems'> {
  readonly aliases?: Aliases<Document>
  /**
   * Throws if `providerData` was fetched for another kind of document, since the rows would be wrong. "ifGiven" allows
   * empty data.
   */
  readonly checksToken?: 'always' | 'ifGiven'
  /** The rows in their order. A function, if they depend on more than the document. */
  readonly rows: readonly RowBuilder<Document>[] | ((view: View) => readonly RowBuilder<Document>[])
}

/** Copies the document and gives each field with aliases the first filled value. */
function withAliases<Document extends object>(document: Document, aliases: Aliases<Document>): Document {
  const values: Record<string, unknown> = {}
  for (const field in aliases) {
    values[field] = aliases[field]?.map(name => document[name]).find(value => !isEmpty(value))
  }
  return { ...document, ...values }
}

/** The names of these fields differ between the bank's channels. */
const commonAliases = {
  docType: ['docType', 'type'],
  docDate: ['docDate', 'date'],
} as const satisfies Aliases<DocumentFields>

/** Makes the renderer of a kind of documents from its table. */
export const documentRenderer = <Document extends DocumentFields>({
  aliases = {},
  rows,
  checksToken,
  ...renderer
}: DocumentTable<Document>): HistoryItemRenderer<Document> => ({
  ...renderer,
  getHistoryItems({ data, configs }, isConfirm = false, providerData = {}) {
    const isChecked = checksToken === 'always' || (checksToken === 'ifGiven' && Object.keys(providerData).length > 0)
    if (isChecked && providerData.pledgeSymbol !== renderer.dataProviderConfig?.pledgeSymbol)
      throw new Error('please use HistoryItemsProvider')
    const document = withAliases(data, { ...commonAliases, ...aliases })
    const builders = typeof rows === 'function' ? rows({ isConfirm, providerData, configs }) : rows
    return checkItems(builders.flatMap(build => build(document)))
  },
})
