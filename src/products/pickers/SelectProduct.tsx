/*
 * Lets the customer choose one product from cards, accounts and deposits. The lists come from the
 * caller or from the store, are filtered and put in order, and feed both the button and the sheet
 * that it opens. The component holds no choice of its own: a pick goes out through `onChange` and
 * shows only once the owner passes it back as `value`.
 */
import { useId, useMemo } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { useSelector } from '@/core/store/hooks'
import { ChosenItems } from '@/forms/pickers/ChosenItems'
import { toEntry } from '@/forms/pickers/entries'
import { PickerButton } from '@/forms/pickers/PickerButton'
import { PickerSheet } from '@/forms/pickers/PickerSheet'
import { usePicker } from '@/forms/pickers/usePicker'
import type { TextKey } from '@/i18n/dictionary'
import { Text, type TextLike } from '@/i18n/localize'
import { usePageData } from '@/ui/data/useData'
import { favouriteFirst } from '../favourite/favouriteFirst'
import { asksForCreditCard } from '../favourite/favouriteProductHelpers'
import type { ProductRecord } from '../productRecords'
import { transferSourceProductsSelector } from '../transferSources'
import { sourceItemsMap as itemsMap } from './itemsMaps'

interface OfferedProducts {
  readonly cards?: readonly ProductRecord[]
  readonly accounts?: readonly ProductRecord[]
  readonly deposits?: readonly ProductRecord[]
}

interface SelectProductProps {
  readonly id?: string
  readonly value?: string | null | undefined
  readonly onChange?: (id: string) => void
  /** By default all products that a transfer may be paid from. */
  readonly products?: OfferedProducts
  readonly filter?: (product: ProductRecord) => boolean
  /** The title of the list. */
  readonly label?: TextLike
  readonly placeholder?: TextKey
  readonly readOnly?: boolean
}

/**
 * Kept outside the component so that the default filter is the same function in each render and
 * doesn't invalidate the memo of `items`.
 */
const all = () => true

/**
 * The control of a field that asks which product to pay from. It belongs in a `FieldFrame`; the owner keeps the value.
 */
export function SelectProduct({
  id,
  value,
  onChange,
  products,
  filter = all,
  label = 'components/selectProduct/placeholder',
  placeholder = 'components/selectProduct/placeholder',
  readOnly = false,
}: SelectProductProps) {
  const payable = useSelector(transferSourceProductsSelector)
  // Given `products` replace the store's lists as a whole. If a caller passes only cards, accounts
  // and deposits are empty rather than filled from `payable`.
  const { cards = [], accounts = [], deposits = [] }: OfferedProducts = products ?? payable
  const pickerId = useId()
  const { isOpen, open, close } = usePicker(pickerId, {})

  // A filter created anew in the caller's render rebuilds this list every time, so callers do well
  // to keep theirs stable.
  const items = useMemo(
    () => favouriteFirst([...cards, ...accounts, ...deposits].filter(filter)),
    [cards, accounts, deposits, filter],
  )
  usePageData([dataIds.ACCOUNTS, dataIds.CARDS, dataIds.DEPOSITS])

  // Undefined also when `value` names a product that the filter has removed; the field then looks
  // empty although the owner still holds the id.
  const chosen = items.find(product => product.id === value)
  // With nothing to choose from, the button gets no `onOpen` and its text says that a choice is
  // impossible.
  const canChange = !readOnly && items.length > 0
  // Where the customer has to choose a credit card themselves, this text takes precedence over the
  // caller's placeholder.
  const invitation = asksForCreditCard(items) ? 'products/chooseCreditCard' : placeholder
  // The search appears from four products on; three are listed without it.
  return (
    <>
      <PickerButton
        pickerId={pickerId}
        input={{ name: id }}
        isOpen={isOpen}
        onOpen={canChange ? open : undefined}
        picture={chosen && itemsMap.picture?.(chosen)}
        isEmpty={!chosen}
      >
        {chosen ? (
          <ChosenItems entries={[toEntry(chosen, itemsMap)]} />
        ) : (
          <Text k={items.length > 0 ? invitation : 'components/select/canNotSelect'} />
        )}
      </PickerButton>
      {isOpen && (
        <PickerSheet
          pickerId={pickerId}
          items={items}
          itemsMap={itemsMap}
          title={label}
          isOfSelect
          keepsOthers
          withSearch={items.length > 3}
          isChosen={product => product.id === value}
          onPick={({ item }) => {
            // The owner gets the id, not the record, and the sheet closes even if there is no
            // `onChange`.
            onChange?.(item.id)
            close()
          }}
          onClose={close}
        />
      )}
    </>
  )
}
