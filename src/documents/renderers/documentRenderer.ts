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

/** Fields by the names under which their value may come, the best one first. A field's own name counts like any other. */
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
  /** Without the data of its own providers its rows would be wrong, so that it fails. "ifGiven" does without any. */
  readonly checksToken?: 'always' | 'ifGiven'
  /** In their order; a function where they depend on more than the document. */
  readonly rows: readonly RowBuilder<Document>[] | ((view: View) => readonly RowBuilder<Document>[])
}

/** A copy in which the fields of the table hold the first of their values. */
function withAliases<Document extends object>(document: Document, aliases: Aliases<Document>): Document {
  const values: Record<string, unknown> = {}
  for (const field in aliases) {
    values[field] = aliases[field]?.map(name => document[name]).find(value => !isEmpty(value))
  }
  return { ...document, ...values }
}

/** The server names these differently from channel to channel. */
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
