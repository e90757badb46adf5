/*
 * Renders the code fields of a budget payment in two steps. The payer status and the budget code
 * are shown from the start, and the fields 105 to 109 follow once isSecondPhase allows it. One
 * locking object makes the fields of both steps read-only for a registry payment and hides their
 * pick buttons. Changes to the status and the budget code go through setField101 and setField104,
 * whether typed or picked.
 */
import { shallowEqual } from 'react-redux'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { DateTextField } from '@/forms/dates/DateTextField'
import { InputField } from '@/forms/fields/InputField'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { TextPicker } from '@/forms/pickers/TextPicker'
import { selectForm, wrongFields } from '@/forms/state/formSlice'
import { check } from '@/forms/validation/check'
import { maskTemplates } from '@/i18n/masks/templates'
import { needed } from '../bankDetails'
import { isAllowedStatus, setField101, setField104, withCode } from './budgetChanges'
import {
  allowedPayerStatuses,
  type BudgetCode,
  currentIndicator,
  field107Items,
  field108Tip,
  isPhasedFill,
  paymentReasons,
  personDocTypes,
} from './budgetSelectors'
import { budgetForm, isStatus26, selectBudget } from './budgetSlice'

const { fields } = budgetForm

const codeOf = ({ code }: BudgetCode) => code
/**
 * The description is the title in the list, while the code is both the subtitle and the value
 * written to the field.
 */
const codesMap = { title: ({ description }: BudgetCode) => description, description: codeOf, value: codeOf }
const reasonsMap = { title: codesMap.title, descriptionLocResKey: 'descriptionLocResKey', info: codeOf, value: codeOf }
const kindsMap = { titleLocResKey: 'titleKey' }
const checkKind = check(needed('payments/budget/field107Validation'))

/**
 * The fields that must be right before the second step opens. They are compared with the names
 * returned by wrongFields, so a renamed form field has to be renamed here as well, or its errors
 * would stop holding the step back.
 */
const firstPhase: ReadonlySet<string> = new Set(
  'from payer clientInn payerInn field102 uip toName toAccount toInn field103 toBranchName toBic field101 field104'.split(
    ' ',
  ),
)

/**
 * Opens at once if the filling isn't phased or an indicator already fits the values. Otherwise it
 * waits for the first-step fields: a wrong `toBic` keeps it closed, while a wrong `field105` alone
 * does not, since that field belongs to the step itself.
 */
function isSecondPhase(state: RootState): boolean {
  if (!isPhasedFill(state) || currentIndicator(budgetForm.values(state), state)) return true
  return !wrongFields(selectForm(state, budgetForm.name)).some(field => firstPhase.has(field))
}

/**
 * A single character is let through because it may be the start of an allowed status. From two
 * characters on, the text must be allowed, or the field goes back: with "0" in the field, a
 * disallowed second digit leaves "0".
 */
const keepAllowedStatus = (typed: string, previous = '') =>
  typed.length < 2 || isAllowedStatus(typed) ? typed : previous

/**
 * Only these two kinds of field 107 need their own mask and texts. The keys must match the values
 * of `field107`, as they are used to look the entry up.
 */
const periodProps = {
  TAXPAYMENT: {
    placeholderText: 'payments/budget/typeTaxPayment',
    mask: maskTemplates.field107TaxPayment,
    required: true,
  },
  CUSTOMSPAYMENT: {
    labelText: 'payments/budget/customsOffice',
    placeholderText: 'payments/budget/typeCustomPayment',
    mask: maskTemplates.field107CustomsPayment,
    required: true,
  },
} as const

/**
 * Spread whole into the pickers whose button follows the lock alone. Fields without such a button,
 * or with a condition of their own for it, take just `readOnly`.
 */
interface Locking {
  readonly readOnly: boolean
  readonly pickButtonVisible: boolean
}

