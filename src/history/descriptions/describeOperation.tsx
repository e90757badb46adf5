/*
 * Turns an operation into one line of words, either as plain text or as React nodes. `describe`
 * finds the table entry for the kind of operation, picks the text of its variant and collects the
 * arguments and the pieces that the entry names. What a piece is, a string or an element, is
 * decided by the writer that each exported function passes in. The pieces are put into the
 * localized text last, so links and highlighting never pass through the translation.
 */
import { createElement, type ReactNode } from 'react'
import { formatSearchMatches } from '@/core/utils/search/searchMatches'
import { DocType } from '@/documents/documentTypes'
import type { OperationDocument } from '@/documents/operationRecords'
import type { TextKey } from '@/i18n/dictionary'
import { LocalizedText } from '@/i18n/localize'
import { fillMergeMarks } from '@/i18n/markedText'
import { currencySymbol } from '@/i18n/money/currencies'
import { currencyCodes } from '@/i18n/money/currencyList'
import { phone } from '@/i18n/numbers/phones'
import { cardNumberFull } from '@/i18n/numbers/productNumbers'
import { localizeText, type TextArg } from '@/i18n/translate'
import {
  type DescriptionOptions,
  describeProduct,
  type ProductsById,
  productText,
  SearchedNumber,
} from './describeProduct'
import {
  descriptions,
  type Merge,
  otherDescription,
  productKindPhrases,
  type Substitution,
  type Variant,
} from './descriptionTable'

type Operation = Partial<OperationDocument>

/**
 * Any other request type finds nothing here and ends up as the default variant.
 */
const autoVariants = new Map<string | undefined, Variant>([
  ['ACTIVATE', 'autoActivate'],
  ['CHANGE', 'autoChange'],
  ['TERMINATE', 'autoTerminate'],
])

/**
 * The first match wins, so the order matters: a periodic operation that also has a `linkedDocId`
 * is 'periodic', not 'recall'. The request type counts only when `autoPayment` is set. The variant
 * may have no text in the table, and then the operation has no description.
 */
function variantOf(operation: Operation): Variant {
  if (operation.isPeriodicChange) return 'changed'
  if (operation.doPeriodically) return 'periodic'
  if (operation.linkedDocId) return 'recall'
  return (operation.autoPayment && autoVariants.get(operation.autoPaymentRequestType)) || 'default'
}

const rouble = currencyCodes.currISOCodeLegacy
/**
 * A missing code counts as roubles, so a transfer with only `toCurrencyIsoCode: 'USD'` is a
 * conversion. Symbols are compared instead of codes, so two codes that share a symbol are not.
 */
const isConverted = ({ fromCurrencyIsoCode, toCurrencyIsoCode }: Operation) =>
  currencySymbol(fromCurrencyIsoCode || rouble) !== currencySymbol(toCurrencyIsoCode || rouble)

/**
 * The phrases and the conversion are given as text keys, not as finished words. A value that is
 * absent stays undefined or false and still takes its place among the arguments.
 */
const substitutions: Readonly<Record<Substitution, (operation: Operation) => TextArg>> = {
  paymentName: ({ paymentName }) => paymentName,
  // For this type the phrase is that of an account, whatever `fromType` says.
  fromPhrase: ({ type, fromType }) => productKindPhrases.get(type === DocType.FPS ? 'account' : fromType)?.from,
  toPhrase: ({ toType }) => productKindPhrases.get(toType)?.to,
  conversion: operation => isConverted(operation) && 'history/description/conversion',
  receiverName: ({ receiverName }) => receiverName,
  fromClient: ({ fromClient }) => fromClient,
  fpsReceiver: ({ receiverName, recipientName, toName }) => receiverName || recipientName || toName,
  fromName: ({ fromName }) => fromName,
  companySender: ({ fromName, fromLegalName }) => fromName || fromLegalName,
  fromBranchName: ({ fromBranchName }) => fromBranchName,
  payerOrReceiver: ({ payerOrReceiver, merchantName }) => payerOrReceiver || merchantName,
}

type Reference = Parameters<typeof describeProduct>[0]

/** Writes products and numbers: as text, or as elements with links and highlighted search words. */
interface Writer<Piece> {
  readonly product: (reference: Reference) => Piece
  readonly number: (number: string) => Piece
  /**
   * The rendered description puts № before this number, while the plain text gives it bare.
   */
  readonly contract: (number: string) => Piece
}

/**
 * A merge with nothing to write returns undefined and is not left out, so the pieces after it keep
 * their positions.
 */
