/*
 * Connects the search field to the store, and offers the search text in two forms for the lists.
 * Typing goes through search into the store, and the selectors bring it back to the field and to
 * the lists.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { SearchBar } from '@/forms/fields/SearchBar'
import { pointTypeNames } from '../points/bankPoints'
import { selectFilter } from '../points/shownPoints'
import { mapActions } from '../pointsSlice'

/**
 * The text as typed. The wide list view filters with it from the first letter.
 */
export const selectSearchValue = (state: RootState) => state.points.searchBlock.searchValue

/** The search text, once it has three letters. Fewer would match nearly everything. */
export const selectLongSearch = (state: RootState) =>
  selectSearchValue(state).length >= 3 ? selectSearchValue(state) : ''

function selectPlaceholder(state: RootState) {
  const [first, second] = selectFilter(state).pointTypes
  if (second === undefined) return undefined
  const type = selectData(dataIds.POINT_TYPES)(state).find(({ id }) => id === first)
  return type?.typeName === pointTypeNames.OFFICE ? 'map/offices' : 'map/atms'
}

/**
 * A balloon on the map belongs to the earlier search, so it is hidden before the text changes.
 */
function search(text: string) {
  mapActions.hideBalloon()
  mapActions.setSearchValue(text)
}

export function PointsSearchBar() {
  const value = useSelector(selectSearchValue)
  const placeholder = useSelector(selectPlaceholder)
  // While a type is chosen, the field gets a clear handler that drops the chosen types.
  const hasTypes = useSelector(state => selectFilter(state).pointTypes.length > 0)
  return (
    <SearchBar
      value={value}
      placeholderText={placeholder}
      onChange={search}
      onClear={hasTypes ? () => mapActions.setFilter({ pointTypes: [] }) : undefined}
    />
  )
}
