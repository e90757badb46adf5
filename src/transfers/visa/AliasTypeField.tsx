/*
 * Provides the Visa logo and the picker of an alias type, both shared by the transfer page and the
 * page that manages aliases. The picker offers the types from `selectAliasTypes`, and the props of
 * the caller are spread last, so they can replace the defaults given here.
 */
import { useSelector } from '@/core/store/hooks'
import type { VisaAliasType } from '@/documents/renderers/payments/visaTransfer'
import { ProductPicker, type ProductPickerProps } from '@/forms/pickers/ProductPicker'
import { check } from '@/forms/validation/check'
import { VisaIcon } from '@/icons/brands/VisaIcon'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { needed } from '../bankDetails'
import { selectAliasTypes } from './aliasTypes'

type Picker = ProductPickerProps<VisaAliasType>

const checkType = check(needed('visaDirectService/error/aliasType'))

export const VisaLogo = () => (
  <div>
    <VisaIcon width={64} title="Visa" />
  </div>
)

/** Hidden if there is only one type, which is chosen automatically. */
export function AliasTypeField(picker: Pick<Picker, 'name'> & Partial<Picker>) {
  // The picker hides only when this list has exactly one type; with none it stays visible. A
  // caller that replaces `items` doesn't change that, because `visible` still follows the length
  // of this list.
  const types = useSelector(selectAliasTypes)
  return (
    <ProductPicker
      pickerId={PICKER_NAME.VISA_DIRECT_ALIAS_TYPES}
      labelText="visaDirectService/aliasType"
      pickText="visaDirectService/aliasType/choose"
      emptyText="visaDirectService/aliasType/notAvailable"
      items={types}
      itemsMap={{ title: 'name' }}
      validate={checkType}
      visible={types.length !== 1}
      required
      {...picker}
    />
  )
}
