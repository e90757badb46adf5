import { useMemo } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { getIn, joinPath } from '@/core/utils/paths'
import { type CurrencyRecord, getCurrencyScale } from '@/i18n/money/currencyList'
import { popupService } from '@/platform/dialogs/popupService'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import type { FieldName } from '../state/declareForm'
import { FormPlaceContext, useFormPlace } from '../state/formPlace'
import { DynamicFieldControl } from './DynamicFieldControl'
import { type DynamicFieldDescriptor, kindOf } from './descriptors'
import { useChoices } from './dictionaries'
import { checkOf } from './rules'
import { useOffices } from './useOffices'

declare module '@/core/data/configs' {
  interface TarvikbankConfig {
    /** The consent to ask a credit bureau. */
    readonly consentBki?: string
  }
}

type Listener = (field: DynamicFieldDescriptor, value: unknown) => void

/** Options for amounts; they are passed on to dependent fields and groups. */
export interface MoneyOptions {
  /** The bank's own list when absent. */
  readonly currencies?: readonly CurrencyRecord[] | undefined
  /** The currency of the request. */
  readonly amountCurrency?: string | undefined
}

export interface FieldListOptions extends MoneyOptions {
  /** Fills the free places of masks. */
  readonly maskChar?: string | undefined
  /** Called for every change, after the form's value has changed; not for dependent fields. */
  readonly onChangeField?: Listener | undefined
  /** Called when an answer is complete: the field was left, or a choice, a date or a switch has changed. */
  readonly onBlurField?: Listener | undefined
}

interface DynamicFieldElementProps extends FieldListOptions {
  readonly field: DynamicFieldDescriptor
  readonly name: FieldName
  /** The index of the entry, if the field repeats. */
  readonly index?: number
}

function showConsent() {
  const text = selectData(dataIds.CONFIGS)(getState()).tarvikbankConfig?.consentBki
  void popupService.showAlert({ title: 'popup/message', text })
}

/** One described field, or one entry of it, with its rules, its choices and its listeners. */
export function DynamicFieldElement({
  field,
  name,
  index,
  onChangeField,
  onBlurField,
  ...options
}: DynamicFieldElementProps) {
  const { form, section } = useFormPlace()
  const path = joinPath(section, name)
  const kind = kindOf(field)
  const isConsent = field.extId === 'consentBki'
  const offices = useOffices(field, path)
  const items = useChoices(field) ?? offices
  const currencies = useSelector(state =>
    kind === 'money' ? (options.currencies ?? selectData(dataIds.CURRENCIES)(state)) : undefined,
  )

  const place = useMemo(() => {
    const onChange = (value: unknown) => {
      if (isConsent && value === true) showConsent()
      onChangeField?.(field, value)
      if (kind === 'date' || (kind === 'boolean' && !isConsent)) onBlurField?.(field, value)
    }
    const onBlur = () => kind !== 'date' && onBlurField?.(field, getIn(form.read(getState())?.values, path))
    return { form, section, listener: { onChange, onBlur } }
  }, [form, section, path, field, kind, isConsent, onChangeField, onBlurField])

  const onPick = (id: string | number) =>
    onBlurField?.(field, kind === 'combo' ? id : (items?.find(item => item.id === id)?.value ?? id))

  return (
    <FormPlaceContext value={place}>
      <DynamicFieldControl
        {...options}
        field={field}
        name={name}
        items={items}
        currencies={currencies}
        onPick={onPick}
        validate={checkOf(field, getCurrencyScale(undefined, currencies), options.maskChar)}
        pickerId={[PICKER_NAME.DYNAMIC_FIELD, section, `${field.id}${index ?? ''}`].filter(Boolean).join('_')}
        tipText={
          isConsent && field.comment ? <StyledLink onClick={showConsent}>{field.comment}</StyledLink> : undefined
        }
      />
    </FormPlaceContext>
  )
}
