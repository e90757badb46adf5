/*
 * Shows the operations of a mini statement under a heading, or one line of text when there are
 * none. The status matters only for an empty list: it decides whether the text speaks of loading,
 * of no operations or of an error. Rows that are present are shown whatever the status is.
 */
import type { ReactNode } from 'react'
import { type FetchStatus, fetchStatuses } from '@/core/store/fetchStatus'
import { bankDate } from '@/i18n/bankTime'
import { Text } from '@/i18n/localize'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { RowGuard } from '@/ui/list/RowGuard'
import { InfoText } from '@/ui/loader/InfoText'
import type { MiniStatementOperation } from './records'
import { TransactionLine, TransactionRow } from './TransactionRow'

interface MiniTransactionsListProps {
  /**
   * Both parts may be absent. Without `data` nothing is drawn, not even the heading, while an
   * empty array draws the heading and a message.
   */
  readonly list?: { readonly status?: FetchStatus; readonly data?: readonly MiniStatementOperation[] } | undefined
  /** The setting as the server gives it: "true". */
  readonly isNumbered?: string | undefined
  readonly textResource?: { readonly fetching?: ReactNode; readonly error?: ReactNode; readonly notFound?: ReactNode }
}

/**
 * The setting is compared as text, so "false" hides the number, which a check for truth would not.
 * An empty `type` gives way to a general name, and an empty `place` leaves out its line.
 */
function MiniTransactionRow({ item, isNumbered }: { item: MiniStatementOperation; isNumbered: string | undefined }) {
  const { number, amount, currencyCode, type, place } = item
  return (
    <TransactionRow
      place={isNumbered === 'true' ? number : undefined}
      date={bankDate(item.date, 'DD.MM.YYYY — HH.mm')}
      amount={amount}
      currencyIso={currencyCode}
    >
      <TransactionLine>{type || <Text k="transactions/mini/operation" />}</TransactionLine>
      {place && (
        <TransactionLine
          label={
            <>
              <Text k="transactions/mini/transactionPlace" />
              {': '}
            </>
          }
        >
          {place}
        </TransactionLine>
      )}
    </TransactionRow>
  )
}

/**
 * A status that is undefined or unknown here ends in the error text. A caller's text wins unless
 * it is null or undefined, so an empty string would show an empty message.
 */
function messageOf(status: FetchStatus | undefined, texts: MiniTransactionsListProps['textResource']) {
  if (status === fetchStatuses.FETCHING) return texts?.fetching ?? <Text k="common/fetchInProgress" />
  if (status === fetchStatuses.FETCHED) return texts?.notFound ?? <Text k="transactions/noTransactions" />
  return texts?.error ?? <Text k="common/dataFetchError" />
}

/** The operations of a card's mini statement. */
export function MiniTransactionsList({ list, isNumbered, textResource }: MiniTransactionsListProps) {
  if (!list?.data) return null
  return (
    <HeaderBlock header={<Text k="transactions/mini/cardTransactions" />}>
      {list.data.length > 0 ? (
        <ul>
          {list.data.map((item, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: such operations have nothing but their place
            <RowGuard key={index} record={item}>
              <MiniTransactionRow item={item} isNumbered={isNumbered} />
            </RowGuard>
          ))}
        </ul>
      ) : (
        <InfoText classModifiers="operations">{messageOf(list.status, textResource)}</InfoText>
      )}
    </HeaderBlock>
  )
}