const merges: Readonly<Record<Merge, <Piece>(operation: Operation, write: Writer<Piece>) => Piece | undefined>> = {
  // The `docType` handed on is the operation's `type`, not its field of the same name.
  // `describeProduct` uses it to decide whether the link is named by the account.
  source: ({ fromNumber: number, fromId: id, fromType: type, type: docType }, write) =>
    number ? write.product({ id, type, number, docType, followsKind: true }) : undefined,
  // Written even without a number, because the id alone may find one of the customer's own
  // products.
  target: ({ toNumber: number, toId: id, toType: type }, write) =>
    write.product({ id, type, number, followsKind: true }),
  // Leaves out `followsKind`, as no word for the kind stands before it: "Перевод на МИР •• 4417".
  numberedTarget: ({ toNumber: number, toId: id, toType: type }, write) =>
    number ? write.product({ id, type, number }) : undefined,
  targetCard: ({ toNumber }, write) => write.number(cardNumberFull(toNumber, true)),
  credit: ({ creditId: id }, write) => write.product({ id, followsKind: true }),
  contract: ({ contractNumber }, write) => (contractNumber ? write.contract(contractNumber) : undefined),
  // Matches a 7 followed by ten more characters, so 79001234217 is written as +7 (900) 123-42-17.
  // Any other alias is written as it came.
  alias: ({ alias = '' }, write) => write.number(/^7.{10}$/.test(alias) ? phone(alias) : alias),
}

interface Described<Piece> {
  readonly text: TextKey | undefined
  readonly args: readonly TextArg[]
  readonly pieces: readonly (Piece | undefined)[]
}

/** Money that goes back after a dispute is described like the transfer that it is. */
function kindOf({ type, docType, direction }: Operation): string | undefined {
  // Any direction other than the outgoing one, a missing one included, counts as incoming. Only
  // the lookup in the table sees the replaced kind; substitutions and merges still get the
  // operation with its own type.
  if (type !== DocType.REIMB) return type || docType
  return direction === 'OUTGOING_TRANSFER' ? 'FPS' : 'FPS_INCOMING_B2C'
}

/**
 * An unknown kind gets the general description. A known kind without the wanted variant gets an
 * undefined text, which callers have to check before they use the arguments and pieces.
 */
function describe<Piece>(operation: Operation, write: Writer<Piece>): Described<Piece> {
  const description = descriptions.get(kindOf(operation)) ?? otherDescription
  return {
    text: description.texts[variantOf(operation)],
    args: (description.substitutions ?? []).map(name => substitutions[name](operation)),
    pieces: (description.merges ?? []).map(name => merges[name](operation, write)),
  }
}

interface OperationDescriptionOptions extends DescriptionOptions {
  readonly productList?: ProductsById | undefined
}

/** The description as plain text, for searches and tooltips. */
export function operationText(operation: Operation, { productList: list, ignoreSpaces }: OperationDescriptionOptions) {
  const { text, args, pieces } = describe<string>(operation, {
    product: reference => productText({ ...reference, list, ignoreSpaces }),
    number: number => (ignoreSpaces ? number.replace(/\s/g, '') : number),
    contract: number => number,
  })
  return text ? fillMergeMarks(localizeText(text, ...args), pieces).join('') : ''
}

/** "Перевод с карты МИР *4417 на счет …" with links to the customer's own products. Some kinds have no description. */
export function describeOperation(operation: Operation, options: OperationDescriptionOptions): ReactNode {
  const { productList: list, searchText, ignoreSpaces } = options
  const { text, args, pieces } = describe<ReactNode>(operation, {
    product: reference => describeProduct({ ...reference, list, searchText, ignoreSpaces }),
    number: number => <SearchedNumber searchText={searchText}>{number}</SearchedNumber>,
    contract: number => <SearchedNumber searchText={searchText}>{`№ ${number}`}</SearchedNumber>,
  })
  // A key can exist while its text is empty, so the localized text is tested as well. Otherwise an
  // empty element would be drawn.
  if (!text || !localizeText(text)) return null
  // Only the plain stretches of text are highlighted here. Products and numbers arrive as elements
  // that have already marked their own matches.
  const marked = (piece: ReactNode) => (typeof piece === 'string' ? formatSearchMatches(piece, searchText) : piece)
  return (
    <LocalizedText
      get={text}
      subs={args}
      preparer={shown => createElement('span', null, ...fillMergeMarks<ReactNode>(shown ?? '', pieces).map(marked))}
    />
  )
}
