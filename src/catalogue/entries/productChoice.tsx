/*
 * Shows product selection in two forms, along with card pictures, using stored cards, deposits and
 * credits. Each selector sits in a small wrapper that owns the chosen id, so the samples change
 * independently of one another. The lists are selected one level above the wrappers and passed
 * down, inside RequireData.
 */
import { useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { FieldFrame } from '@/forms/frame/FieldFrame'
import { SelectProduct } from '@/products/pickers/SelectProduct'
import type { ProductRecord } from '@/products/productRecords'
import { CardPicture } from '@/products/switch/CardPicture'
import { SelectBlock } from '@/products/switch/SelectBlock'
import { RequireData } from '@/ui/data/RequireData'
import { type CatalogueEntry, Example, Examples } from '../Example'

const { CARDS, DEPOSITS, CREDITS } = dataIds

function Source({ start }: { readonly start?: string }) {
  // start is read at mounting only; a later change of the prop would not move the selection.
  const [value, setValue] = useState(start)
  // While nothing is chosen, value is undefined and so is the second modifier. Choosing a product
  // turns it into 'pictured'.
  return (
    <FieldFrame labelText="payments/sourceNew" classModifiers={['picker', value && 'pictured']}>
      <SelectProduct value={value} onChange={setValue} />
    </FieldFrame>
  )
}

function Switch({ items }: { readonly items: readonly ProductRecord[] }) {
  // Begins with the first item, or '' for an empty list. Because the initial value is used once,
  // items arriving after mounting would leave the selection at ''.
  const [value, setValue] = useState(items[0]?.id ?? '')
  return <SelectBlock label="components/select/select" items={items} value={value} onChange={setValue} />
}

/**
 * Three Switch samples get one kind of product each, so their choices cannot mix. Every stored
 * card is also drawn as a picture.
 */
function Choices() {
  const cards = useSelector(selectData(CARDS))
  const deposits = useSelector(selectData(DEPOSITS))
  const credits = useSelector(selectData(CREDITS))
  return (
    <Examples>
      <Example name="SelectProduct">
        <Source />
        <Source start="card-4417" />
      </Example>
      <Example name="SelectBlock: a card, a deposit, a credit">
        <Switch items={cards} />
        <Switch items={deposits} />
        <Switch items={credits} />
      </Example>
      <Example name="CardPicture">
        {cards.map(card => (
          <CardPicture key={card.id} cardItem={card} />
        ))}
      </Example>
    </Examples>
  )
}

/**
 * Choices must be a separate component: its selectors then run beneath RequireData instead of
 * beside it.
 */
const ProductChoice = () => (
  <RequireData types={[CARDS, DEPOSITS, CREDITS]}>
    <Choices />
  </RequireData>
)

export const productChoiceEntry: CatalogueEntry = {
  title: 'SelectProduct, SelectBlock, CardPicture',
  Component: ProductChoice,
}
