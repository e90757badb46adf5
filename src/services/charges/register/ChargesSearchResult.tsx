/*
 * Shows one search result as a filtered, paged list and opens the picked charge in a window.
 * ChargesSearchResult chooses the texts and leaves the status of the search to FoundCharges, with
 * ChargeList as its content. The list keeps the filter text, the offset and the picked charge in
 * its own state. A click first goes through freshCopyOf, which returns the charge at hand or reads
 * it again, and what it returns becomes the charge of the window.
 */
import { useState } from 'react'
import { tellFailure } from '@/confirmation/flow/failure'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { type Amount, isZero } from '@/core/money'
import { chargeKinds } from '@/core/serverValues'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { filterRegExps } from '@/core/utils/search/search'
import { type ChargeRecord, dueSumOf, hasDiscount } from '@/documents/charges/chargeRecords'
import type { SearchResult } from '@/documents/charges/chargeSearch'
import { uinChargesActions } from '@/documents/charges/uinCharges'
import { SearchBar } from '@/forms/fields/SearchBar'
import { serverDate } from '@/i18n/dates/format'
import { Text } from '@/i18n/localize'
import { inlineAmount } from '@/i18n/money/amounts'
import { currencyCodes } from '@/i18n/money/currencyList'
import { localizeText } from '@/i18n/translate'
import { ChargeWindow } from '@/payments/charges/ChargeDetailsModal'
import { whileLoading } from '@/platform/loader/whileLoading'
import { ListRow } from '@/ui/list/ListRow'
import { PagedRows } from '@/ui/list/PagedRows'
import { InfoText } from '@/ui/loader/InfoText'
import { DueSum } from '../../bills/DueSum'
import { FoundCharges } from '../ChargesFrame'
import type { OfRegister } from './RegisterFrame'
import '../../bills/bills.css'

const { PENALTY, TAXES } = chargeKinds

/**
 * The check code ends in a time of 25 characters, the length of an ISO time with seconds and an
 * offset such as +03:00. The lifetime is in seconds: with 600, a code stamped 12:00:00 is fresh
 * until 12:10:00. Without a code the parsed time is NaN, the comparison is false and the charge
 * counts as stale. Without a configured lifetime a code from the past is stale at once.
 */
function isFresh({ fpsCheckCode = '' }: ChargeRecord): boolean {
  const lifetime = selectData(dataIds.CONFIGS)(getState()).chargeConfig?.chargesTimeToLiveRerequest ?? 0
  return Date.parse(fpsCheckCode.slice(-25)) + lifetime * 1000 > Date.now()
}

/** Reads the charge again, since its sum and check code may have changed. Undefined if the register has it no more. */
async function freshCopyOf(charge: ChargeRecord): Promise<ChargeRecord | undefined> {
  if (isFresh(charge)) {
    uinChargesActions.prefer(charge)
    return charge
  }
  // A charge of a type other than TAXES is requested as PENALTY, so the request gets one of these
  // two kinds.
  const kind = charge.chargeType === TAXES ? TAXES : PENALTY
  // Only the first charge of the reply is used. An empty reply leaves it undefined, which leads to
  // the failure message below.
  const [found] = await whileLoading(uinChargesActions.fetchCharges(charge.supplierBillId, kind))
  if (!found) {
    // The action returns charges alone, so the reasons are read from the store after the wait.
    // This is searchRequisitesResult, not the searchRequisitesResultII that the search by number
    // fills.
    const { outputMessages: messages } = getState().charges.UIN.searchRequisitesResult
    void tellFailure({ messages }, { otherwise: localizeText('charges/search/result/error') })
  }
  return found
}

function ChargeListItem({ charge, onPick }: { readonly charge: ChargeRecord; readonly onPick: () => void }) {
  const { recipient, billFor, isPaid, totalAmount, remainingAmount, discountDate } = charge
  const shown = (sum: Amount | undefined) =>
    inlineAmount(sum, { currencyIso: currencyCodes.currISOCodeLegacy, softScale: true })
  const sum = shown(dueSumOf(charge))
  // For a paid charge or one without a discount this is false, which React doesn't draw. The
  // struck-out sum is the total, or the remaining amount if the total is zero: with a total of 0
  // and 500 remaining, 500 is struck out.
  const discount = !isPaid && hasDiscount(charge) && (
    <>
      <s>{shown(isZero(totalAmount) ? remainingAmount : totalAmount)}</s>
      <Text k="charges/list/discountExpired" args={[serverDate(discountDate)]} />
    </>
  )
  const text = (
    <>
      {billFor} {isPaid && <Text k="charges/list/paymentSent" />}
    </>
  )
  return (
    <ListRow
      className="ryx-charges__item"
      title={recipient}
      text={text}
      sum={isPaid ? sum : <DueSum>{sum}</DueSum>}
      sumText={discount}
      onClick={onPick}
    />
  )
}

