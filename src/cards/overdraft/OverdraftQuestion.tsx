/*
 * Draws one question of the bank as the form control that suits its type. Name, label, tip and
 * validation are put together once and spread into whichever control is chosen, so they do not
 * depend on the choice. The field is registered under the question's id, which is how the request
 * finds the answer later.
 */
import { LabeledField } from '@/forms/dates/LabeledField'
import { InputField } from '@/forms/fields/InputField'
import { SwitchField } from '@/forms/fields/SwitchField'
import { CurrencyAmountInput } from '@/forms/money/CurrencyAmountInput'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { anyField } from '@/forms/state/declareForm'
import { check } from '@/forms/validation/check'
import type { Rule } from '@/forms/validation/validate'
import { amount, intNumber, latin, pattern, required, serverPattern } from '@/forms/validation/validators'
import { localize } from '@/i18n/localize'
import { latinString } from '@/i18n/masks/letters'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import type { OverdraftField } from './overdraftRequest'

/**
 * The types missing here, such as DATE and BOOLEAN, get no format rule, and are checked at most
 * for presence.
 */
const rules = new Map<string | undefined, Rule>([
  ['NUMBER', intNumber],
  ['MONEY', amount],
  ['LATINSTRING', latin],
  ['REGEXPR', pattern],
])

export function OverdraftQuestion({ field }: { readonly field: OverdraftField }) {
  // A question that does not say whether it is mandatory is optional: its first check then has
  // false for a handler.
  const { id, name, reqType, mandatory = false, comment, valueList } = field
  const common = {
    name: anyField(String(id)),
    labelText: localize.serverKey(name),
    tipText: comment ? localize.serverKey(comment) : undefined,
    required: mandatory,
    validate: check(
      { handler: mandatory && required },
      { handler: rules.get(reqType), regExp: serverPattern(field.regExpr) },
    ),
  }

  // A list of choices outranks the type, so this test has to come first: a NUMBER question with
  // choices is a picker, too. Choices come without ids, so the label serves as one. An empty list
  // falls through to the controls below.
  if (valueList?.length) {
    return (
      <ProductPicker
        {...common}
        pickerId={PICKER_NAME.CARD_OVERDRAFT_DYNAMIC_X + id}
        emptyText="credits/open/optionsNotExist"
        items={valueList.map(choice => ({ ...choice, id: choice.label }))}
        itemsMap={{ title: 'label', description: 'description' }}
      />
    )
  }
  if (reqType === 'DATE') return <LabeledField {...common} />
  if (reqType === 'MONEY') return <CurrencyAmountInput {...common} ordinaryFont />
  if (reqType === 'BOOLEAN') return <SwitchField {...common} visible={field.visible} switch />
  return (
    <InputField
      {...common}
      maxLength={field.length}
      digitsOnly={reqType === 'NUMBER'}
      normalizer={reqType === 'LATINSTRING' ? latinString : undefined}
    />
  )
}
