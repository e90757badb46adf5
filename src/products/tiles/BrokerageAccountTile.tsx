/*
 * Shows a brokerage account as a row with its total and, if the caller supplies operations, the
 * latest movement of money. The movement is looked up by the account's id, which also tells its
 * direction: sent money gets a minus and the sender's currency, received money a plus and the
 * receiver's currency.
 */
import type { Amount } from '@/core/money'
import { trimString } from '@/core/utils/texts'
import type { ServerDate } from '@/i18n/dates/days'
import { date } from '@/i18n/dates/format'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { AccountTile } from '@/icons/logotypes/AccountTile'
import { CurrencySign, MoneySum } from '@/ui/money/MoneySum'
import { getProductDescription, getProductTitle } from '../helpers/productTexts'
import type { BrokerageAccountRecord } from '../productRecords'
import { TileRow } from './TileRow'

/** The fields of an operation that the tile uses. */
interface Movement {
  readonly date?: ServerDate
  readonly fromId?: string
  readonly toId?: string
  readonly amount?: Amount
  readonly amountTo?: Amount
  readonly toSum?: Amount
  readonly fromCurrencyIsoCode?: string
  readonly toCurrencyIsoCode?: string
  readonly doPeriodically?: boolean
}

export interface BrokerageOperations {
  readonly data: readonly Movement[]
}

interface BrokerageAccountTileProps {
  readonly item: BrokerageAccountRecord
  readonly onClick?: ((item: BrokerageAccountRecord) => void) | undefined
  readonly nameLength?: number | undefined
  /**
   * Only checked for being set; even an empty object turns the last operation on. The figures come
   * from `brokerageOperations`, so both are needed.
   */
  readonly operations?: unknown
  readonly brokerageOperations?: BrokerageOperations | undefined
}

/** The last movement of money from the account or to it. */
function LastOperation({ id, operations }: { readonly id: string; readonly operations: BrokerageOperations }) {
  // The first match counts as the last operation, so the list must come newest first. An incoming
  // one also needs an amount to be found, an outgoing one doesn't.
  const last = operations.data.find(
    ({ fromId, toId, amountTo, toSum }) => fromId === id || (toId === id && (amountTo || toSum)),
  )
  // A periodic match hides the line altogether; the search doesn't go on to an older operation.
  if (!last || last.doPeriodically) return null
  // A movement from the account to itself counts as outgoing, because the sender is compared
  // first.
  const isOutgoing = last.fromId === id
  const amount = isOutgoing ? last.amount : last.amountTo || last.toSum
  return (
    <span className={isOutgoing ? 'ryx-tile__outgoing' : 'ryx-tile__incoming'}>
      {isOutgoing ? '- ' : '+ '}
      {getFormattedAmount(amount, { softScale: true })}
      <CurrencySign currencyIso={isOutgoing ? last.fromCurrencyIsoCode : last.toCurrencyIsoCode} />
      {last.date && `\u00a0—\u00a0${date(last.date)}`}
    </span>
  )
}

export function BrokerageAccountTile({
  item,
  onClick,
  nameLength,
  operations,
  brokerageOperations,
}: BrokerageAccountTileProps) {
  // The tooltip gets the whole name, the title the one cut to `nameLength`.
  const name = getProductTitle(item)
  return (
    <TileRow
      tooltip={name}
      onClick={onClick && (() => onClick(item))}
      picture={<AccountTile className="ryx-product-logotype" />}
      title={trimString(name, nameLength)}
      text={getProductDescription(item)}
      sum={<MoneySum amount={item.totalAmount} currencyIso={item.currencyIsoCode} withCoins />}
      sumText={
        Boolean(operations) && brokerageOperations && <LastOperation id={item.id} operations={brokerageOperations} />
      }
    />
  )
}
