/*
 * Renders one field of the personal data form and picks the control from the field's description.
 * A field with a picker id becomes a choice from a list, dates and e-mail addresses have controls
 * of their own, and the rest are text inputs with typing rules by kind. The masking flags, the
 * countries and the form's values come from the store, so the field follows their changes. A
 * locked field is read-only and has no placeholder.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import type { PersonalField } from '@/documents/personalDataBlocks'
import { LabeledField } from '@/forms/dates/LabeledField'
import { OwnEmailField } from '@/forms/fields/EmailField'
import { InputField, type InputFieldProps } from '@/forms/fields/InputField'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { countryItemsMap } from '@/forms/requisites/dictionaries'
import { anyField, type Form } from '@/forms/state/declareForm'
import { maskingFieldsSelector } from '@/forms/state/maskingFields'
import { check } from '@/forms/validation/check'
import { email } from '@/forms/validation/validators'
import { getMask, maskTemplates } from '@/i18n/masks/templates'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { checkOf, type UserInfoValues } from './userInfoValues'

interface PersonalDataFieldProps {
  readonly form: Form<UserInfoValues>
  readonly field: PersonalField
  readonly initial: UserInfoValues
  readonly isLocked: boolean
}

const countriesOf = selectData(dataIds.COUNTRIES)

/**
 * The caller spreads the result after its own props, so a key that is present here wins. An
 * explicit `maxLength: undefined` thus removes the caller's limit, while an empty object leaves it
 * at the field's own or 255.
 */
function typingOf({ kind }: PersonalField, isMasked: boolean, isInRussia: boolean): Partial<InputFieldProps> {
  switch (kind) {
    case 'digits':
    case 'inn':
      return { digitsOnly: true }
    case 'zip':
      // Six digits are required of the typing only for a Russian address; elsewhere letters are
      // accepted up to the caller's limit.
      return isInRussia ? { digitsOnly: true, maxLength: 6 } : {}
    case 'phone':
      return { type: 'tel', mask: getMask('phoneNumber', isMasked), maxLength: undefined }
    case 'insurance':
      return { digitsOnly: true, mask: getMask('insuranceNumber', isMasked), maxLength: undefined }
    case 'divisionCode':
      // No `maxLength` here, so the caller's limit stays in force beside the mask.
      return { mask: isMasked ? 'nnn-nnn' : maskTemplates.passportDivisionCode }
    default:
      return {}
  }
}

/**
 * Any kind other than `country` gets the document types, so a picker over another list needs its
 * own branch here.
 */
function Choice({ field, isLocked }: PersonalDataFieldProps) {
  const countries = useSelector(countriesOf)
  const docTypes = useSelector(selectData(dataIds.PERSON_DOC_TYPES))
  const picker = {
    name: anyField(field.name),
    pickerId: field.pickerId && PICKER_NAME[field.pickerId],
    labelText: field.label,
    pickText: field.prompt,
    readOnly: isLocked,
  }
  return field.kind === 'country' ? (
    <ProductPicker {...picker} items={countries} itemsMap={countryItemsMap} />
  ) : (
    <ProductPicker {...picker} items={docTypes} itemsMap={{ title: 'name' }} />
  )
}

/** One of the customer's personal data. It can be changed while its block is not locked. */
export function PersonalDataField(props: PersonalDataFieldProps) {
  const { form, field, initial, isLocked } = props
  const { kind, masking, maxLength = 255 } = field
  // False without a lookup if the field names no masking flag.
  const isMasked = useSelector(state => masking !== undefined && maskingFieldsSelector(state)[masking])
  // Looks at the country now in the form, not the one in the record, so the rules for the zip
  // change as soon as another country is picked. For other kinds it is false without a search, and
  // a change of country does not render them again through this selector.
  const isInRussia = useSelector(
    state =>
      kind === 'zip' && countriesOf(state).find(({ id }) => id === form.values(state).country)?.mnemoCode03 === 'RUS',
  )
  const common = {
    name: anyField(field.name),
    labelText: field.label,
    placeholderText: isLocked ? undefined : field.prompt,
    readOnly: isLocked,
    sensitiveData: isMasked,
  }
  // Comes before the checks of the kind, so a picker id decides whatever the kind is.
  if (field.pickerId) return <Choice {...props} />
  if (kind === 'date') return <LabeledField {...common} />
  if (kind === 'email') {
    // The e-mail check also receives the value from `initial`, so the validator can tell it from a
    // newly typed one.
    const validate = check({ handler: email, initialValue: initial[field.name] })
    return <OwnEmailField {...common} maxLength={maxLength} validate={validate} />
  }
  return (
    <InputField
      {...common}
      maxLength={maxLength}
      {...typingOf(field, isMasked, isInRussia)}
      validate={checkOf(field, initial)}
    />
  )
}
