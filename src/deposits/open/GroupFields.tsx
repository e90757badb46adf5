/*
 * Lets the customer choose a deposit in two steps, a main group and then a group under it, and
 * shows the description of the chosen group. Both choices are kept in the request form, while the
 * lists come from selectors over the loaded groups and offers. Picking a main group may open the
 * second picker at once, and changing the group resets the calculator.
 */
import { givenAddress } from '@/core/address'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { useFormValues } from '@/forms/state/formValues'
import { Text } from '@/i18n/localize'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { pickerActions } from '@/ui/picker/pickerSlice'
import { depositCalcForm } from '../calc/depositCalcSlice'
import type { DepositGroup } from '../offers/depositOffers'
import { depositRequestForm as form } from './depositRequestSlice'
import { groupsSelector, isUnder, mainGroupsSelector, mainGroupTexts } from './mainGroups'
import { groupSelector } from './opening'
import { choiceChecks } from './openingChecks'
import { dropForeignGroup } from './prepareOpening'

function GroupConditions({ group: { conditions = '', conditionsUrl } }: { readonly group: DepositGroup }) {
  // Repeated lines are dropped because the line itself serves as the React key, and equal keys
  // would clash. "A", an empty line, "A" and "B" become "A" and "B". Lines that differ in their
  // spaces count as different.
  const lines = [...new Set(conditions.split(/\r?\n/).filter(line => line.trim()))]
  if (lines.length === 0 && !conditionsUrl) return null
  return (
    <div className="ryx-deposit-request__conditions">
      {lines.length > 0 && (
        <ul>
          {lines.map(line => (
            <li key={line}>{line}</li>
          ))}
        </ul>
      )}
      <StyledLink to={givenAddress(conditionsUrl)}>
        <Text k="deposits/open/depositTerms" />
      </StyledLink>
    </div>
  )
}

/** The choice of the deposit: its main group, its group, and the description of the group. */
export function GroupFields() {
  const mainGroups = useSelector(mainGroupsSelector)
  const groups = useSelector(groupsSelector)
  const group = useSelector(groupSelector)
  const { depositMainGroup } = useFormValues(form, ['depositMainGroup'])
  // The stored value counts only while the list still has a main group with that id. Otherwise the
  // key is undefined, as if nothing had been chosen.
  const mainKey = mainGroups.find(({ id }) => id === depositMainGroup)?.id
  // Without a main group the key is the empty string, which each name contains, so the second
  // picker then lists the groups unfiltered.
  const under = (key = '') => groups.filter(one => isUnder(one, key))
  // A main group of a single group bears its name.
  const isNamedAbove = mainKey !== undefined && group?.name === mainKey && under(mainKey).length === 1

  // The confirmation is read from the store at the moment of the pick and not from the last
  // render, as a pick can follow directly on the emptying of the form.
  const onPickMainGroup = (key: string | number) => {
    dropForeignGroup()
    // A single main group is also picked automatically when the form is emptied after the signature.
    const { visible, operationInProgress } = getState().confirmation
    // A main group with two groups leads straight on to the second picker. With a single group
    // there is nothing to choose, so the picker stays closed.
    if (under(String(key)).length > 1 && !visible && !operationInProgress) {
      pickerActions.open(PICKER_NAME.DEPOSIT_REQUEST_GROUPS)
    }
  }
  // Both pickers use the check of `depositGroupId`. Props that are spread later win, which is how
  // the main group's picker loses its check when the chosen group has no main group. The common
  // props must therefore stay first.
  const pickerProps = {
    pickText: 'deposits/open/depositTypeSelect',
    headerText: 'deposits/open/depositTypeSelect',
    emptyText: 'deposits/typesEmpty',
    validate: choiceChecks.depositGroupId,
    hideClearLink: true,
    noDescription: true,
    required: true,
  } as const

  // The second picker waits for a main group, unless a group is already chosen or there are no
  // main groups. It is hidden and not unmounted when its name would repeat the one above. Its
  // `onPick` resets the calculator if another group replaces a chosen one, but not on the first
  // pick or when the same group is picked again.
  return (
    <>
      <ProductPicker
        {...pickerProps}
        name={form.fields.depositMainGroup}
        labelText="deposits/open/depositMainGroup"
        items={mainGroups}
        itemsMap={mainGroupTexts}
        onPick={onPickMainGroup}
        // A link may name a group that belongs to no main group.
        {...(group && !mainKey && { validate: undefined, mayStayEmpty: true })}
        visible={mainGroups.length > 0}
        hideAmount
      />
      {(mainKey || group || mainGroups.length === 0) && (
        <div hidden={isNamedAbove}>
          <ProductPicker
            {...pickerProps}
            name={form.fields.depositGroupId}
            pickerId={PICKER_NAME.DEPOSIT_REQUEST_GROUPS}
            labelText="deposits/open/depositType"
            items={under(mainKey)}
            itemsMap={{ title: 'name', description: 'conditionTitle' }}
            onPick={id => group && id !== group.id && depositCalcForm.reset()}
          />
        </div>
      )}
      {group && <GroupConditions group={group} />}
    </>
  )
}
