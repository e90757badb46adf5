/*
 * Draws the fields of one house in the housing search form and turns a list of houses into the
 * form's initial values. Each change goes to the house in the store at once, and that house then
 * decides which fields are drawn: first the type, then its identifiers, then the numbers of the
 * picked premises. Several houses share one form, so a field's name is joined with `searchId`,
 * both here and in the initial values, and the two must stay alike.
 */
import { useSelector } from '@/core/store/hooks'
import { RadioGroup } from '@/forms/choices/RadioGroup'
import { DateTextField } from '@/forms/dates/DateTextField'
import { InputField } from '@/forms/fields/InputField'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { anyField } from '@/forms/state/declareForm'
import { isSMEV3Selector } from '@/forms/validation/chargeFormat'
import { check } from '@/forms/validation/check'
import { monthPeriod } from '@/forms/validation/validators'
import { localize, Text } from '@/i18n/localize'
import { maskTemplates } from '@/i18n/masks/templates'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { housingActions, selectOfferedTypes } from './housingSlice'
import {
  type House,
  type HouseValues,
  hasPeriod,
  hasPremises,
  identifiers,
  maskOf,
  premisesKinds,
  typeOf,
} from './searchTypes'

const texts = 'charges/housing/search'
const typesMap = { titleLocResKey: 'titleKey' }
const checkPeriod = check({ handler: monthPeriod, message: `${texts}/period/invalid` })
const premisesItems = premisesKinds.map(({ code, word }) => ({ code, label: <Text k={`${texts}/type${word}`} /> }))

/** The houses as values of the form. The name of a field ends with the id of its house. */
export const formValuesOf = (houses: readonly House[]) =>
  Object.fromEntries(
    houses.flatMap(({ searchId, searchType, searchValue }) =>
      Object.entries({ searchType, ...searchValue }).map(([name, value]) => [name + searchId, value]),
    ),
  )

export function HouseFields({ house, isFirst }: { readonly house: House; readonly isFirst: boolean }) {
  const { searchId } = house
  const offered = useSelector(selectOfferedTypes)
  const isSmev3 = useSelector(isSMEV3Selector)
  // Looks only among the offered types. A house whose type isn't offered shows just the picker,
  // without identifiers, period or premises.
  const type = typeOf(house, offered)
  const premises = premisesKinds.find(({ code }) => code === house.searchValue.residential)
  // Clearing the type in the picker calls this too, so it works on the first house as well, which
  // has no link for removal.
  const remove = () => housingActions.removeRequisite(searchId)
  // Passes on only the changed values. The reducer merges them into the others, so numbers typed
  // for another kind of premises stay in the store.
  const change = (searchValue: HouseValues) => housingActions.changeSearchValue({ searchId, searchValue })
  // The props shared by the text fields. For the house `7`, `field('period')` has the name
  // `period7` and reports `{ period: value }`. The kind of premises is left out because the radio
  // group reports it through `onPick`.
  const field = (name: Exclude<keyof HouseValues, 'residential'>) =>
    ({
      name: anyField(name + searchId),
      labelText: `${texts}/${name}`,
      onChangeValue: (value: string) => change({ [name]: value }),
    }) as const

  return (
    <div className="ryx-form ryx-charges__house">
      {!isFirst && (
        <StyledLink onClick={remove}>
          <Text k={`${texts}/removeHouseButton`} />
        </StyledLink>
      )}
      <ProductPicker
        name={anyField(`searchType${searchId}`)}
        labelText={`${texts}/type`}
        emptyText={`${texts}/type/empty`}
        items={offered}
        itemsMap={typesMap}
        onPick={id => housingActions.changeSearchType({ searchId, searchType: String(id) })}
        onClear={remove}
        required
      />
      {type && hasPeriod(type) && (
        <DateTextField
          {...field('period')}
          placeholderText={`${texts}/period/placeholder`}
          mask={maskTemplates.monthPeriod}
          // The mask adds a dash after the first month, but a single month is a valid period.
          normalizer={text => text.replace(/-$/, '')}
          validate={checkPeriod}
          datePickerType="period"
          datePickerSelectType="month"
          digitsOnly
        />
      )}
      {type?.fields.map(name => {
        // The same identifier can have another mask in SMEV3, so the mask is worked out on each
        // render.
        const mask = maskOf(name, isSmev3)
        // Shows the expected format in the error text: each `9` of the mask becomes `0` and
        // letters become capitals, so a mask `a99` would read `A00`.
        const format = mask.replaceAll('9', '0').toUpperCase()
        return (
          <InputField
            key={name}
            {...field(name)}
            placeholderText={`${texts}/${name}/placeholder`}
            tipText={name === 'houseId' ? localize.xml(`${texts}/houseId/tip`) : undefined}
            mask={mask}
            autoCapitalize="characters"
            validate={check({ handler: identifiers[name].rule, message: [`${texts}/${name}/invalid`, format] })}
            required
          />
        )
      })}
      {type && hasPremises(type, isSmev3) && (
        <>
          <RadioGroup
            name={anyField(`residential${searchId}`)}
            labelText={`${texts}/residentialType`}
            items={premisesItems}
            onPick={residential => change({ residential })}
          />
          {premises?.numbers.map(name => (
            <InputField key={name} {...field(name)} />
          ))}
        </>
      )}
    </div>
  )
}