/**
 * The filter looks through one string, so a text may match across neighbouring fields. Joining
 * turns an undefined part into empty text, not into the word "undefined".
 */
const searchTagsOf = ({ recipient, billFor, billNum, totalAmount }: ChargeRecord) =>
  [recipient, billFor, billNum, totalAmount].join(' ')

const Notice = ({ k }: { readonly k: 'charges/list/notFound' | 'charges/list/empty' }) => (
  <InfoText>
    <Text k={k} />
  </InfoText>
)

/** Not mounted while a search runs, so that each result starts unfiltered on its first page. */
function ChargeList({ charges }: { readonly charges: readonly ChargeRecord[] }) {
  const pageSize = useSelector(state => state.GISGMPConfigurations.data.recordsCount)
  const [searchText, setSearchText] = useState('')
  const [offset, setOffset] = useState(0)
  // The charge of the window, as freshCopyOf returned it. Undefined means no charge, both after
  // closing and when the register no longer has the picked one.
  const [shown, show] = useState<ChargeRecord>()
  // Stands below the hooks, because React needs them to run in the same order on each render. A
  // page size of zero or less can't be divided into pages.
  if (pageSize <= 0) return <Notice k="charges/list/empty" />

  const { search } = filterRegExps(searchText)
  // The window holds a copy that doesn't follow the list. If the list is read again and now has
  // this bill as paid, the mark is carried over to the open window. The bills are matched by
  // supplierBillId, since the copy may be a newly read record.
  const isPaid = charges.some(charge => charge.isPaid && charge.supplierBillId === shown?.supplierBillId)
  const draw = (page: readonly ChargeRecord[]) => (
    <ul className="ryx-rows--lined">
      {page.map(charge => (
        <ChargeListItem key={charge.id} charge={charge} onPick={() => void freshCopyOf(charge).then(show)} />
      ))}
    </ul>
  )
  return (
    <div className="ryx-bills">
      {charges.length > 1 && <SearchBar value={searchText} onChange={text => setSearchText(text)} />}
      <p className="ryx-charges__columns">
        <Text k="charges/list/columnHeader/left" />
        <Text k="charges/list/columnHeader/right" />
      </p>
      <PagedRows
        rows={search ? charges.filter(charge => search.test(searchTagsOf(charge))) : charges}
        empty={<Notice k="charges/list/notFound" />}
        draw={draw}
        pageSize={pageSize}
        searchText={searchText}
        value={offset}
        onChange={setOffset}
      />
      <ChargeWindow charge={shown && isPaid ? { ...shown, isPaid } : shown} onClose={() => show(undefined)} />
    </div>
  )
}

interface ChargesSearchResultProps extends OfRegister {
  readonly searchResult: SearchResult<ChargeRecord>
  /** The customer has searched by number. Otherwise the bank has searched by the saved requisites. */
  readonly searchByUser?: boolean
}

/**
 * The kind and the origin of the search together give the text keys: taxes searched by the
 * customer take "charges/taxes/list/header/search", fines found by the bank
 * "charges/list/header/autoSearch". The error text is the same for both kinds.
 */
export function ChargesSearchResult({ kind, searchResult, searchByUser = false }: ChargesSearchResultProps) {
  const texts = kind === 'fines' ? 'charges' : 'charges/taxes'
  const search = searchByUser ? 'search' : 'autoSearch'
  return (
    <FoundCharges
      title={`${texts}/list/header/${search}`}
      emptyText={`${texts}/search/result/empty/${search}`}
      errorText="charges/search/result/error"
      status={searchResult}
      count={searchResult.items.length}
    >
      <ChargeList charges={searchResult.items} />
    </FoundCharges>
  )
}
