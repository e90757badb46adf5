/*
 * Exercises the product and text pickers against stored products, a bank directory and small fixed
 * lists. Each picker writes to a named field of one form, and the initial values are matched to
 * pickers by those names. An itemsMap tells a picker which property of an item to use for each
 * part of its display. RequireData wraps the fields because they select five lists from the store.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { TextPicker } from '@/forms/pickers/TextPicker'
import { BoundForm } from '@/forms/state/BoundForm'
import { anyField, declareForm } from '@/forms/state/declareForm'
import { FavouriteIcon } from '@/icons/controls/FavouriteIcon'
import { bankPicture, productItemsMap } from '@/products/pickers/itemsMaps'
import type { ProductRecord } from '@/products/productRecords'
import { RequireData } from '@/ui/data/RequireData'
import { type CatalogueEntry, Example, Examples } from '../Example'

const { ACCOUNTS, CARDS, DEPOSITS, CREDITS, BANKS } = dataIds

/**
 * Keys must equal the names given to anyField. Names missing here, such as 'none', 'only' and
 * 'bank', start without a value. 'several' starts as an empty array because that picker takes many
 * values. 'banks' has three entries against showCount 2, so there is one more than the count
 * shown. 'Грант' is not among the listed incomes, which makes it an answer of the user's own.
 */
const initialValues = {
  from: 'card-4417',
  to: 'deposit-1520',
  fixed: 'account-6605',
  gone: 'closed',
  several: [],
  banks: ['044525225', '044525187', '044525974'],
  other: 'Грант',
}

/**
 * Maps the title alone, for lists whose items have little more than an id and a name.
 */
const byName = { title: 'name' } as const
const banks = { picture: bankPicture, title: 'name', description: 'bic' } as const
/**
 * Copies the usual product mapping and then sets icon; the order matters, since a later spread
 * would override this icon with any that productItemsMap defines.
 */
const favourite = {
  ...productItemsMap,
  // A mapping entry may be a function of the item. For products other than this card it returns
  // false, which React draws as nothing.
  icon: ({ id }: ProductRecord) => id === 'card-4417' && <FavouriteIcon width={16} />,
}
/**
 * Two pickers use this list differently. The first titles items by id, describes them by name and
 * stores the id, so its maxLength of 2 fits codes such as 'ТП'. The read-only one uses byName,
 * with the long name as the title.
 */
const reasons = [
  { id: 'ТП', name: 'Платежи текущего года' },
  { id: 'ЗД', name: 'Добровольное погашение задолженности по истёкшим налоговым периодам' },
  { id: 'БФ', name: 'Текущий платёж физического лица' },
  { id: 'ТР', name: 'Погашение задолженности по требованию налогового органа' },
]
const incomes = [
  { id: '1', name: 'Зарплата' },
  { id: '2', name: 'Пенсия' },
]
/**
 * The second offer lacks minAmount and has valid set to false, so the example covers both
 * incomplete and unavailable items.
 */
const offers = [
  { id: 'a', name: 'Копилка', itemData: { rate: '15.2', minAmount: '10 000' } },
  { id: 'b', name: 'До востребования', itemData: { rate: '0.1' }, valid: false },
]

