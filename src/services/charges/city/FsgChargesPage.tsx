/*
 * Draws the page of the city charges: a search form whose fields depend on the chosen type, and
 * below it the bills found. Mounting the page fetches the search types together with the values of
 * earlier searches, and those values fill the form. Submitting starts a search whose status and
 * bills land in `charges.FSG`, from which the page is drawn again. The search text and the offset
 * of the list are kept there too, and new documents make the page read the bills anew.
 */
import { useMemo } from 'react'
import { addressOf } from '@/core/address'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useNewDocuments } from '@/core/omni/newDocuments'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import { useMountEffect } from '@/core/utils/useMountEffect'
import { inRoubles } from '@/documents/charges/chargeRecords'
import type { SearchStatus } from '@/documents/charges/chargeSearch'
import { InputField } from '@/forms/fields/InputField'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { BoundForm } from '@/forms/state/BoundForm'
import { anyField, declareForm } from '@/forms/state/declareForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { check } from '@/forms/validation/check'
import { required } from '@/forms/validation/validators'
import { Text } from '@/i18n/localize'
import { localizeServerKey, localizeText } from '@/i18n/translate'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { FetchStatusView } from '@/ui/status/FetchStatusView'
import { BillList } from '../../bills/BillList'
import { BillRow } from '../../bills/BillRow'
import { billStatus, ChargesPage, FoundCharges, usualPageSize } from '../ChargesFrame'
import {
  type FsgChargeRecord,
  type FsgSearchType,
  fetchFsgRequisites,
  readFsgChargesAnew,
  searchFsgCharges,
  setCityPlace,
} from './cityCharges'

const form = declareForm<Readonly<Record<string, string>>>('ChargesFSGSearchForm', { keeps: 'visit' })

/**
 * Ties each requisite id of the server to its text keys, length limit and whether it must be
 * filled in. A requisite that is missing from this table gets no field in the form, so a new one
 * has to be added here first.
 */
const fsgRequisiteFields = [
  { psId: 'City', word: 'city', maxLength: 70, isRequired: true },
  { psId: 'Street', word: 'street', maxLength: 70, isRequired: true },
  { psId: 'House', word: 'house', maxLength: 10, isRequired: true },
  { psId: 'Apartment', word: 'apartment', maxLength: 7, isRequired: false },
  { psId: 'BarCode', word: 'barcode', maxLength: 255, isRequired: true },
  { psId: 'CityCardPAN', word: 'cityCardPAN', maxLength: 25, isRequired: true },
  { psId: 'CityCardPIN', word: 'cityCardPIN', maxLength: 4, isRequired: false },
  { psId: 'CityCardOwner', word: 'cityCardOwner', maxLength: 70, isRequired: false },
  { psId: 'ExtCardPAN', word: 'externalCardPAN', maxLength: 25, isRequired: true },
  { psId: 'ExtCardNUM', word: 'externalCardNumber', maxLength: 200, isRequired: true },
] as const

const typesMap = { title: ({ name = '' }: FsgSearchType) => localizeServerKey(name) }
const isFilled = check({ handler: required })

/**
 * Restores the earlier search from the first type that has a filled requisite. Empty requisites
 * are left out: with a city and no apartment, only the city and the type's id are returned. If
 * nothing is filled, `searchType` is undefined and the customer has to choose.
 */
function lastSearchOf(types: readonly FsgSearchType[]) {
  const type = types.find(({ requisites }) => requisites?.some(({ value }) => value))
  const values = type?.requisites?.flatMap(({ psId, value }) => (value ? [[psId, value] as const] : [])) ?? []
  return { ...Object.fromEntries(values), searchType: type?.id }
}

