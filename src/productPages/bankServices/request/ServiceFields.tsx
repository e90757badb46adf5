/*
 * Turns the bank's description of a service's fields into form controls. A field of the type
 * `label` becomes static text made from its name and default value; another one becomes an input
 * if it has a value to send and isn't marked as invisible. An input is named after the field's id,
 * by which its value is found again when the request is built. Its choices come from a dictionary
 * in the store, unless the field brings a list of its own.
 */
import { useMemo } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { LabelField } from '@/forms/frame/LabelField'
import { DynamicFieldControl } from '@/forms/requisites/DynamicFieldControl'
import type { Choice } from '@/forms/requisites/dictionaries'
import { anyField } from '@/forms/state/declareForm'
import type { ServiceField } from '../bankServiceSlice'
import { checkOf, isAsked } from './serviceFieldRules'

interface Dictionary {
  /**
   * The dictionaries hold different records, so the result stays unknown until the hook has
   * checked that it is an array.
   */
  readonly select: (state: RootState) => unknown
  /** The fields that make up the title of a choice. */
  readonly title: readonly string[]
  /** Entries without this field are not offered. */
  readonly needs?: string
}

/**
 * The key may be undefined, so that a field without a dictionary can be looked up too and simply
 * finds nothing.
 */
const dictionaries = new Map<string | undefined, Dictionary>([
  ['countries', { select: selectData(dataIds.COUNTRIES), title: ['code', 'nameShort'] }],
  ['serviceRegions', { select: selectData(dataIds.SERVICE_REGIONS), title: ['name'] }],
  ['personDocTypes', { select: selectData(dataIds.PERSON_DOC_TYPES), title: ['code', 'name'], needs: 'code' }],
  ['accounts/types', { select: selectData(dataIds.ACCOUNT_TYPES), title: ['fullName'] }],
  ['branches', { select: selectData(dataIds.BRANCHES), title: ['bic', 'name'] }],
])

/**
 * A missing or null property gives an empty string, which fails the `needs` filter; the number 0
 * gives "0" and passes it.
 */
const textIn = (entry: object, name: string) => String(Reflect.get(entry, name) ?? '')

function useDictionaryChoices({ dictionaryName, dictionaryField }: ServiceField): readonly Choice[] | undefined {
  // Hooks must run on each render, so a field without a known dictionary still goes through the
  // selector and the memo, and gets undefined at the end.
  const dictionary = dictionaries.get(dictionaryName)
  const entries = useSelector(state => dictionary?.select(state))
  return useMemo(() => {
    if (!dictionary || !dictionaryField || !Array.isArray(entries)) return undefined
    return entries
      .filter(entry => !dictionary.needs || textIn(entry, dictionary.needs))
      .map(entry => {
        const value = textIn(entry, dictionaryField)
        // A country with the code "A1" and the short name "Name" is titled "A1 - Name"; what is
        // sent is the property that `dictionaryField` names.
        return { id: value, value, title: dictionary.title.map(name => textIn(entry, name)).join(' - ') }
      })
  }, [dictionary, dictionaryField, entries])
}

function Asked({ field }: { readonly field: ServiceField }) {
  // The control reads the kind from `type`, while the bank calls it `reqType`. The copy is kept
  // until the field changes, so the control doesn't get a new object on each render.
  const described = useMemo(() => ({ ...field, type: field.reqType }), [field])
  const choices = useDictionaryChoices(field)
  return (
    <DynamicFieldControl
      field={described}
      name={anyField(field.id)}
      pickerId={field.id}
      items={field.valueList?.length ? undefined : choices}
      validate={checkOf(field)}
    />
  )
}

/** The fields that the bank has described for the service, in its order. */
export const ServiceFields = ({ fields = [] }: { readonly fields: readonly ServiceField[] | undefined }) =>
  fields.map(field =>
    field.reqType === 'label' ? (
      <LabelField
        key={field.id}
        labelHeading={<span>{field.name}</span>}
        labelText={<span>{field.defVal}</span>}
        tipText={Boolean(field.tipText) && <span>{field.tipText}</span>}
        required={field.mandatory}
        visible={field.visible}
      />
    ) : (
      isAsked(field) && field.visible !== false && <Asked key={field.id} field={field} />
    ),
  )
