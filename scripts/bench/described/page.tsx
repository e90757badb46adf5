import { Form } from '@/forms/builder/Form'
import { DynamicFieldsList } from '@/forms/requisites/DynamicFieldsList'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { drawPage, prepareClient } from '../measuredPage'
import '@/ui/tokens.css'
import '@/ui/base.css'

declare global {
  /** The ids of the fields that have been drawn. */
  var drawnFields: Set<string>
}
globalThis.drawnFields = new Set()

/** A requisite's control reads its name, and a `Form`'s element the texts of its hints, only when they are drawn. */
const requisites = Array.from({ length: 100 }, (_, number) => ({
  id: `requisite${number}`,
  mandatory: true,
  get name() {
    drawnFields.add(`requisite${number}`)
    return 'Поле'
  },
}))
const fields = Array.from({ length: 100 }, (_, number) => ({
  id: `field${number}`,
  label: 'Поле',
  mandatory: true,
  hints: Object.defineProperty([''], 0, { get: () => drawnFields.add(`field${number}`) && 'Подсказка' }),
}))
const streets = ['Строителей', 'Садовая', 'Московская', 'Лесная', 'Новая']
const valueList = Array.from({ length: 5000 }, (_, number) => ({
  label: `Улица ${streets[number % 5]}, дом ${number}`,
}))

await prepareClient()
drawPage(
  <>
    <BoundForm form={declareForm('Requisites')}>
      <DynamicFieldsList fields={requisites} />
    </BoundForm>
    <Form fields={[...fields, { id: 'street', name: 'Адрес', type: 'selectInput', fromApi: true, valueList }]} />
  </>,
)
