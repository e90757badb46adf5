/*
 * Shows the page for housing bills: a form with any number of houses, the bills found for them and
 * a sheet for the automatic search. Nothing but a loader appears until the saved requisites are
 * read, because their presence decides whether the bills or the form come first. The form works on
 * the houses in the store, and only those that pass `isCorrect` are searched for or saved.
 */
import { type MouseEvent, useMemo, useRef, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { idSequence } from '@/core/utils/idSequence'
import { useMountEffect } from '@/core/utils/useMountEffect'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { localize, Text } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { Button } from '@/ui/button/Button'
import { RequireData } from '@/ui/data/RequireData'
import { Loader } from '@/ui/loader/Loader'
import { scrollHelper } from '@/ui/scroll/scrollHelper'
import { ChargesPage } from '../ChargesFrame'
import { AutoSearchSheet } from '../requisites/AutoSearchSheet'
import { chargeSearchActions } from '../requisites/chargeSearchActions'
import { RequisitesButtons, RequisitesFailure } from '../requisites/RequisitesButtons'
import type { SearchRequisites } from '../requisites/searchKinds'
import { formValuesOf, HouseFields } from './HouseFields'
import { HousingChargesResult } from './HousingChargesResult'
import { housingActions, selectOfferedTypes } from './housingSlice'
import { type House, isCorrect, typeOf } from './searchTypes'

const form = declareForm('ChargesHousingSearchForm')
const header = 'charges/housing/nav/header'
/**
 * One shared array, so the selector returns the same reference while there are no houses and the
 * form's values aren't rebuilt.
 */
const noHouses: readonly House[] = []
/**
 * The keys are also part of the text keys in `withCorrectHouses`, so a new request needs its own
 * `impossible` texts.
 */
const requests = { search: chargeSearchActions.fetchCharges, save: chargeSearchActions.saveRequisites }

/**
 * Lists the identifiers of the houses, without period and premises. The type is sought among all
 * known types, so a house still has its rows when its type is no longer offered. A house without a
 * known type gives none.
 */
const rowsOf = ({ apartments = [] }: SearchRequisites) =>
  apartments.flatMap(
    house =>
      typeOf(house)?.fields.map(name => ({
        name: localize(`charges/housing/search/${name}`),
        value: house.searchValue[name],
      })) ?? [],
  )

function HousingChargesSearchForm({ onSearch }: { readonly onSearch: () => void }) {
  const houses = useSelector(({ charges }) => charges.IP.housing.tempSearchRequisites?.apartments ?? noHouses)
  const isSearching = useSelector(({ charges }) => charges.IP.housing.searchRequisitesResult.fetching)
  const offered = useSelector(selectOfferedTypes)
  // Kept until the houses change. Otherwise each render would hand the form a new object of
  // initial values to reinitialize from.
  const values = useMemo(() => formValuesOf(houses), [houses])
  // Judged by the houses in the store and the offered types, not by the errors the form shows.
  const correct = houses.filter(house => isCorrect(house, offered))

  // With no correct house it only shows an alert. With two correct out of three it asks first, and
  // after a yes it sends those two. With all correct it sends them without a question.
  async function withCorrectHouses(request: keyof typeof requests) {
    const title = localize(header)
    const impossible = `charges/housing/${request}/impossible` as const
    if (correct.length === 0) return void popupService.showAlert({ title, text: localize(impossible) })
    const isPart = correct.length < houses.length
    const question = { title, text: localize(`${impossible}/partly`), confirm: localize('common/continue') }
    if (isPart && !(await popupService.askYesOrNo(question))) return
    void requests[request]('housing', { apartments: correct })
    // The request isn't awaited, so the page scrolls to the bills as soon as the search has been
    // started. Saving leaves the page where it is.
    if (request === 'search') onSearch()
  }
  // Searches for the valid houses only. The form itself isn't sent while one house is wrong.
  const search = (event: MouseEvent) => {
    // The button has the type `submit`, so without this the click would also submit the form and
    // bring its own validation into play.
    event.preventDefault()
    void withCorrectHouses('search')
  }

  return (
    <BoundForm
      form={form}
      className="ryx-form ryx-charges__form"
      initialValues={values}
      enableReinitialize
      keepDirtyOnReinitialize
    >
      {houses.map((house, place) => (
        <HouseFields key={house.searchId} house={house} isFirst={place === 0} />
      ))}
      <StyledLink onClick={() => housingActions.addRequisite(idSequence.next())}>
        <Text k="charges/housing/search/addHouseButton" />
      </StyledLink>
      <RequisitesButtons kind="housing" onSave={correct.length > 0 ? () => void withCorrectHouses('save') : undefined}>
        <Button type="submit" classDisabled={correct.length === 0} isBusy={isSearching} onClick={search}>
          <Text k="charges/housing/search/searchButton" />
        </Button>
      </RequisitesButtons>
    </BoundForm>
  )
}

function SearchAndBills() {
  // With saved requisites the bills are there already, and nothing has to be typed. The order stays when the customer
  // saves or deletes them: the form would leave the screen.
  const [hadRequisites] = useState(() => getState().charges.IP.housing.requisites !== undefined)
  // Wraps the bills in either order of the blocks, so the scroll has a target whether they stand
  // above or below the form.
  const found = useRef<HTMLDivElement>(null)
  // The bills may lie above the screen, and the page gets shorter without them.
  const showBills = () =>
    scrollHelper.scrollToElement(found.current, getState().app.mobile, { mobileDelay: 1, desktopDelay: 1 })
  const search = (
    <HeaderBlock key="search">
      <HousingChargesSearchForm onSearch={showBills} />
    </HeaderBlock>
  )
  const bills = (
    <div key="bills" ref={found} className="ryx-charges__found">
      <HousingChargesResult />
    </div>
  )
  // The blocks are returned as an array, so both need their keys.
  return hadRequisites ? [bills, search] : [search, bills]
}

function HousingSearch() {
  const { initialized, fetching } = useSelector(({ charges }) => charges.IP.housing.requisitesResult)
  useMountEffect(() => void chargeSearchActions.fetchInitialCharges('housing'))
  // `SearchAndBills` reads the saved requisites once, when it mounts. Mounted before they arrive,
  // it would take the customer for one without any and keep the form on top.
  if (!initialized || fetching) return <Loader />
  return (
    <>
      <RequisitesFailure kind="housing" />
      <SearchAndBills />
      <AutoSearchSheet kind="housing" rowsOf={rowsOf} />
    </>
  )
}

export const HousingChargesPage = () => (
  <ChargesPage title={header}>
    {/* Without the budget's accounts a bill of the budget would open as a payment to a company. */}
    <RequireData types={[dataIds.CONFIGS, dataIds.BUDGET_INDICATORS]}>
      <HousingSearch />
    </RequireData>
  </ChargesPage>
)
