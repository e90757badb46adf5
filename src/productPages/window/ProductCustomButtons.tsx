/*
 * Offers up to three shortcut buttons for a product, chosen by its kind and by the page that is
 * open. Each text key does two jobs: as a whole it is the label, and its third part names the menu
 * entry whose click handler the button borrows. A key without a handler gives no button, so the
 * row follows what the menu offers.
 */
import { localizeText } from '@/i18n/translate'
import { productButtonIcons } from '@/icons/actions/productButtonIcons'
import { modalActions } from '@/platform/modal/modalSlice'
import type { ProductRecord } from '@/products/productRecords'
import { LinksList } from '@/ui/blocks/LinksList'
import type { OfferedEntry } from '../menu/productMenu'

/** On the page "details" the first button opens another page. */
function buttonsOf({ entityType }: ProductRecord, isAtDetails: boolean) {
  switch (entityType) {
    case 'ACCOUNT':
    case 'BROKERAGEACCOUNT':
      return ['account/custom/details', 'account/custom/transactions', 'account/custom/actions'] as const
    case 'CARD':
      return [
        isAtDetails ? 'cards/custom/transactions' : 'cards/custom/details',
        'cards/custom/statement',
        'cards/custom/actions',
      ] as const
    case 'DEPOSIT':
      return [
        isAtDetails ? 'deposits/custom/transactions' : 'deposits/custom/details',
        'deposits/custom/replenish',
        'deposits/custom/actions',
      ] as const
    case 'CREDIT':
      return [
        isAtDetails ? 'credits/custom/creditPays' : 'credits/custom/details',
        'credits/custom/creditRepayment',
        'credits/custom/actions',
      ] as const
    // Other kinds have no shortcuts, and the list of links is then empty.
    default:
      return []
  }
}

interface ProductCustomButtonsProps {
  readonly product: ProductRecord
  readonly items: readonly OfferedEntry[]
  readonly page: string
}

/** Buttons for the most used entries of a product's menu, and one for the whole menu. */
export function ProductCustomButtons({ product, items, page }: ProductCustomButtonsProps) {
  const links = buttonsOf(product, page === 'details').flatMap(text => {
    const [, , button = ''] = text.split('/')
    // The key 'cards/custom/statement' gives 'statement', which may match an entry by its `ref` or
    // by its `type`.
    const entry = items.find(({ ref, type }) => ref === button || type === button)
    // The button for the whole menu needs no entry, as it opens the page "actions" itself.
    const onClick = button === 'actions' ? () => modalActions.setPage('actions') : entry?.onClick
    const icon = productButtonIcons[button] ?? productButtonIcons.unknown
    // An entry found by its `type` is marked active by its `ref`, if it has one. Returning an
    // empty array makes `flatMap` drop the button.
    return onClick ? [{ name: localizeText(text), icon, active: (entry?.ref ?? button) === page, onClick }] : []
  })
  return <LinksList links={links} />
}
