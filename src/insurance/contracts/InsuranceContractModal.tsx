/*
 * Describes the window of one insurance policy to the shared ProductWindow, which draws it. The
 * contractWindow object names the data and the list that the policy comes from, and supplies the
 * summary, the menu and the details page. The details can lead on to the credit that the policy
 * belongs to.
 */
import { addressOf } from '@/core/address'
import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { useSelector } from '@/core/store/hooks'
import { serverDate } from '@/i18n/dates/format'
import { localizeText } from '@/i18n/translate'
import { DocumentIcon } from '@/icons/documents/DocumentIcon'
import { InsuranceIcon } from '@/icons/payments/InsuranceIcon'
import { canOpenPage } from '@/navigation/routeSelectors'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
import { DetailsBlock } from '@/productPages/DetailsBlock'
import type { ProductProps } from '@/productPages/productKinds'
import { ProductSummary } from '@/productPages/window/ProductSummary'
import { ProductWindow } from '@/productPages/window/ProductWindow'
import type { ProductWindowKind } from '@/productPages/window/windowKind'
import { getProductTitle } from '@/products/helpers/productTexts'
import type { InsuranceContractRecord } from '@/products/productRecords'
import { insuranceContractsSelector } from '@/products/productSelectors'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { MoneySum } from '@/ui/money/MoneySum'

type ContractProps = ProductProps<InsuranceContractRecord>

/**
 * Shows the number as a link if the policy carries the credit's id and the customer may open the
 * credits page. Otherwise the number stays plain text.
 */
function CreditNumber({ product: { creditId, creditNumber } }: ContractProps) {
  const canOpen = useSelector(canOpenPage('/credits'))
  if (!creditId || !canOpen) return creditNumber
  const open = () => {
    // The window is closed before the move, so that it does not stay open over the credits page.
    modalActions.closeModal()
    navigation.move(addressOf('/credits', { item: creditId }))
  }
  return <StyledLink onClick={open}>{creditNumber}</StyledLink>
}

function InsuranceContractDetails({ product }: ContractProps) {
  // The cover is compared with undefined because 0 is a real limit and must still be shown. The
  // credit number is tested for truth instead, so an empty one draws no CreditNumber.
  const { coverLimit, coverCurrencyIsoCode } = product
  return (
    <DetailsBlock
      header="insuranceContract/detailedInfo"
      printPath={path`insurance/contracts/${product.id}`}
      rows={[
        ['insuranceContract/insuranceProduct', getProductTitle(product)],
        ['insuranceContract/insuranceCompany', product.companyName],
        ['insuranceContract/insuranceNumber', product.number],
        ['insuranceContract/contractRegistrationDate', serverDate(product.contractRegistrationDate)],
        ['insuranceContract/contractEndDate', serverDate(product.contractEndDate)],
        ['insuranceContract/creditNumber', product.creditNumber && <CreditNumber product={product} />],
        [
          'insuranceContract/coverLimit',
          coverLimit !== undefined && <MoneySum amount={coverLimit} currencyIso={coverCurrencyIsoCode} withCoins />,
        ],
      ]}
    />
  )
}

/**
 * The rows are empty because the policy's particulars are listed on the details page.
 */
const InsuranceContractHeader = ({ product }: ContractProps) => (
  <ProductSummary product={product} heading="insuranceContract/insuranceProduct" rows={[]} />
)

/**
 * Defined once at module level, so ProductWindow gets the same object and the same component types
 * on each render. Components created during a render would be mounted anew each time.
 */
const contractWindow: ProductWindowKind<InsuranceContractRecord> = {
  data: [dataIds.INSURANCE_CONTRACT],
  lists: [insuranceContractsSelector],
  menuHeader: 'insurance/insurance',
  Summary: InsuranceContractHeader,
  // The names are looked up when this function runs, not when the module loads, since the texts
  // may not be loaded by then. The first address must match the one that the list page uses,
  // including its Cyrillic "С".
  useMenu: () => ({
    links: [],
    items: [
      { name: localizeText('insurance/contractListHeader'), icon: DocumentIcon, to: '/insuranceСontracts' },
      { name: localizeText('insurance/listHeader'), icon: InsuranceIcon, to: '/insurance' },
    ],
  }),
  pages: { details: () => InsuranceContractDetails },
}

export const InsuranceContractModal = () => <ProductWindow kind={contractWindow} />
