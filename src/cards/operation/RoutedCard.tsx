/*
 * Finds the card named by the route's cardId among the loaded cards and shows the given operation
 * for it, keyed by card id so that another card starts with fresh component state.
 */
import { type ComponentType, useEffect } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import { useParams } from '@/navigation/RoutedPage'
import { navigation } from '@/platform/navigation'
import { selectCards } from '@/products/cardModel'
import { RequireData } from '@/ui/data/RequireData'
import type { CardProps } from '../cardProps'

/** The page of an operation on its route. If the card is missing, the list is opened. */
export function RoutedCard({ page: Content }: { readonly page: ComponentType<CardProps> }) {
  const { cardId } = useParams()
  const { data, status } = useSelector(selectCards)
  const card = data.find(({ id }) => id === cardId)
  // An absent card counts as missing only once the list is FETCHED; in any other status the
  // address stays as it is.
  const isMissing = !card && status === fetchStatuses.FETCHED

  useEffect(() => {
    if (isMissing) navigation.pushQuery('/cards', '')
  }, [isMissing])

  return <RequireData types={[dataIds.CARDS]}>{card && <Content key={card.id} product={card} isOnRoute />}</RequireData>
}