function SecondPhase({ locking }: { readonly locking: Locking }) {
  const { readOnly } = locking
  // Undefined while no indicator fits the values. The same name narrows the reasons, the kinds of
  // period and the document types, so these lists change together.
  const adminName = useSelector(state => currentIndicator(budgetForm.values(state), state)?.adminName)
  // Governs the period field below. Empty hides it, "UNDEFINED" shows it read-only, and
  // "TAXPAYMENT" alone gives it a pick button, provided the form isn't locked.
  const kind = useSelector(state => budgetForm.values(state).field107)
  const periods = useSelector(selectData(dataIds.TAXABLE_PERIODS))
  // Some selectors are called right inside the props. They are hooks, so they must stay where
  // every render reaches them and not move behind a condition. In field 109 a lone "00." is
  // shortened to "00", while longer text such as "00.0" is left as it is.
  return (
    <>
      <InputField
        name={fields.field105}
        labelText="payments/budget/field105"
        placeholderText="payments/budget/typeField105"
        mask={maskTemplates.oktmoExt}
        readOnly={readOnly}
        required
      />
      <TextPicker
        name={fields.field106}
        labelText="payments/budget/field106/required"
        placeholderText="payments/budget/typeField106"
        mask={maskTemplates.paymentReason}
        items={paymentReasons(useSelector(selectData(dataIds.PAYMENT_REASONS)), adminName)}
        itemsMap={reasonsMap}
        {...locking}
        required
      />
      <ProductPicker
        name={fields.field107}
        labelText="payments/budget/field107/required"
        pickText="payments/budget/period"
        items={field107Items(adminName)}
        itemsMap={kindsMap}
        validate={checkKind}
        readOnly={readOnly}
        required
      />
      <TextPicker
        name={fields.field107Param}
        labelText="history/taxPeriod"
        {...((kind === 'TAXPAYMENT' || kind === 'CUSTOMSPAYMENT') && periodProps[kind])}
        items={periods}
        itemsMap={codesMap}
        onPickChange={withCode('.')}
        visible={Boolean(kind)}
        readOnly={readOnly || kind === 'UNDEFINED'}
        pickButtonVisible={!readOnly && kind === 'TAXPAYMENT'}
        noSearch
      />
      <TextPicker
        name={fields.field108}
        labelText="payments/budget/field108/required"
        placeholderText="payments/budget/typeField108"
        tipText={useSelector(state => field108Tip(budgetForm.values(state)))}
        mask={maskTemplates.personDocType}
        items={personDocTypes(useSelector(selectData(dataIds.PERSON_DOC_TYPES)), adminName)}
        itemsMap={codesMap}
        onPickChange={withCode(';')}
        {...locking}
        noSearch
        required
      />
      <DateTextField
        name={fields.field109}
        labelText="payments/budget/field109/required"
        placeholderText="payments/budget/typeField109"
        mask={maskTemplates.date}
        normalizer={text => text.replace(/^00\.$/, '00')}
        readOnly={readOnly || adminName === 'OTHER'}
        required
      />
    </>
  )
}

/** The fields 101 to 109 of the payment order. */
export function BudgetCodeFields() {
  const readOnly = useSelector(state => selectBudget(state).isRegistryPayment === true)
  // The budget code as of this render. The handlers below pass it to setField104 next to the new
  // one, so that function can tell what the code was before the change.
  const kbk = useSelector(state => budgetForm.values(state).field104)
  const locking = { readOnly, pickButtonVisible: !readOnly }
  // Typing hands the handlers the new text, while after a pick they read it from the form. The
  // status list is compared with shallowEqual, so a new array with the same entries causes no new
  // render. SecondPhase is a component of its own, so its hooks run only while it is shown.
  return (
    <>
      <InputField
        name={fields.paymentTerm}
        labelText="payments/budget/paymentTerm"
        visible={useSelector(state => selectBudget(state).isFps === true)}
        readOnly
      />
      <TextPicker
        name={fields.field101}
        labelText="payments/budget/field101/required"
        placeholderText="payments/budget/selectField101"
        tipText={useSelector(state =>
          isStatus26(budgetForm.values(state)) ? 'payments/budget/status26Note' : undefined,
        )}
        mask={maskTemplates.payerStatus}
        normalizer={keepAllowedStatus}
        items={useSelector(state => allowedPayerStatuses(budgetForm.values(state), state), shallowEqual)}
        itemsMap={codesMap}
        onChangeValue={setField101}
        onPick={() => setField101(budgetForm.values().field101 ?? '')}
        {...locking}
        noSearch
        required
      />
      <TextPicker
        name={fields.field104}
        labelText="payments/budget/field104"
        placeholderText="payments/budget/typeField104"
        pickerPlaceholderText="payments/budget/typeField104"
        mask={maskTemplates.kbk}
        items={useSelector(selectData(dataIds.BUDGET_CODES))}
        itemsMap={codesMap}
        onChangeValue={typed => setField104(typed, kbk)}
        onPick={() => setField104(budgetForm.values().field104 ?? '', kbk)}
        {...locking}
        required
      />
      {useSelector(isSecondPhase) && <SecondPhase locking={locking} />}
    </>
  )
}
