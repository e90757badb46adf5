/*
 * Requests full and mini statements and keeps their replies in two slices of the store. A request
 * first records what is asked and clears the former data, then its reply or failure fills the
 * list. The mini statement has its own slice, but its request also sets `asked` in `transactions`,
 * so that one field tells which statement is current. Readers choose the slice by whether `asked`
 * has days.
 */
import { path } from '@/core/api/path'
import { type Amount, isZero, parseAmount } from '@/core/money'
import { type Fetched, fetchStatusWrappers } from '@/core/store/fetchStatus'
import { declareSlice, handleStages } from '@/core/store/slice'
import type { Day } from '@/i18n/dates/days'
import { historyState } from '../startingState'
import type { MiniStatementOperation, StatementDocument } from '../transactions/records'
import type { StatementOwner } from './statementKinds'
import type { MiniStatement, StatementInfoRow, StatementResponse, StatementRests } from './statementRecords'

/** The first and the last day, which are the bank's. */
export interface StatementDays {
  readonly beginDate: Day
  readonly endDate: Day
}

export interface AskedStatement extends StatementOwner {
  /** Absent for a mini statement. */
  readonly days?: StatementDays
}

export type FooterBlock = 'rests' | 'overdraft' | 'nextPayment'

export interface Transactions {
  /** The latest request. Pages show the data only if it is for their product. */
  readonly asked?: AskedStatement
  /** If the bank refuses the statement, `error` has its messages. */
  readonly list: Fetched<readonly StatementDocument[]>
  /**
   * Lines of name and value from the reply's entry, empty from a request until its reply.
   */
  readonly infos: readonly StatementInfoRow[]
  readonly rests: StatementRests
  readonly currencyIsoCode: string
  readonly statementFormat?: number | undefined
  /** Empty while there is nothing to print or send. */
  readonly storedDataId: string
  /** Seconds until the next request may be sent. */
  readonly updateDisabledTimer: number
  /**
   * Back to 0 with each request of either statement, since a position in one list means nothing in
   * the next.
   */
  readonly offset: number
  readonly fold: Readonly<Record<FooterBlock, boolean>>
  /** The list of products from which the statement was opened. */
  readonly transactionsPage: string
}

export interface MiniStatementState extends Omit<MiniStatement, 'operations' | 'result' | 'messages'> {
  readonly operations: Fetched<readonly MiniStatementOperation[]>
}

declare module '@/core/store/state' {
  interface RootState {
    readonly transactions: Transactions
    readonly miniStatement: MiniStatementState
  }
}

const { fetching, fetched, fetchError } = fetchStatusWrappers

/**
 * Numbers begin at 0 in the order of the reply and replace a `number` that a row may bring.
 * Missing rows give an empty list.
 */
const numbered = <Row>(rows: readonly Row[] = []) => rows.map((row, number) => ({ ...row, number }))

export const isNonZero = (amount: Amount | undefined): boolean => !isZero(parseAmount(amount))

/**
 * Takes the first entry of `cards`, or of `accounts` if there are no cards. A reply without either
 * is an empty statement, and keeps the empty id that the request has set.
 */
function withStatement(state: Transactions, reply: StatementResponse): Transactions {
  // A result that is absent is no refusal. Only an explicit false is.
  if (reply.result === false) return { ...state, list: fetchError([], reply.messages) }
  const entries = reply.cards ?? reply.accounts
  if (!entries) return { ...state, list: fetched([]) }
  // What remains in `rests` after the named fields are taken out are the balances. With an
  // `availableBalance` of 0 and a `rest` of 150, the balance becomes 150. Without `rest` it stays
  // as it came.
  const { documents, infos = [], currencyIsoCode = '', rest, ...rests } = entries[0] ?? {}
  return {
    ...state,
    list: fetched(numbered(documents)),
    infos,
    rests: isNonZero(rests.availableBalance) || rest === undefined ? rests : { ...rests, availableBalance: rest },
    currencyIsoCode,
    statementFormat: reply.format,
    storedDataId: reply.storedDataId ?? '',
  }
}

const prefix = 'TRANSACTIONS.'

const statement = declareSlice('transactions', prefix, {
  fetchTransactions: {
    // Clears whatever belongs to the former statement, so that a failure can't leave another
    // product's totals or id on view. The countdown, the folded blocks and the page to return to
    // are kept.
    request: (state, asked: AskedStatement) => ({
      ...state,
      asked,
      list: fetching([]),
      infos: [],
      rests: {},
      currencyIsoCode: '',
      storedDataId: '',
      offset: 0,
    }),
    success: (state, reply: StatementResponse, _: AskedStatement) => withStatement(state, reply),
    failure: state => ({ ...state, list: fetchError([], undefined) }),
  },
  // An equal offset returns the same object, so the state doesn't change and nothing has to render
  // again.
  setOffset: (state, offset: number) => (offset === state.offset ? state : { ...state, offset }),
  setUpdateDisabledTimer: (state, updateDisabledTimer: number) => ({ ...state, updateDisabledTimer }),
  toggleBlock: (state, block: FooterBlock) => ({ ...state, fold: { ...state.fold, [block]: !state.fold[block] } }),
  setTransactionsPage: (state, transactionsPage: string) => ({ ...state, transactionsPage }),
})

const mini = declareSlice('miniStatement', prefix, {
  fetchMiniStatement: {
    // Starts from the initial state instead of the current one, which drops the former card's
    // balance and date.
    request: () => ({ ...historyState.miniStatement, operations: fetching([]) }),
    // A false result that still brings operations is shown as a statement. The balance fields
    // replace the whole state, so none survives from before.
    success: (state, { result, messages, operations, ...balance }: MiniStatement, _: AskedStatement) =>
      result === false && !operations?.length
        ? { ...state, operations: fetchError([], messages) }
        : { ...balance, operations: fetched(numbered(operations)) },
    failure: state => ({ ...state, operations: fetchError([], undefined) }),
  },
})

// The absent `days` mark the request as a mini statement. The list of the last full statement
// stays in place, so `asked` has to be checked before that list is used.
handleStages('transactions', mini.fetchMiniStatement, { request: (state, asked) => ({ ...state, asked, offset: 0 }) })

const midnight = 'T00:00:00'

/**
 * The two functions come after the spread and so replace the raw action of the same name. They
 * build the address and the `asked` record from the same arguments, which keeps both in step.
 */
export const transactionsActions = {
  ...statement,

  /** The days are not escaped, since the path has their colons. They are made by the client, so this is safe. */
  fetchTransactions: ({ kind, id }: StatementOwner, days: StatementDays) =>
    statement.fetchTransactions(
      { url: `${path`v1/${kind}/${id}/statement`}/${days.beginDate}${midnight}/${days.endDate}${midnight}` },
      { kind, id, days },
    ),

  // The kind is fixed, because the address exists for cards.
  fetchMiniStatement: (id: string) =>
    mini.fetchMiniStatement({ url: path`v1/cards/${id}/miniStatement` }, { kind: 'cards', id }),
}