function Fields() {
  const cards = useSelector(selectData(CARDS))
  const accounts = useSelector(selectData(ACCOUNTS))
  const deposits = useSelector(selectData(DEPOSITS))
  const credits = useSelector(selectData(CREDITS))
  const directory = useSelector(selectData(BANKS))
  // Cards come first, then accounts, deposits and credits; the pickers receive this order.
  // Spreading requires each selected value to be iterable, so an undefined list would throw here.
  const products: readonly ProductRecord[] = [...cards, ...accounts, ...deposits, ...credits]
  // Paired pickers contrast neighbouring cases. An empty items array means there is nothing to
  // choose, while undefined means the list has not arrived. The same directory is given with and
  // without groupByLetter. The BIC picker extends the bank mapping with value: 'bic', so it works
  // with the code itself, limited to nine digits. Most labels are either translation keys, given
  // as strings, or literal text wrapped in an element.
  return (
    <BoundForm form={declareForm('CataloguePickers')} initialValues={initialValues}>
      <Examples>
        <Example name="from and to">
          <ProductPicker
            name={anyField('from')}
            labelText="payments/sourceNew"
            required
            items={products}
            itemsMap={favourite}
            withStatus
          />
          <ProductPicker
            name={anyField('to')}
            labelText={<>Куда</>}
            required
            items={products}
            itemsMap={productItemsMap}
            withStatus
          />
        </Example>
        <Example name="nothing chosen yet">
          <ProductPicker
            name={anyField('none')}
            labelText="payments/sourceNew"
            required
            items={products}
            itemsMap={productItemsMap}
          />
          <ProductPicker
            name={anyField('gone')}
            labelText={<>Закрытый счет</>}
            items={products}
            itemsMap={productItemsMap}
          />
        </Example>
        <Example name="nothing to choose, not yet arrived">
          <ProductPicker
            name={anyField('no')}
            labelText="payments/sourceNew"
            items={[]}
            itemsMap={byName}
            emptyText="payments/noSources"
          />
          <ProductPicker name={anyField('later')} labelText="payments/sourceNew" items={undefined} itemsMap={byName} />
        </Example>
        <Example name="required with one item, readOnly">
          <ProductPicker
            name={anyField('only')}
            labelText={<>Вклад</>}
            required
            items={deposits}
            itemsMap={productItemsMap}
          />
          <ProductPicker
            name={anyField('fixed')}
            labelText={<>Счет</>}
            readOnly
            items={accounts}
            itemsMap={productItemsMap}
          />
        </Example>
        <Example name="a directory of 3,000 banks, and by letters">
          <ProductPicker
            name={anyField('bank')}
            labelText="payments/fps/sourceBank"
            items={directory}
            itemsMap={banks}
          />
          <ProductPicker
            name={anyField('letters')}
            labelText="payments/fps/sourceBank"
            items={directory}
            itemsMap={banks}
            groupByLetter
          />
        </Example>
        <Example name="several">
          <ProductPicker
            name={anyField('several')}
            sortSelectedItems
            replaceCancelLink
            labelText={<>Карты</>}
            items={cards}
            itemsMap={productItemsMap}
          />
          <ProductPicker
            name={anyField('banks')}
            labelText={<>Банки</>}
            items={directory}
            itemsMap={banks}
            showCount={2}
            itemsInList
          />
        </Example>
        <Example name="an answer of one's own">
          <ProductPicker
            name={anyField('other')}
            labelText={<>Источник дохода</>}
            items={incomes}
            itemsMap={byName}
            field={{ anotherAnswerAvailable: true }}
          />
        </Example>
        <Example name="deposits on offer">
          <ProductPicker name={anyField('offer')} labelText={<>Вклад</>} items={offers} itemsMap={byName} />
        </Example>
        <Example name="a text or one of a list">
          <TextPicker
            name={anyField('reason')}
            labelText={<>Основание платежа</>}
            items={reasons}
            itemsMap={{ title: 'id', description: 'name', value: 'id' }}
            maxLength={2}
          />
          <TextPicker
            name={anyField('bic')}
            labelText={<>БИК банка</>}
            digitsOnly
            maxLength={9}
            items={directory}
            itemsMap={{ ...banks, value: 'bic' }}
          />
        </Example>
        <Example name="only a text of the list">
          <TextPicker
            name={anyField('strict')}
            labelText={<>Основание платежа</>}
            readOnly
            items={reasons}
            itemsMap={byName}
          />
        </Example>
      </Examples>
    </BoundForm>
  )
}

/**
 * These are the same five types that Fields selects. A further list read there should be named
 * here too.
 */
const Pickers = () => (
  <RequireData types={[ACCOUNTS, CARDS, DEPOSITS, CREDITS, BANKS]}>
    <Fields />
  </RequireData>
)

export const pickersEntry: CatalogueEntry = { title: 'ProductPicker, TextPicker', Component: Pickers }
