/*
 * Shows the list of accruals with search, paging and a link to the tax service, and keeps the
 * detail window in step with the address. Opening the page starts a load, and new documents renew
 * the list quietly. Rows and address parameters both lead to `taxesActions`, which writes to the
 * taxes state that the page draws from. The search works on the loaded list alone and asks the
 * bank nothing.
 */
import { useEffect, useRef } from 'react'
import { givenAddress } from '@/core/address'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useNewDocuments } from '@/core/omni/newDocuments'
import { embeddableAddress } from '@/core/safeUrl'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { filterRegExps } from '@/core/utils/search/search'
import { useMountEffect } from '@/core/utils/useMountEffect'
import { SearchBar } from '@/forms/fields/SearchBar'
import { Text } from '@/i18n/localize'
import { modalActions } from '@/platform/modal/modalSlice'
import { getQueryParamFromLocation } from '@/platform/urlHelpers'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { PagedRows } from '@/ui/list/PagedRows'
import { InfoText } from '@/ui/loader/InfoText'
import { Page } from '@/ui/page/Page'
import { FetchStatusView } from '@/ui/status/FetchStatusView'
import { BillRow } from '../bills/BillRow'
import { taxesActions } from './taxesActions'
import { shortestFilter, type TaxRecord, taxesSlice } from './taxesSlice'
import { asShown } from './taxTexts'

/**
 * Applies when the bank's configuration gives no page size for taxes.
 */
const usualPageSize = 10

const useParameter = (name: string) => useSelector(({ routing }) => getQueryParamFromLocation(routing.location, name))
/**
 * Reads the store at the moment of the call and doesn't subscribe, so opening or closing a window
 * doesn't by itself run the effects below.
 */
const isWindowOpen = () => getState().modal.data?.product === 'TAX'

/** Opens the window of the accrual that the address names, and handles a request of the tax service once. */
function useTaxesAddress(isLoaded: boolean) {
  const item = useParameter('item')
  const requestId = useParameter('fnsRequestId')
  const taken = useRef<string>(null)
  useEffect(() => {
    // The page reads the list again when it opens, so `isLoaded` may still be about the former list.
    const { status, taxIdDetail } = getState().taxes
    // A tap on a row opens the window first and then puts the item into the address. Without this
    // check the effect would call `showDetail` again with `fpsAvailable` at its default of false,
    // and the button for the faster payment would vanish.
    const isShown = isWindowOpen() && taxIdDetail === item
    if (item && isLoaded && status === fetchStatuses.FETCHED && !isShown) taxesActions.showDetail(item)
    // Going back to the address without an item closes the window, but leaves windows of other
    // products open.
    if (!item && isWindowOpen()) modalActions.closeModal()
  }, [item, isLoaded])
  useEffect(() => {
    if (requestId && requestId !== taken.current) void taxesActions.saveNewItem(requestId)
    // Remembers the id so that a repeated run of the effect doesn't save it twice. Once
    // `saveNewItem` has taken the id out of the address, this is overwritten too, and a later link
    // with the same id is handled again.
    taken.current = requestId
  }, [requestId])
}

/**
 * The formatted copy is for display only; the actions get the record as it was loaded. A `docId`
 * marks the accrual as being paid, yet it can still be removed.
 */
function TaxRow({ tax }: { readonly tax: TaxRecord }) {
  const { description, amount, uip, accrualDate, docId } = asShown(tax)
  return (
    <BillRow
      title={description}
      sum={amount}
      status={<Text k={docId ? 'taxes/statusText/payCreated' : 'taxes/statusText/new'} />}
      isBeingPaid={Boolean(docId)}
      lines={[[uip], [accrualDate]]}
      onClick={() => void taxesActions.openTax(tax)}
      actions={
        <>
          {docId && <Text k="taxes/submit/payed" />}
          <StyledLink onClick={() => void taxesActions.removeTax(tax)}>
            <Text k="taxes/submit/remove" />
          </StyledLink>
        </>
      }
    />
  )
}

function filtered(taxes: readonly TaxRecord[], text: string) {
  // Text below three characters counts as no search: "12" leaves the whole list, "120" filters it.
  // `setSearchText` uses the same limit to decide when to return to the first page.
  const { search } = filterRegExps(text.length < shortestFilter ? '' : text)
  return taxes.filter(tax => {
    const { description, amount, uip, accrualDate } = asShown(tax)
    // The customer searches what they see, so the amount and the date match in their formatted
    // form. Without a search expression each row stays.
    return search?.test([description, amount, uip, accrualDate].join(' ')) ?? true
  })
}

/** The taxes that the customer has taken over from their account at the tax service. */
export function TaxesPage() {
  const { taxesList, status, searchText, pageOffset } = useSelector(state => state.taxes)
  // Without this configuration the page has no link to the tax service and shows ten rows at a
  // time.
  const { url, pageSize = usualPageSize } = useSelector(selectData(dataIds.CONFIGS)).taxesFromFNS ?? {}
  // Must stay above `useTaxesAddress`: `loadTaxes` sets the status to FETCHING before it first
  // waits, and the address effect relies on that to leave the former list alone.
  useMountEffect(() => void taxesActions.loadTaxes())
  useNewDocuments(() => void taxesActions.readAnew())
  useTaxesAddress(status === fetchStatuses.FETCHED)
  return (
    <Page>
      <HeaderBlock header={<Text k="taxes/page/header" />}>
        <FetchStatusView state={{ status }} onReload={() => void taxesActions.loadTaxes()}>
          <div className="ryx-bills">
            <SearchBar value={searchText} onChange={text => taxesSlice.setSearchText(text)} />
            <PagedRows
              rows={filtered(taxesList, searchText)}
              draw={page => (
                <ul className="ryx-rows--lined">
                  {page.map(tax => (
                    <TaxRow key={tax.id} tax={tax} />
                  ))}
                </ul>
              )}
              empty={
                <InfoText>
                  <Text k={taxesList.length > 0 ? 'charges/list/notFound' : 'taxes/page/empty'} />
                </InfoText>
              }
              pageSize={pageSize}
              value={pageOffset}
              onChange={taxesSlice.setPageOffset}
            />
          </div>
        </FetchStatusView>
        {url && (
          // An address without a host is the bank's, not a page of the client.
          <StyledLink to={givenAddress(embeddableAddress(url) ?? url)} onClick={taxesActions.noteLeaving}>
            <Text k="taxes/externalLinkText" />
          </StyledLink>
        )}
      </HeaderBlock>
    </Page>
  )
}
