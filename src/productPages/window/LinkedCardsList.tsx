/*
 * Shows the cards linked to an account or a deposit as tiles, and a click leads to the card's own
 * place under '/cards'. The product supplies the ids, and the records for the tiles come from the
 * list of cards in the store.
 */
import { addressOf } from '@/core/address'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
import type { AccountRecord, DepositRecord } from '@/products/productRecords'
import { ProductTile, type TileItem } from '@/products/tiles/ProductTile'
import { RequireData } from '@/ui/data/RequireData'
import { ListComponent } from '@/ui/list/ListComponent'
import type { ProductProps } from '../productKinds'

function openCard({ id }: TileItem) {
  modalActions.closeModal()
  navigation.move(addressOf('/cards', { item: id }))
}

export function LinkedCardsList({ product }: ProductProps<AccountRecord | DepositRecord>) {
  const cards = useSelector(selectData(dataIds.CARDS))
  // Hidden cards and ids that the store's list lacks are left out, and the order is that of the
  // store's list. This runs before RequireData renders, so it relies on `selectData` giving an
  // array at any time.
  const linked = cards.filter(({ id, isHidden }) => !isHidden && product.cards?.some(card => card.id === id))
  return (
    <RequireData types={[dataIds.CARDS]}>
      <ListComponent
        items={{ data: linked }}
        itemComponent={ProductTile}
        itemProps={{ onClick: openCard }}
        textResource={{ header: <Text k="cards/tiedCards" /> }}
      />
    </RequireData>
  )
}
