/*
 * Writes one product within a description, as plain text or as React nodes. Both ways first look
 * for the reference's id among the customer's own products. One that is found is named by its
 * title, and the rendered form makes that a link to its window; for any other, only the formatted
 * number is written. The caller says through the reference whether the words before it already
 * name the kind, which changes the title.
 */
import type { MouseEvent, ReactNode } from 'react'
import { formatSearchMatches } from '@/core/utils/search/searchMatches'
import { DocType } from '@/documents/documentTypes'
import { maskedProductNumber, productNumberByType } from '@/i18n/numbers/productNumbers'
import { modalActions } from '@/platform/modal/modalSlice'
import { isCredit } from '@/products/helpers/kinds'
import { asDocumented, getProductTitle, titleAfterKind } from '@/products/helpers/productTexts'
import { openProductWindow } from '@/products/openProductWindow'
import type { ProductRecord } from '@/products/productRecords'
import { StyledLink } from '@/ui/blocks/StyledLink'
import './descriptions.css'

/** The customer's own products by their ids. */
export type ProductsById = Readonly<Record<string, ProductRecord>>

export interface DescriptionOptions {
  readonly searchText?: string | undefined
  /** Numbers are written without blanks, so that a search finds them. */
  readonly ignoreSpaces?: boolean | undefined
}

/**
 * `id` and `list` decide whether the product is the customer's own. `type` matters only for a
 * number that is not, while `docType` and `FPSConnection` change only the words of the link to an
 * own product.
 */
interface ProductReference extends DescriptionOptions {
  readonly list?: ProductsById | undefined
  readonly id?: string | undefined
  /** What kind of number it is. */
  readonly type?: string | undefined
  readonly number?: string | undefined
  readonly docType?: string | undefined
  readonly FPSConnection?: boolean
  /** The words before it say what it is: "на вклад". */
  readonly followsKind?: boolean
}

const titleOf = (product: ProductRecord, { followsKind }: ProductReference) =>
  followsKind ? titleAfterKind(product) : getProductTitle(product)

const isNamedByAccount = ({ docType, FPSConnection }: ProductReference) =>
  FPSConnection || docType === DocType.FPS || docType === DocType.FpsQr

/**
 * Without an id, or with one that is not in the list, the result is undefined and callers fall
 * back to the number. The number from the document is passed on as well, so the record is read as
 * that document refers to it.
 */
function ownProduct({ list, id, number }: ProductReference): ProductRecord | undefined {
  const product = id ? list?.[id] : undefined
  return product && asDocumented(product, number)
}

/**
 * The number of the reference only decides whether digits are shown; the digits themselves come
 * from the product. A credit is referred to by its id alone, so its plain text ends with the
 * title.
 */
const lastDigits = ({ number }: ProductReference, product: ProductRecord) =>
  number ? ` ${maskedProductNumber(product.number)}` : ''

/**
 * The blanks are removed after formatting, since it is the formatting that may put them in: 4276
 * 00** **** 1234 becomes 427600******1234.
 */
function foreignNumber({ number = '', type, ignoreSpaces }: ProductReference): string {
  const shown = productNumberByType(number, type)
  return ignoreSpaces ? shown.replace(/\s/g, '') : shown
}

/** The product as plain text, for searches and tooltips. */
export function productText(reference: ProductReference): string {
  const product = ownProduct(reference)
  if (!product) return foreignNumber(reference)
  return titleOf(product, reference) + lastDigits(reference, product)
}

/**
 * A description may stand inside an element that reacts to clicks itself, so the event is stopped
 * here. The details page is chosen after the window has been opened.
 */
function openProduct(event: MouseEvent, { id, entityType }: ProductRecord) {
  event.stopPropagation()
  openProductWindow(entityType, id)
  modalActions.setPage('details')
}

/**
 * The suffix stands outside the link: the contract number for a credit, as in "Ремонт КП-1", and
 * the masked digits for anything else. A product named by its account tries the full name of the
 * account type, then its name, then its system name, and uses the title only when all of these are
 * empty. `accountType` is tested with `in` because not every kind of record has that field.
 */
function OwnProduct({ product, reference }: { readonly product: ProductRecord; readonly reference: ProductReference }) {
  const { searchText } = reference
  const accountName = 'accountType' in product ? product.accountType?.fullName : undefined
  const suffix = isCredit(product)
    ? product.contractNumber && ` ${product.contractNumber}`
    : formatSearchMatches(lastDigits(reference, product), searchText)
  return (
    <span>
      <StyledLink className="ryx-description__link" onClick={event => openProduct(event, product)}>
        {isNamedByAccount(reference)
          ? accountName || product.name || product.systemName || titleOf(product, reference)
          : formatSearchMatches(titleOf(product, reference), searchText)}
      </StyledLink>
      {suffix && <span className="ryx-description__suffix">{suffix}</span>}
    </span>
  )
}

/** A number that a search finds without its blanks and that is not broken over two lines. */
export const SearchedNumber = ({
  children,
  searchText,
}: {
  readonly children: string
  readonly searchText?: string | undefined
}) => <span className="ryx-description__number">{formatSearchMatches(children, searchText, true)}</span>

/** A product in a description: a link to an own one, the number of any other. */
export function describeProduct(reference: ProductReference): ReactNode {
  const product = ownProduct(reference)
  if (product) return <OwnProduct product={product} reference={reference} />
  // Nothing is drawn for an unknown product without a number, which avoids an empty element.
  if (!reference.number) return null
  return <SearchedNumber searchText={reference.searchText}>{foreignNumber(reference)}</SearchedNumber>
}
