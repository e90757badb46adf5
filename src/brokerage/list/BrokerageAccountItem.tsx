/*
 * Draws one account as a list row that is a single button, so a click anywhere in it opens the
 * account's window. The top line holds the title, period and status, below it come the branch and
 * description, and `Figures` adds the sums. Everything is formatted here from the record, without
 * any state or request.
 */
import { entityTypes } from '@/core/data/entityTypes'
import { mergeModifiers } from '@/core/utils/classNames'
import { formatPhoneFromServer } from '@/i18n/numbers/phones'
import { SmartphoneIcon } from '@/icons/contacts/SmartphoneIcon'
import { AccountTile } from '@/icons/logotypes/AccountTile'
import { periodOf } from '@/productPages/window/AccountMarks'
import { openListedProduct } from '@/productPages/window/useProductAddress'
import { getStatus, getStatusClassName } from '@/products/helpers/productStatus'
import { getProductDescription, getProductTitle } from '@/products/helpers/productTexts'
import type { BrokerageAccountRecord } from '@/products/productRecords'
import type { ItemProps } from '@/ui/list/ListComponent'
import { RowContent } from '@/ui/list/ListRow'
import { Figures } from '../Figures'
import { sumOf } from '../sums'
import '@/productPages/window/ProductWindow.css'

/** An account with its cash, the value of its securities, and their sum. */
export function BrokerageAccountItem({ item }: ItemProps<BrokerageAccountRecord>) {
  // The phone is shown as an icon, with the number only in the icon's title. All three sums share
  // the account's one currency, and the total is the record's own `totalAmount`: it is not added
  // up here, so it may differ from the two sums above it.
  const { id, phone, branch, currencyIsoCode } = item
  // Used both for the row's tooltip and for its visible title, so the two can't differ.
  const title = getProductTitle(item)
  // The branch and the description are joined after empty ones are filtered out, so with only one
  // of them there is no stray dot.
  return (
    <li className="ryx-row ryx-holding" title={title}>
      <button
        type="button"
        className="ryx-row__inner"
        onClick={() => openListedProduct('/brokerageAccounts', entityTypes.BROKERAGEACCOUNT, id)}
      >
        <RowContent
          picture={<AccountTile className="ryx-row__picture" />}
          title={title}
          text={
            <>
              {periodOf(item)}
              {phone && (
                <span className="ryx-holding__phone">
                  + <SmartphoneIcon width={16} title={formatPhoneFromServer(phone)} />
                </span>
              )}
            </>
          }
          sumText={
            <span className={mergeModifiers('ryx-product-summary__status', getStatusClassName(item))}>
              {getStatus(item)}
            </span>
          }
        />
        <span className="ryx-holding__number ryx-row__text">
          {[branch, getProductDescription(item)].filter(Boolean).join(' · ')}
        </span>
        <Figures
          rows={[
            ['brokerage/money', sumOf(item.currentRest, currencyIsoCode)],
            ['brokerage/securities', sumOf(item.stockAmount, currencyIsoCode)],
            ['brokerage/totalPortfolioValue', sumOf(item.totalAmount, currencyIsoCode)],
          ]}
        />
      </button>
    </li>
  )
}
