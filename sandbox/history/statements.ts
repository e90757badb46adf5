/*
 * Forms statements for a product over a period, and short ones for a card, and lets the customer
 * mail or print them later. Forming a statement answers with its data and also stores a printable
 * copy under a new id. Mailing and printing do not compute anything again: they look up that copy
 * by the same product, the same sort of statement and the id, among the customer's own. So a
 * statement has to be formed before it can be mailed or printed.
 */
import type { Context } from 'hono'
import * as v from 'valibot'
import type { MiniStatement, StatementResponse } from '@/history/statements/statementRecords'
import { addDays, type Day, isDay } from '@/i18n/dates/days'
import { serverDate } from '@/i18n/dates/format'
import type { SandboxEnv } from '../auth/sessions'
import type { Bank } from '../bank'
import { shownTime, written } from '../bankTime'
import { mailRequest, readBody } from '../body'
import { fullNameOf } from '../customer'
import { type Printed, type PrintedRow, print, printedSum } from '../documents/pdf'
import { sendMail } from '../mail'
import { perCustomer } from '../perCustomer'
import { needWallet, restOf, type Wallet } from '../products/balances'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { allPostings, formStatement, type Posting } from './formStatement'

/**
 * The greatest distance in days between the first and the last day. With both ends counted, a
 * period may cover 367 days.
 */
export const statementDepth = 366
const miniCount = 10

/** The printed statements, by the path and the id of each. */
const formed = perCustomer(() => new Map<string, Printed>())

const product = '/v1/:kind{cards|accounts|deposits}/:id'
/**
 * Both the mail routes and the printed files are built on these paths. Short statements exist for
 * cards alone.
 */
const formedPaths = [`${product}/statement`, '/v1/:kind{cards}/:id/miniStatement'] as const

function walletOf(context: Context<SandboxEnv>, bank: Bank): Wallet {
  const wallet = needWallet(bank, context.get('customer'), context.req.param('id'))
  // The kind in the path is the plural of the wallet type: "card" fits "cards". A card's id under
  // "accounts" is refused.
  const isOfKind = `${wallet.walletType}s` === context.req.param('kind')
  return isOfKind && !wallet.isForeignBank ? wallet : refuse('Выписка по этому продукту недоступна')
}

/**
 * The key is made from the request, so forming, mailing and printing must agree in kind, id and
 * sort of path. For a full card statement it reads like "cards card-4417 false" followed by the
 * stored id. The test for miniStatement also holds when "/mail" follows it.
 */
const keyOf = (context: Context, storedDataId: string | undefined) => {
  const { kind, id } = context.req.param()
  return [kind, id, context.req.path.includes('/miniStatement'), storedDataId].join(' ')
}

interface Content {
  readonly title: string
  readonly wallet: Wallet
  readonly figures: readonly PrintedRow[]
  readonly postings: readonly Posting[]
}

/** Saves the statement as it is now, and returns its id. */
function store(context: Context<SandboxEnv>, bank: Bank, { title, wallet, figures, postings }: Content): string {
  const customer = context.get('customer')
  const id = bank.newId()
  // Texts and sums are made ready now, so the copy needs no later look at the ledger. In the
  // operation column the description loses its final dot before the ground is joined with ". ",
  // which would otherwise give two dots.
  formed(bank, customer).set(keyOf(context, id), {
    title,
    blocks: [
      { rows: [['Клиент', fullNameOf(customer)], [wallet.systemName ?? 'Продукт', wallet.number], ...figures] },
      {
        columns: [
          { name: 'Время московское', width: 95 },
          { name: 'Номер', width: 50 },
          { name: 'Операция' },
          { name: 'Сумма', width: 95, align: 'right' },
        ],
        lines: postings.map(({ row, by }) => [
          shownTime(row.docDate),
          row.docNumber,
          [row.description?.replace(/\.$/, ''), row.ground].filter(Boolean).join('. '),
          printedSum(by, wallet.currencyIsoCode),
        ]),
      },
    ],
  })
  return id
}

/** A period is given by the beginnings of its days, "2026-12-31T00:00:00", which are the bank's. */
function dayIn(text: string): Day {
  const [day = '', time = ''] = text.split('T')
  // Date.parse turns down days such as one in month 13. The time is checked for its form and then
  // dropped.
  const isRight = isDay(day) && !Number.isNaN(Date.parse(day)) && /^\d\d:\d\d:\d\d$/.test(time)
  return isRight ? day : refuse('Период указан неверно')
}

