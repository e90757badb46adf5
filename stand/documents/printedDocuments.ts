/*
 * Answers requests that carry an authToken query with a one-page PDF written by hand, and passes
 * the others on. The customer's operation is found by the end of the path, chequeOf turns it into
 * lines, and pdfOf lays them out. The session must already be in the context when this runs.
 */
import type { MiddlewareHandler } from 'hono'
import { transliterate } from '@/core/utils/search/transliterate'
import type { Bank } from '../bank'
import type { StandOperation } from '../history/operations'
import type { StandEnv } from '../signIn/sessions'

/** A page of plain lines. The fonts that every viewer has know Latin letters only. */
function pdfOf(lines: readonly string[]): string {
  // Characters outside printable ASCII are dropped after transliteration, so one character is one
  // byte, which the stream length and the offsets below rely on. Backslashes and brackets are
  // escaped, as bare ones could end the PDF string early.
  const written = lines.map(
    line =>
      `(${transliterate(line)
        .replace(/[^ -~]/g, '')
        .replace(/[\\()]/g, '\\$&')}) Tj T*`,
  )
  const content = `BT /F1 12 Tf 18 TL 56 780 Td ${written.join('\n')} ET`
  // Objects refer to each other by position, counted from 1: "5 0 R" is the fifth entry. Moving
  // one means renumbering the references.
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 5 0 R /Resources << /Font << /F1 4 0 R >> >> >>',
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>',
    `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
  ]
  let file = '%PDF-1.4\n'
  // The offset has to be read before the object is appended. The header takes 9 characters, so the
  // first entry is 0000000009. The space before the line break keeps each entry at the 20 bytes
  // that the format demands.
  const places = objects.map((object, index) => {
    const place = file.length
    file += `${index + 1} 0 obj\n${object}\nendobj\n`
    return `${String(place).padStart(10, '0')} 00000 n \n`
  })
  const table = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join('')}`
  // The table isn't part of file yet, so file.length is exactly where it begins.
  return `${file}${table}trailer << /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${file.length}\n%%EOF`
}

/**
 * Rows without a value are left out.
 */
const chequeOf = (operation: StandOperation): readonly string[] =>
  [
    ['Операция №', operation.docNumber],
    ['Дата', operation.date?.replace('T', ' ')],
    ['Сумма', `${operation.toSum ?? operation.amount} ${operation.fromCurrencyIsoCode}`],
    ['Комиссия', operation.commissionAmount],
    ['Откуда', operation.fromNumber],
    ['Куда', operation.toNumber],
    ['Получатель', operation.merchantName ?? operation.receiverName],
    ['Назначение', operation.description],
    ['Состояние', operation.status],
  ].flatMap(([name, value]) => (value === undefined ? [] : `${name}: ${value}`))

/** Requests that bring their session in the address come from a browser or a viewer: it gets the printed document. */
export const printedDocuments =
  (bank: Bank): MiddlewareHandler<StandEnv> =>
  async (context, next) => {
    if (!context.req.query('authToken')) return next()
    const path = context.req.path.replace(/^\/api\/v1\//, '')
    const operations = bank.operations.get(context.get('session').customerId ?? '') ?? []
    // The slash keeps operation 23 from matching a path that ends in /123.
    const operation = operations.find(({ id }) => path.endsWith(`/${id}`))
    // With no matching operation, the page shows the path itself.
    const details = operation ? chequeOf(operation) : [path]
    const disposition = context.req.query('action') === 'download' ? 'attachment' : 'inline'
    return context.body(pdfOf(['Тарвикбанк', '', ...details]), 200, {
      'Content-Type': 'application/pdf',
      'Content-Disposition': `${disposition}; filename="document.pdf"`,
    })
  }
