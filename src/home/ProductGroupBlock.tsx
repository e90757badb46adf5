/*
 * Draws one group of products as a list with a header, a time stamp and links, and holds its place
 * while the list is awaited. The group object supplies the data and the pages; the store adds what
 * the tiles need, such as recent operations for brokerage accounts. Insurance differs from the
 * rest: it has its own wrapper and its own text for an empty list, both with the mail block.
 * Reloading forces a read of this group only.
 */
import type { ReactNode } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { lastOperationsSelectors } from '@/history/lastOperationsSelectors'
import { localize, Text, useTranslator } from '@/i18n/localize'
import { PlusIcon } from '@/icons/controls/PlusIcon'
import { canOpenPage } from '@/navigation/routeSelectors'
import { HeldPlace } from '@/products/banners/HeldPlace'
import { InsuranceMail } from '@/products/insurance/InsuranceMail'
import { ageOf, brokerageSelectors } from '@/products/productSelectors'
import { ProductTile } from '@/products/tiles/ProductTile'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { ListComponent } from '@/ui/list/ListComponent'
import { openProduct } from './openProduct'
import { isListAwaited, type ProductGroup } from './productGroups'
import './ProductGroupBlock.css'

/**
 * The plus link beside the header, or nothing if the customer can't use it.
 */
function NewProductLink({ to, text, kind, services }: NonNullable<ProductGroup['newProduct']>) {
  const translate = useTranslator()
  // Two conditions must hold. A kind, if given, has to be listed in showButtonProduct, which
  // counts as empty when it isn't configured; a link without a kind skips this. Then at least one
  // of the services must be on, so an empty list of services never shows the link.
  const isOffered = useSelector(state => {
    const { showButtonProduct = [] } = selectData(dataIds.CONFIGS)(state).tarvikbankConfig ?? {}
    const isOn = selectData(dataIds.USER_SERVICES)(state)
    return (!kind || showButtonProduct.includes(kind)) && services.some(service => isOn[service])
  })
  return (
    isOffered && (
      <StyledLink to={to}>
        <PlusIcon title={translate(text)} />
      </StyledLink>
    )
  )
}

/**
 * Takes the place of the usual list wrapper, so it has to supply the ul around the rows itself.
 */
const InsuranceList = ({ data }: { readonly data: ReactNode }) => (
  <>
    <ul>{data}</ul>
    <InsuranceMail />
  </>
)

/**
 * Made once outside the component, so useSelector gets the same function at each render.
 */
const mayBuyInsurance = canOpenPage('/insurance')

function NoInsurance() {
  const mayBuy = useSelector(mayBuyInsurance)
  return (
    <>
      <Text k="insurance/list/empty" />
      <br />
      {mayBuy && (
        <>
          <StyledLink to="/insurance">
            <Text k="insurance/listHeader" />
          </StyledLink>
          <br />
        </>
      )}
      <InsuranceMail />
    </>
  )
}

/** The products of one kind, with a note if the figures are not up to date. */
export function ProductGroupBlock({ group }: { readonly group: ProductGroup }) {
  const { id, header, page, list, isEmpty, newProduct } = group
  const mobile = useIsNarrow()
  // Both sets of operations are read for any group, since hooks can't be called conditionally, but
  // they reach the tiles only for brokerage accounts.
  const operations = useSelector(lastOperationsSelectors.lastNotDeclinedOperations)
  const brokerageOperations = useSelector(brokerageSelectors.lastNotDeclinedOperations)
  const { daysToProlongation } = useSelector(selectData(dataIds.CONFIGS)).insuranceProducts ?? {}
  // Drives both the time and the look of the header. An age that isn't awaited marks it as old on
  // any screen; an awaited one marks it on narrow screens only.
  const age = ageOf([list])
  // Falls back to the time of the fetch if the list has no modification time. This goes to the
  // list itself; the header's stamp uses the age, and on a wide screen then lastModified, but not
  // the fetch time.
  const lastRead = list.lastModified || list.fetchTime
  const isOfBroker = id === dataIds.BROKERAGEACCOUNTS
  const isInsurance = id === dataIds.INSURANCE_CONTRACT
  // The place is kept even for an empty group, with only its content left out. The id in the name
  // keeps the groups apart.
  return (
    <HeldPlace name={`group ${id}`} isWaiting={isListAwaited(list)} usualHeight="auto" isFilled>
      {!isEmpty && (
        <ListComponent
          items={{ ...list, lastModified: lastRead }}
          itemComponent={ProductTile}
          itemProps={{
            onClick: openProduct,
            daysToProlongation,
            ...(isOfBroker && { operations, brokerageOperations }),
          }}
          processorType="listItem"
          textResource={{
            header: localize(header),
            timeStamp: mobile ? age?.time : (age?.time ?? list.lastModified),
            empty: isInsurance ? <NoInsurance /> : undefined,
          }}
          {...(isInsurance && { customListWrapper: InsuranceList })}
          headerClassModifiers={['group', age && !age.isAwaited && 'old', mobile && age?.isAwaited && 'awaited']}
          link={
            <>
              {newProduct && (!mobile || newProduct.isOnPhones) && <NewProductLink {...newProduct} />}
              <StyledLink to={page} className="ryx-group__all">
                <Text k="history/all" />
              </StyledLink>
            </>
          }
          custom={mobile}
          onReload={() => void fetchData([{ id, forced: true }])}
        />
      )}
    </HeldPlace>
  )
}
