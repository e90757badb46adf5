/*
 * Lists the insurances offered by the bank's partners and leads to the partners' pages. The
 * selector supplies the active offers already sorted and cut to a page, and the item component
 * draws each one. Opening a partner's page is reported through logInterest, while reading the
 * description just shows an alert.
 */
import { givenAddress } from '@/core/address'
import { dataIds } from '@/core/data/dataIds'
import { isSafeAddress } from '@/core/safeUrl'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { localize, Text, useTranslator } from '@/i18n/localize'
import { InfoIcon } from '@/icons/actions/InfoIcon'
import { popupService } from '@/platform/dialogs/popupService'
import { insuranceHelpers } from '@/products/insurance/insuranceHelpers'
import { InsuranceTile } from '@/products/tiles/InsuranceContractTile'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { ServerLogo } from '@/ui/brand/ServerLogo'
import { RequireData } from '@/ui/data/RequireData'
import { type ItemProps, ListComponent } from '@/ui/list/ListComponent'
import { ListRow } from '@/ui/list/ListRow'
import { Page } from '@/ui/page/Page'
import { type InsuranceProductRecord, logInterest, selectOfferedProducts } from './insuranceProducts'
import './InsuranceProductsPage.css'

/**
 * The row gets its address and click handler together, and just when the landing page passes
 * isSafeAddress. Otherwise the offer is still shown, but leads nowhere and reports nothing.
 */
function InsuranceProductItem({ item }: ItemProps<InsuranceProductRecord>) {
  // The empty default gives isSafeAddress a string even when the offer has no landing page.
  const { id, imgUrl, companyName, name, shortDescription, description, landingPage = '' } = item
  const isNarrow = useIsNarrow()
  // Serves as the link's title and, on narrow screens, also as the title of the icon that replaces
  // the words.
  const tooltip = useTranslator()('insurance/description/fullText')
  const describe = () => popupService.showAlert({ title: localize('insurance/description/title'), text: description })
  return (
    <ListRow
      className="ryx-insurance-offer"
      picture={<ServerLogo address={insuranceHelpers.resolvePath(imgUrl)} common={InsuranceTile} />}
      title={
        <>
          <span className="ryx-row__text">{companyName}</span>
          {name}
        </>
      }
      text={shortDescription}
      {...(isSafeAddress(landingPage) && { to: givenAddress(landingPage), onClick: () => logInterest(id) })}
    >
      {description && (
        <StyledLink className="ryx-insurance-offer__more" title={tooltip} onClick={describe}>
          {isNarrow ? <InfoIcon title={tooltip} /> : <Text k="insurance/description/more" />}
        </StyledLink>
      )}
    </ListRow>
  )
}

/** The insurances that the bank's partners offer. */
export function InsuranceProductsPage() {
  // Sorted by the category's priority, then by the offer's own, lower first, with a missing one
  // counted as 0. The list ends at the configured page size, or at 25 if that is absent or 0.
  const data = useSelector(selectOfferedProducts)
  return (
    <RequireData types={[dataIds.INSURANCE]} processorType="account">
      <Page>
        <ListComponent
          items={{ data }}
          itemComponent={InsuranceProductItem}
          textResource={{ header: <Text k="insurance/listHeader" />, empty: <Text k="insurance/noOffers" /> }}
          noStatusProcessor
        />
      </Page>
    </RequireData>
  )
}
