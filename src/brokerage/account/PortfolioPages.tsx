/*
 * Draws three pages of an account's window: the cash part, the value of the securities and the
 * list of holdings. The first two turn the account record into rows for `DetailsBlock`. The list
 * leads on to a single security through `openSecurity`, which first leaves an address behind so
 * that going back finds the list again.
 */
import { addressOf, givenAddress } from '@/core/address'
import { path } from '@/core/api/path'
import { isZero } from '@/core/money'
import { getState } from '@/core/store/store'
import { trimString } from '@/core/utils/texts'
import { date, serverDate } from '@/i18n/dates/format'
import { Text } from '@/i18n/localize'
import { navigation } from '@/platform/navigation'
import { formatUrlWithQuery, getQueryParamFromLocation } from '@/platform/urlHelpers'
import { DetailsBlock } from '@/productPages/DetailsBlock'
import type { Fact } from '@/productPages/FactRows'
import type { ProductProps } from '@/productPages/productKinds'
import { getStatus } from '@/products/helpers/productStatus'
import { getProductNumber, getProductTitle } from '@/products/helpers/productTexts'
import { isWindowAddressed } from '@/products/openProductWindow'
import type { AccountStockRecord, BrokerageAccountRecord } from '@/products/productRecords'
import { type ItemProps, ListComponent } from '@/ui/list/ListComponent'
import { RowContent } from '@/ui/list/ListRow'
import { Figures } from '../Figures'
import { changeOf, sumOf } from '../sums'

type AccountProps = ProductProps<BrokerageAccountRecord>

/**
 * The type appears under its short name, but only if the record also has a full name. Optional
 * fields are passed on as they are, so a row's value may be undefined.
 */
const cashPortfolioRows = (account: BrokerageAccountRecord): readonly Fact[] => [
  ['brokerage/dateMonetaryPart', date(account.lastUpdateDate)],
  ['brokerage/accountName', getProductTitle(account)],
  ['brokerage/type', account.brokerageAccountType?.fullName && account.brokerageAccountType.shortName],
  ['accounts/status', getStatus(account)],
  ['brokerage/accountNumber', getProductNumber(account)],
  ['brokerage/balance', sumOf(account.currentRest, account.currencyIsoCode)],
  ['accounts/createDate', serverDate(account.createDate)],
  ['accounts/closeDate', serverDate(account.closeDate)],
]

function securitiesPortfolioRows(account: BrokerageAccountRecord): readonly Fact[] {
  const { stockAmountChange: change, stockAmountChangePercent: percent, currencyIsoCode } = account
  // A change needs its percentage unless it is zero. So 150 without a percentage is left out, −150
  // with −1.5 is shown with both, and 0 alone is shown as a zero sum. The comparison is with
  // undefined, since a percentage of 0 is a known value.
  const isComplete = change !== undefined && (percent !== undefined || isZero(change))
  return [
    ['brokerage/datePartSecurities', date(account.stocksUpdateDate)],
    ['brokerage/currentValuSecurities', sumOf(account.stockAmount, currencyIsoCode)],
    ['brokerage/changesValueSecuritiesPortfolio', isComplete && changeOf(account, currencyIsoCode)],
  ]
}

export const CashPart = ({ product }: AccountProps) => (
  <DetailsBlock
    header="brokerage/cashPortionPortfolio"
    rows={cashPortfolioRows(product)}
    printPath={path`broker/accounts/${product.id}`}
  />
)

export const SecuritiesPart = ({ product }: AccountProps) => (
  <DetailsBlock header="brokerage/partPortfolioSecurities" rows={securitiesPortfolioRows(product)} />
)

/**
 * Takes the id of the holding, not of the account; the account's own id is read from the address.
 */
function openSecurity(id: string) {
  const { location } = getState().routing
  // Back then opens the account's window on the list of securities.
  if (isWindowAddressed()) {
    // The location was read before any navigation, so `item` is still the account whose window is
    // open. For `broker-3021` the query becomes `item=broker-3021&page=securities`.
    const item = getQueryParamFromLocation(location, 'item')
    navigation.pushQuery(givenAddress(location.pathname), formatUrlWithQuery('', { item, page: 'securities' }))
  }
  // This has to come after the push above, or the entry that Back returns to would not name the
  // list of securities.
  navigation.move(addressOf('/brokerageStock', { item: id }))
}

/**
 * The defaults cover a holding without `stock` and a stock without an issuer, since reading fields
 * of undefined would throw. The full issuer stays in the tooltip of the row, because the visible
 * title is cut by `trimString` with a limit of 17.
 */
function BrokerageStockItem({ item: { id, stock = {}, stockCount } }: ItemProps<AccountStockRecord>) {
  const { issuer = '', type, currentAmount, currencyIsoCode } = stock
  return (
    <li className="ryx-row ryx-holding" title={issuer}>
      <button type="button" className="ryx-row__inner" onClick={() => openSecurity(id)}>
        <RowContent title={trimString(issuer, 17)} />
        <Figures
          rows={[
            ['brokerageStock/type', type?.name],
            ['brokerageStock/numberUnit', stockCount?.toString()],
            ['brokerageStock/marketValue', sumOf(currentAmount, currencyIsoCode)],
          ]}
        />
      </button>
    </li>
  )
}

/**
 * An account without `accountStocks` gives an empty list rather than an error. The menu hides this
 * page then, but an address can still name it.
 */
export const Holdings = ({ product: { accountStocks = [] } }: AccountProps) => (
  <ListComponent
    items={{ data: accountStocks }}
    itemComponent={BrokerageStockItem}
    textResource={{ header: <Text k="brokerage/securities" /> }}
  />
)