export function statementRoutes(routes: Routes, bank: Bank) {
  routes.get(`${product}/statement/:beginDate/:endDate`, context => {
    const wallet = walletOf(context, bank)
    const { beginDate, endDate } = context.req.param()
    const first = dayIn(beginDate)
    const last = dayIn(endDate)
    if (last < first || last > addDays(first, statementDepth)) refuse('Период указан неверно')
    // Not every wallet has a createDate; without one the check of the opening is skipped. A period
    // may begin before the opening as long as it ends on that day or later.
    const opened = 'createDate' in wallet ? wallet.createDate : undefined
    if (opened && opened > last) refuse(`Счет открыт ${serverDate(opened)}. Выберите более поздний период.`)

    const { entry, postings } = formStatement(bank, context.get('customer'), wallet, first, last)
    // Makes one printed row, a name with its sum in the wallet's currency.
    const sum = (name: string, amount: string | number | undefined) =>
      [name, printedSum(amount, wallet.currencyIsoCode)] as const
    const storedDataId = store(context, bank, {
      title: `Выписка с ${serverDate(first)} по ${serverDate(last)}`,
      wallet,
      postings,
      figures: [
        sum('Остаток на начало периода', entry.incomingBalance),
        sum('Поступления', entry.debetOperationsAmount),
        sum('Списания', entry.creditOperationsAmount),
        sum('Остаток на конец периода', entry.outgoingBalance),
      ],
    })
    // Cards have a list of their own, with format 2 for a debit card and 1 for another. Accounts
    // and deposits share the other list.
    const entries =
      wallet.walletType === 'card' ? { format: wallet.isDebet ? 2 : 1, cards: [entry] } : { accounts: [entry] }
    return context.json({ result: true, storedDataId, ...entries } satisfies StatementResponse)
  })

  routes.get('/v1/:kind{cards}/:id/miniStatement', context => {
    const wallet = walletOf(context, bank)
    // The block stops the short statement only; the full one above has no such check.
    if (wallet.status === 'BLOCKED') refuse('Карта заблокирована: мини-выписка недоступна')
    const { currencyIsoCode } = wallet
    const postings = allPostings(bank, context.get('customer'), wallet).slice(0, miniCount)
    const figures = [['Доступно', printedSum(restOf(wallet), currencyIsoCode)]] as const
    return context.json({
      result: true,
      storedDataId: store(context, bank, { title: 'Мини-выписка', wallet, figures, postings }),
      availableBalance: restOf(wallet),
      currIsoCode: currencyIsoCode,
      date: written(),
      operations: postings.map(({ row, by }) => {
        // The description is split at ": " into type and place: "Покупка: Кафе" gives "Покупка"
        // and "Кафе". Without the separator the place stays undefined.
        const [type, place] = row.description?.split(': ') ?? []
        return { date: row.docDate, type, place, amount: by, currencyCode: currencyIsoCode }
      }),
    } satisfies MiniStatement)
  })

  for (const path of formedPaths) {
    routes.post(`${path}/mail`, async context => {
      const { storedDataId, email } = await readBody(
        context,
        v.object({ ...mailRequest.entries, storedDataId: v.string() }),
      )
      const customer = context.get('customer')
      // An id formed for another product, another sort of statement or another customer finds
      // nothing here, and the answer asks to form the statement again.
      const printed = formed(bank, customer).get(keyOf(context, storedDataId))
      if (!printed) return context.json({ result: false, outputMessages: [{ message: 'Сформируйте выписку заново' }] })
      // The heading block has rows but no lines, so the count in the mail is that of the
      // operations.
      const rows = printed.blocks.flatMap(block => ('lines' in block ? block.lines : []))
      sendMail(customer, `${printed.title} для ${email}, операций: ${rows.length}`)
      return context.json({ result: true })
    })
  }
}

export function printedStatements(files: Routes, bank: Bank) {
  for (const path of formedPaths) {
    // Here the id comes from the query, while the mail route takes it from the body; the key is
    // the same.
    files.get(path, context =>
      print(context, formed(bank, context.get('customer')).get(keyOf(context, context.req.query('storedDataId')))),
    )
  }
}
