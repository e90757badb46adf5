/*
 * Builds the invoices that the sandbox shops have issued: a fixed list for the start, a fresh one
 * for a search, and one made from the details in a link. They all come from invoiceOf, which joins
 * a shop's details with a row and turns day offsets into written times. Nothing is kept here; the
 * caller stores the result under its id.
 */
import type { InvoiceRecord } from '@/services/invoices/invoiceRecords'
import { written } from '../bankTime'

export interface SandboxInvoice extends InvoiceRecord {
  readonly id: string
  readonly serviceId: string
}

/**
 * The serviceId must belong to a known provider, because paying an invoice looks the provider up
 * by it. The inn is what a link is matched on.
 */
const shops = {
  cinema: { serviceId: '4122', toName: 'ООО «Кинозал онлайн»', inn: '7704512093' },
  island: { serviceId: '4124', toName: 'ООО «Остров сокровищ»', inn: '7726330418' },
  orbit: { serviceId: '4120', toName: 'АО «Орбита»', inn: '5029118604' },
  guard: { serviceId: '4130', toName: 'ООО «Надёжный замок»', inn: '5029204177' },
}

/**
 * A negative daysLeft makes an invoice that is already overdue, and leaving it out makes one
 * without a due date.
 */
type Row = readonly [shop: keyof typeof shops, billFor: string, sum: string, status: string, daysLeft?: number]

const listed: readonly Row[] = [
  ['cinema', 'Подписка на три месяца', '1490.00', 'NEW', 14],
  ['guard', 'Датчик протечки', '2350.50', 'DELIVERED', 10],
  ['island', 'Сундук с монетами', '399.00', 'INPROCESS', 5],
  ['orbit', 'Пульт для приставки', '890.00', 'CANCELED', 7],
  ['cinema', 'Премьера недели', '349.00', 'RECALLED', 3],
  ['guard', 'Выезд мастера', '1200.00', 'DELIVERED', -2],
  ['orbit', 'Спортивный пакет', '450.00', 'DELIVERED'],
  ['island', 'Карта архипелага', '199.00', 'NEW', 20],
  ['guard', 'Запасной брелок', '640.00', 'DELIVERED', 30],
  ['cinema', 'Подарочный сертификат', '3000.00', 'DELIVERED'],
  ['orbit', 'Настройка антенны', '1800.00', 'NEW', -1],
  ['island', 'Попугай', '149.00', 'DELIVERED', 12],
]

const day = 86_400_000

function invoiceOf(
  [shop, billFor, totalAmount, invoiceStatus, daysLeft]: Row,
  id: string,
  issued: number,
  now: number,
): SandboxInvoice {
  // Testing for undefined rather than falsiness keeps 0 usable as "due right now".
  const validUntil = daysLeft === undefined ? undefined : written(now + daysLeft * day)
  // The number repeats the end of the id: 841001 gives A-1001.
  const billNum = `A-${id.slice(-4)}`
  return { ...shops[shop], id, billNum, billFor, totalAmount, invoiceStatus, billDate: written(issued), validUntil }
}

/**
 * The first row is issued one day before now and the twelfth twelve days before, so the list runs
 * from newest to oldest.
 */
export const demoInvoices = (now: number) =>
  listed.map((row, place) => invoiceOf(row, String(841_001 + place), now - (place + 1) * day, now))

/** A new invoice, which the shops have whenever the customer searches for one. */
export const newInvoice = (id: string) =>
  invoiceOf(['cinema', 'Фильм напрокат', '249.00', 'DELIVERED', 2], id, Date.now(), Date.now())

/** The invoice that a shop's link names, or undefined if the shop is unknown. */
export function linkedInvoice(id: string, inn: string, billNum: string, issued: string): SandboxInvoice | undefined {
  const shop = Object.values(shops).find(one => one.inn === inn)
  if (!shop) return undefined
  // A date that cannot be parsed gives NaN, which falls through to the current time.
  const billDate = written(Date.parse(issued) || Date.now())
  // The order of the spreads matters: the shop found by inn replaces the cinema details of
  // newInvoice, and the link's own number and date replace the generated ones. The due date of two
  // days from now stays.
  return { ...newInvoice(id), ...shop, billNum, billDate, billFor: `Заказ ${billNum}`, totalAmount: '2790.00' }
}
