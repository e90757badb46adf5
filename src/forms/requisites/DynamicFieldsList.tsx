/*
 * Draws a list of described fields and, below each answer, whatever that answer brings up. A list
 * sorts its fields into rows, a row draws one answer or several entries, and `Dependents` compares
 * the stored answer with the descriptors and draws further lists and groups, so the nesting
 * follows the descriptors to any depth. Values live in the form; each level adds a section to the
 * path, which keeps the values of different levels apart.
 */
import { memo, useEffect } from 'react'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { mergeClasses } from '@/core/utils/classNames'
import { getIn, joinPath } from '@/core/utils/paths'
import { FormSection } from '../state/BoundForm'
import { anyField, type FieldName } from '../state/declareForm'
import { useFormPlace } from '../state/formPlace'
import { formActions } from '../state/formSlice'
import { useFieldList } from '../state/useFieldList'
import { DynamicFieldElement, type FieldListOptions, type MoneyOptions } from './DynamicFieldElement'
import {
  type DynamicFieldDescriptor,
  dependentsOf,
  inOrder,
  isRepeatable,
  kindOf,
  type RequisiteGroup,
} from './descriptors'
import { useDictionaries } from './dictionaries'
import { Entries } from './Entries'
import './requisites.css'

// Lists, groups and dependent fields use one another, so they are in one file.

interface RowProps extends FieldListOptions {
  readonly field: DynamicFieldDescriptor
  readonly name: FieldName
}

/** The fields that depend on the current answer. Only this reads the answer, so typing redraws no other field. */
function Dependents({ field, name, currencies, amountCurrency }: RowProps) {
  const { form, section } = useFormPlace()
  const stored = useSelector(state => getIn(form.read(state)?.values, joinPath(section, name)))
  // An untouched switch has undefined in the form, which becomes false here, so fields with
  // `valueForShow: false` appear at once. The text 'true' counts as true because the comparison
  // below is strict.
  const isSwitch = kindOf(field) === 'boolean' && !Array.isArray(stored)
  // A switch holds a boolean or its text. It is off until it is touched.
  const value = isSwitch ? stored === true || stored === 'true' : stored
  const isShownForValue = ({ valueForShow }: { readonly valueForShow?: unknown }) => valueForShow === value
  const isEntry = isRepeatable(field)
  // Only the money options go down to dependent fields. `maskChar` and both listeners stop here,
  // so a dependent field doesn't report its changes to the caller of the list.
  const money: MoneyOptions = { currencies, amountCurrency }

  const groups = field.dependencyReqGroups?.filter(isShownForValue) ?? []
  const requisites = field.dependencyReqs?.filter(isShownForValue).map(({ requisite }) => requisite)
  // A single answer and a list of answers are treated alike: with ['a', 'b'] a child shows if one
  // of its options is 'a' or 'b'. A child without `showOptions` stays hidden.
  const children = field.childs?.filter(({ showOptions }) =>
    showOptions?.some(one => [value].flat().includes(one.value)),
  )
  // For entry NAME[1] the section is depReq.NAME[1], so each entry has its own dependent values.
  // `Entries` removes the same index from both lists, which keeps them in step.
  return (
    <FormSection name={dependentsOf(name)}>
      {(isEntry ? groups : inOrder(groups)).map(
        ({ reqGroup }) => reqGroup?.requisites && <DynamicFieldGroup key={reqGroup.id} group={reqGroup} {...money} />,
      )}
      <DynamicFieldsList fields={requisites} {...money} />
      {!isEntry && <DynamicFieldsList fields={children} {...money} />}
    </FormSection>
  )
}

function Answer(props: RowProps & { readonly index?: number }) {
  // Without dependents there is nothing to compare, so `Dependents` and its subscription to the
  // answer are left out.
  const { dependencyReqs, dependencyReqGroups, childs } = props.field
  return (
    <>
      <DynamicFieldElement {...props} />
      {[dependencyReqs, dependencyReqGroups, childs].some(list => list?.length) && <Dependents {...props} />}
    </>
  )
}

function DynamicFieldRepeat(props: RowProps) {
  const { field, name } = props
  const { form, section } = useFormPlace()
  const needsEntry = useFieldList(name).names.length === 0 && field.mandatory
  useEffect(() => {
    const path = joinPath(section, name)
    // Read again: the form gets its initial values after its first drawing.
    const entries = getIn(form.read(getState())?.values, path)
    if (!needsEntry || (Array.isArray(entries) && entries.length > 0)) return
    // One empty entry gives a mandatory field an input to fill in. The check above keeps this from
    // overwriting entries that are already in the form.
    formActions.change({ form: form.name, field: path, value: [undefined] })
  }, [needsEntry, form, section, name])
  return (
    <Entries name={name} of={field} className="ryx-dynamic-field">
      {(entry, index) => <Answer {...props} name={entry} index={index} />}
    </Entries>
  )
}

/**
 * `memo` compares the props one by one, so a row is skipped only if the listeners and the
 * descriptor are the same objects as before. A listener created anew on each drawing would redraw
 * all rows.
 */
const DynamicFieldRow = memo((props: RowProps) =>
  isRepeatable(props.field) ? <DynamicFieldRepeat {...props} /> : <Answer {...props} />,
)

interface DynamicFieldsListProps extends FieldListOptions {
  readonly fields: readonly DynamicFieldDescriptor[] | null | undefined
  readonly className?: string
  /** Names the values by `fieldName` instead of the id. */
  readonly useFieldName?: boolean
}

/** Fields that the bank has described, in the `BoundForm` and the section around them. */
export function DynamicFieldsList({ fields, className, useFieldName = false, ...options }: DynamicFieldsListProps) {
  // Has to come before the early return: React needs the same hooks in the same order on every
  // drawing, also when the list becomes empty.
  useDictionaries(fields ?? [])
  if (!fields?.length) return null
  return (
    <div className={mergeClasses('ryx-form', className)}>
      {inOrder(fields).map(field => (
        <DynamicFieldRow
          {...options}
          key={field.id}
          field={field}
          name={anyField((useFieldName && field.fieldName) || String(field.id))}
        />
      ))}
    </div>
  )
}

interface DynamicFieldGroupProps extends MoneyOptions, Pick<FieldListOptions, 'onBlurField'> {
  readonly group: RequisiteGroup
  /** Has no effect on a group that repeats. */
  readonly hideTitle?: boolean
}

export function DynamicFieldGroup({ group, hideTitle = false, ...options }: DynamicFieldGroupProps) {
  const block = (name: string, hasTitle: boolean) => (
    <FormSection name={name}>
      {hasTitle && group.name && (
        <h3 className="ryx-block-header-with-border ryx-block-header-with-border--mobile-show">{group.name}</h3>
      )}
      <DynamicFieldsList {...options} fields={group.requisites} />
    </FormSection>
  )
  const name = anyField(String(group.id))
  // With `allowSetCount` 3 the group may have sections ID[0] to ID[2], each a full block with its
  // own title; with 1 or none, its fields sit directly under ID.
  if (!isRepeatable(group)) return block(name, !hideTitle)
  return (
    <Entries name={name} of={group} className="ryx-dynamic-field__wrap">
      {entry => block(entry, true)}
    </Entries>
  )
}
