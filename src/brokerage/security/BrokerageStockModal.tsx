/*
 * Shows one security from a brokerage account in a product window: a summary on top, a menu and a
 * page of details. The window looks for its product in selectHoldings, which derives the
 * securities from the accounts, so the accounts are the only data to be loaded. The header and the
 * details each receive the found holding and leave out or blank what the bank hasn't given.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { multiplyAmount } from '@/core/money'
import { useSelector } from '@/core/store/hooks'
import { newLines } from '@/core/utils/lines'
import { serverDate } from '@/i18n/dates/format'
import { Text } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { DetailsBlock } from '@/productPages/DetailsBlock'
import type { ProductMenu } from '@/productPages/menu/productMenu'
import type { ProductProps } from '@/productPages/productKinds'
import { ProductSummary } from '@/productPages/window/ProductSummary'
import { ProductWindow } from '@/productPages/window/ProductWindow'
import type { ProductWindowKind } from '@/productPages/window/windowKind'
import type { BrokerageStockRecord } from '@/products/productRecords'
import { InfoPad } from '@/ui/details/InfoPad'
import { ListComponent } from '@/ui/list/ListComponent'
import { changeOf, sumOf } from '../sums'
import { getInfo, selectHoldings } from './holdings'

type HoldingProps = ProductProps<BrokerageStockRecord>

function BrokerageStockHeader({ product }: HoldingProps) {
  const { stock, stockAmount, stockCount } = product
  // Tested against undefined, so that a price or count of 0 still yields a balance. If either is
  // missing, `isPriced` is false and spreading it adds no props, which leaves the summary without
  // a balance.
  const isPriced = stockAmount !== undefined && stockCount !== undefined
  return (
    <ProductSummary
      product={product}
      heading="accounts/accountInfo"
      rows={stock?.type?.name ? [['brokerageStock/type', stock.type.name]] : []}
      {...(isPriced && {
        balanceLabel: 'brokerage/priceTimePurchase',
        balance: multiplyAmount(stockAmount, stockCount, 2),
      })}
    />
  )
}

function BrokerageStockDetails({ product }: HoldingProps) {
  // The empty default lets the rows read the security's fields even when the holding comes without
  // one; those rows then get undefined.
  const { stock = {}, currencyIsoCode } = product
  // The bank sends the additional information as one string; getInfo splits it into name and value
  // pairs, one for each InfoPad in the list below.
  const additional = getInfo(stock.additionalInfo).map(({ name, value }) => ({ name, value: newLines(value) }))
  return (
    <>
      <DetailsBlock
        header="brokerageStock/detailedInfo"
        rows={[
          ['brokerageStock/nameIssuer', stock.issuer],
          ['brokerageStock/stockType', stock.type?.name],
          ['brokerageStock/number', product.stockCount?.toString()],
          ['brokerageStock/datePurchase', serverDate(product.buyDate)],
          ['brokerageStock/priceTimePurchase', sumOf(product.stockAmount, currencyIsoCode)],
          ['brokerageStock/presentValue', sumOf(stock.currentAmount, currencyIsoCode)],
          ['brokerageStock/changeValue', changeOf(product, currencyIsoCode)],
        ]}
      />
      <ListComponent
        items={{ data: additional }}
        itemComponent={InfoPad}
        textResource={{ header: <Text k="brokerageStock/addInformation" /> }}
        hideOnEmpty
        noStatusProcessor
      />
    </>
  )
}

/**
 * The details entry is hidden unless the customer's services include brokerage accounts. Its `ref`
 * must equal a key of `pages` in stockWindow, as "details" does.
 */
function useStockMenu(): ProductMenu {
  const { brokerageAccounts } = useSelector(selectData(dataIds.USER_SERVICES))
  return {
    links: [],
    items: [{ name: localizeText('brokerage/detailedInfo'), ref: 'details', hidden: !brokerageAccounts }],
  }
}

const stockWindow: ProductWindowKind<BrokerageStockRecord> = {
  data: [dataIds.BROKERAGEACCOUNTS],
  lists: [selectHoldings],
  menuHeader: 'brokerageStock/stockTransactions',
  Summary: BrokerageStockHeader,
  useMenu: useStockMenu,
  pages: { details: () => BrokerageStockDetails },
}

export const BrokerageStockModal = () => <ProductWindow kind={stockWindow} />
