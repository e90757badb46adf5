/*
 * Lists the additional cards of the shown card in the order of its `additional` ids, and leaves
 * out an id without a matching card, because `flatMap` flattens the empty list away.
 */
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { selectCards } from '@/products/cardModel'
import { ListComponent } from '@/ui/list/ListComponent'
import type { CardProps } from '../cardProps'
import { CardRow } from '../list/CardRow'

export function AdditionalCards({ product: { additional = [] } }: CardProps) {
  // An id of a main card or of another bank's card therefore finds nothing either.
  const cards = useSelector(selectCards).data.filter(({ isMain, isForeignBank }) => !isMain && !isForeignBank)
  return (
    <ListComponent
      items={{ data: additional.flatMap(id => cards.find(card => card.id === id) ?? []) }}
      itemComponent={CardRow}
      textResource={{ header: <Text k="cards/additionalCards" /> }}
    />
  )
}