function FsgChargesSearchBlock() {
  const types = useSelector(({ charges }) => charges.FSG.requisites)
  const isSearching = useSelector(({ charges }) => charges.FSG.chargesResult.fetching)
  // The form holds strings, so both ids are compared as strings; a numeric id would otherwise not
  // match its own choice.
  const type = useSelector(state => types.find(({ id }) => String(id) === String(form.values(state).searchType)))
  // The server's list sets the order of the fields, and the table above only supplies their
  // details.
  const fields = type?.requisites?.flatMap(({ psId }) => fsgRequisiteFields.filter(field => field.psId === psId))
  // The initial values are recomputed only when the types change. When they do, the form takes
  // them over but keeps the fields the customer has already edited. Submitting without a known
  // type does nothing.
  return (
    <BoundForm
      form={form}
      className="ryx-form ryx-charges__form"
      initialValues={useMemo(() => lastSearchOf(types), [types])}
      enableReinitialize
      keepDirtyOnReinitialize
      onSubmit={values => type && void searchFsgCharges(values, type)}
    >
      <ProductPicker
        name={anyField('searchType')}
        labelText="charges/fsg/search/type"
        emptyText="charges/fsg/search/type/empty"
        items={types}
        itemsMap={typesMap}
        required
      />
      {fields?.map(({ psId, word, maxLength, isRequired }) => (
        <InputField
          key={psId}
          name={anyField(psId)}
          type={psId === 'CityCardPIN' ? 'password' : 'text'}
          hasEye={false}
          labelText={`charges/fsg/search/${word}/label`}
          placeholderText={`charges/fsg/search/${word}/placeholder`}
          maxLength={maxLength}
          validate={isRequired ? isFilled : undefined}
          required={isRequired}
        />
      ))}
      <div className="ryx-charges__buttons">
        <SubmitButton isBusy={isSearching}>
          <Text k="charges/housing/search/searchButton" />
        </SubmitButton>
      </div>
    </BoundForm>
  )
}

/**
 * These are the raw values, so the amount is passed on without the currency formatting that the
 * row shows.
 */
function searchedIn({ id, docId, amount, chargeNumber, paymentServiceName, paymentServiceRecipient }: FsgChargeRecord) {
  return [id, docId, amount, chargeNumber, paymentServiceName, paymentServiceRecipient]
}

function row({ id, serviceId, ...charge }: FsgChargeRecord, searchWords: readonly string[]) {
  // A non-empty `docId` means that a payment document exists already. Such a bill is marked as
  // being paid and gets no link, which keeps it from being paid twice.
  const isBeingPaid = Boolean(charge.docId?.length)
  // A bill without a service id is listed too, but has no page to lead to and so stays without a
  // link.
  const canPay = serviceId && !isBeingPaid
  return (
    <BillRow
      key={id}
      title={charge.paymentServiceRecipient}
      sum={inRoubles(charge.amount)}
      {...billStatus(isBeingPaid)}
      lines={[
        [charge.chargeNumber, '№ '],
        [charge.paymentServiceName, `${localizeText('charges/fsg/search/result/provider')}\u00a0`],
      ]}
      searchWords={searchWords}
      to={canPay ? addressOf(`/service/${encodeURIComponent(serviceId)}`, { fsgChargeId: id }) : undefined}
    />
  )
}

/**
 * A request that hasn't begun counts as loading, because the first render comes before the fetch
 * on mount. Loading is tested ahead of the error, so a retry after a failure shows progress
 * instead of the old error.
 */
function statusOf({ initialized, fetching, error }: SearchStatus) {
  if (!initialized || fetching) return fetchStatuses.FETCHING
  return error ? fetchStatuses.FETCH_ERROR : fetchStatuses.FETCHED
}

/** The bills that the system «Город» holds for an address, a bar code or a card. */
export function FsgChargesPage() {
  const { charges, chargesResult, requisitesResult } = useSelector(state => state.charges.FSG)
  // A missing count and a count of 0 both fall back to the usual page size below, since `||` is
  // used there.
  const pageSize = useSelector(selectData(dataIds.CONFIGS)).fsg?.displayCount
  useMountEffect(() => void fetchFsgRequisites())
  useNewDocuments(() => void readFsgChargesAnew())
  // A new search text also sets the offset to 0, because the narrowed list may end before the page
  // that was open. Turning a page changes the offset alone and keeps the text.
  return (
    <ChargesPage title="charges/fsg/nav/header">
      <HeaderBlock>
        <FetchStatusView state={{ status: statusOf(requisitesResult) }} onReload={() => void fetchFsgRequisites()}>
          <FsgChargesSearchBlock />
        </FetchStatusView>
      </HeaderBlock>
      <FoundCharges
        title="charges/list/header"
        emptyText="charges/fsg/search/result/empty"
        errorText="charges/fsg/search/result/error"
        status={chargesResult}
        count={charges.length}
      >
        <BillList
          bills={charges}
          row={row}
          searchedIn={searchedIn}
          pageSize={pageSize || usualPageSize}
          place={chargesResult}
          onSearch={searchText => setCityPlace({ searchText, pageOffset: 0 })}
          onPage={pageOffset => setCityPlace({ pageOffset })}
        />
      </FoundCharges>
    </ChargesPage>
  )
}
