/*
 * Shows what the customer can spend in each currency, or a note on why it can't be shown yet.
 * AvailableBalance starts the loading through useBalanceRefresh, decides whether there is a block
 * at all, and in the native app wraps it for pulling. Balance then reads status and sums from the
 * store and renders either the note or the list. One flag outlives the page in localStore: it is
 * written when a balance is known and read while the next one is awaited.
 */
import { type CSSProperties, useEffect, useState } from 'react'
import { shallowEqual } from 'react-redux'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { localStore } from '@/core/storage/localStore'
import { useSelector } from '@/core/store/hooks'
import { mergeModifiers } from '@/core/utils/classNames'
import { date } from '@/i18n/dates/format'
import { DATE_FORMAT } from '@/i18n/dates/patterns'
import { Text } from '@/i18n/localize'
import { RefreshControl, useRefreshTime } from '@/products/refresh/RefreshControl'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { MoneySum } from '@/ui/money/MoneySum'
import { PullToRefresh } from '@/ui/refresh/PullToRefresh'
import type { CurrencySum } from './balance'
import { selectBalance, selectBalanceAge, selectBalanceStatus } from './mainBalanceSelectors'
import { useBalanceRefresh } from './useBalanceRefresh'
import './AvailableBalance.css'

/**
 * The status "known" has no text here, so Balance has to turn it into "failed" before it looks up
 * a note.
 */
const missing = { awaited: 'common/fetchInProgress', failed: 'common/balanceNotAvailable' } as const

/** The number of digits. A long sum gets a smaller font, since it has to fit into one line. */
const lengthOf = (sums: readonly CurrencySum[]) => Math.max(...sums.map(({ sum }) => sum.replace(/\D.*$/, '').length))

/**
 * The longest sum sets the font for all rows. The fraction doesn't count, as the text is cut at
 * the first non-digit: "1234.56" and "78" give 4. An empty list would give -Infinity, but
 * AvailableBalance returns null before that.
 */
const Sums = ({ sums }: { readonly sums: readonly CurrencySum[] }) => (
  <ul className="ryx-balance__sums" style={{ '--digits': lengthOf(sums) } as CSSProperties}>
    {sums.map(({ currencyIsoCode, sum }) => (
      <li key={currencyIsoCode} className="ryx-balance__value">
        <MoneySum amount={sum} currencyIso={currencyIsoCode} withCoins opacity />
      </li>
    ))}
  </ul>
)

interface BalanceProps {
  /**
   * Not zero here, since AvailableBalance renders nothing without a quantity.
   */
  readonly displayQuantity: number
  readonly onRetry: () => void
}

/** Whether the last balance had a second line, with other currencies: the header keeps its height for it. */
const secondLineKey = 'balanceHasSecondLine'

function Balance({ displayQuantity, onRetry }: BalanceProps) {
  const status = useSelector(selectBalanceStatus)
  const sums = useSelector(selectBalance)
  // Compared field by field, so a new object with the same values causes no new render.
  const age = useSelector(selectBalanceAge, shallowEqual)
  const [showAll, setShowAll] = useState(false)
  // Tells what is seen before the list is opened: three currencies with a quantity of 2 give true,
  // with a quantity of 1 false. It stays undefined until the balance is known, so that the effect
  // below doesn't overwrite the stored flag while loading.
  const hasSecondLine = status === 'known' && sums ? Math.min(sums.length, displayQuantity) > 1 : undefined
  useEffect(() => {
    if (hasSecondLine !== undefined) localStore.set(secondLineKey, hasSecondLine)
  }, [hasSecondLine])
  if (status !== 'known' || !sums) {
    // A known status without sums means that getBalance threw and selectBalance caught it. The
    // lists are there but can't be added up, so the customer gets the failure note and the link to
    // reload.
    const reason = status === 'known' ? 'failed' : status
    // Only a stored false makes the waiting note low. A failure note is never tall.
    const isTall = reason === 'awaited' && localStore.get(secondLineKey) !== false
    return (
      <>
        <p className={mergeModifiers('ryx-balance__note', reason, isTall && 'tall')} role="status">
          <Text k={missing[reason]} />
        </p>
        {reason === 'failed' && (
          <StyledLink className="ryx-balance__more" onClick={onRetry}>
            <Text k="common/reload" />
          </StyledLink>
        )}
      </>
    )
  }
  return (
    <>
      <Sums sums={showAll ? sums : sums.slice(0, displayQuantity)} />
      {sums.length > displayQuantity && (
        <StyledLink className="ryx-balance__more" onClick={() => setShowAll(!showAll)}>
          <Text k={showAll ? 'common/less' : 'common/more'} />
        </StyledLink>
      )}
      {age && (
        <p className={mergeModifiers('ryx-balance__age', age.isAwaited && 'awaited')}>
          <Text k="products/lastModified" args={[date(age.time, DATE_FORMAT)]} />
        </p>
      )}
    </>
  )
}

/** The money that the customer can use. While the main page is open, this keeps the product lists up to date. */
export function AvailableBalance() {
  // Has to run before the return of null below: it also reads the product lists for the rest of
  // the page, even where no balance is shown.
  const { state, isOffered, retry, refresh, pull } = useBalanceRefresh()
  const isNative = useSelector(({ app }) => app.native)
  const displayQuantity = useSelector(root => selectData(dataIds.CONFIGS)(root).availableBalance?.displayQuantity)
  const time = useRefreshTime(state)
  // The status matters as well as the empty list: before the products are read there are no sums
  // either, and the block would vanish instead of showing its waiting note.
  const hasNoMoney = useSelector(root => selectBalanceStatus(root) === 'known' && selectBalance(root)?.length === 0)
  if (!displayQuantity || hasNoMoney) return null

  const balance = (
    <section className="ryx-balance">
      <div className="ryx-balance__head">
        <h2 className="ryx-balance__title">
          <Text k="main/financesAvailable" />
        </h2>
        {isOffered && <RefreshControl state={state} onRefresh={() => void refresh()} />}
      </div>
      <Balance displayQuantity={displayQuantity} onRetry={() => void retry()} />
    </section>
  )
  // Pulling depends on the same permission as the button, so a bank that doesn't offer the refresh
  // gets neither.
  if (!isNative || !isOffered) return balance
  return (
    <PullToRefresh onRefresh={pull} loadingEl={time}>
      {balance}
    </PullToRefresh>
  )
}
