import { createRequire } from 'node:module'
import { buffer } from 'node:stream/consumers'
import type { Context } from 'hono'
import { type Amount, roundAmount } from '@/core/money'
import { decimalText } from '@/i18n/numbers/decimal'
import { shownTime } from '../bankTime'

/** A row without a value is left out. */
export type PrintedRow = readonly [name: string, value: string | null | undefined]

interface Column {
  readonly name: string
  /** In points; a line has 495. Columns without a width share the rest. */
  readonly width?: number
  readonly align?: 'left' | 'right'
}

interface Table {
  readonly columns: readonly Column[]
  readonly lines: readonly (readonly (string | undefined)[])[]
}

type Block = { readonly heading: string } | { readonly text: string } | { readonly rows: readonly PrintedRow[] } | Table

export interface Printed {
  readonly title: string
  readonly blocks: readonly Block[]
}

/** "1 234,50 ₽", or undefined without an amount. */
export function printedSum(amount: Amount | null | undefined, currencyIsoCode = 'RUR'): string | undefined {
  if (amount === undefined || amount === null) return undefined
  const currency = currencyIsoCode === 'RUR' ? 'RUB' : currencyIsoCode
  const [whole = '', fraction] = roundAmount(amount, 2).split('.')
  const parts = new Intl.NumberFormat('ru', { style: 'currency', currency }).formatToParts(0)
  const sign = parts.find(({ type }) => type === 'currency')?.value
  return `${whole.replace(/\B(?=(\d{3})+$)/g, '\u00a0').replace('-', '−')},${fraction}\u00a0${sign}`
}

export const printedRate = (rate: Amount | undefined) => (rate === undefined ? undefined : `${decimalText(rate)}%`)

/** For a paper's only time. In a table the head names the zone, and the lines have `shownTime`. */
export const printedTime = (moment: string | undefined) => moment && `${shownTime(moment)}, время московское`

const fontFile = (name: string) => createRequire(import.meta.url).resolve(`dejavu-fonts-ttf/ttf/${name}.ttf`)

const margin = 50
const lineWidth = 495
const gap = 8
const colours = { brand: '#0f23e1', text: '#15172c', quiet: '#5c6078', rule: '#d9dbe6' }

interface Cell {
  readonly text: string
  readonly width: number
  readonly align?: Column['align']
  readonly isQuiet?: boolean
}

/** Draws a line of a table. If it doesn't fit on the page, a new page begins with the table's head. */
function drawLine(pdf: PDFKit.PDFDocument, cells: readonly Cell[], head?: readonly Cell[]) {
  const options = ({ width, align }: Cell) => ({ width: width - gap, align })
  const height = Math.max(...cells.map(cell => pdf.heightOfString(cell.text, options(cell)))) + gap
  if (pdf.y + height > pdf.page.maxY()) {
    pdf.addPage()
    if (head) drawLine(pdf, head)
  }
  const top = pdf.y
  let left = margin
  for (const cell of cells) {
    pdf.fillColor(cell.isQuiet ? colours.quiet : colours.text)
    pdf.text(cell.text, cell.align === 'right' ? left + gap : left, top + gap / 2, options(cell))
    left += cell.width
  }
  pdf.y = top + height
  pdf.moveTo(margin, pdf.y).lineTo(margin + lineWidth, pdf.y)
  pdf.lineWidth(0.5).stroke(colours.rule)
}

function drawTable(pdf: PDFKit.PDFDocument, { columns, lines }: Table) {
  const taken = columns.reduce((total, { width = 0 }) => total + width, 0)
  const share = (lineWidth - taken) / columns.filter(({ width }) => !width).length
  const head = columns.map(({ name, width = share, align }) => ({ text: name, width, align, isQuiet: true }))
  pdf.fontSize(8.5)
  drawLine(pdf, head)
  for (const line of lines) {
    const cells = head.map((cell, index) => ({ ...cell, text: line[index] ?? '', isQuiet: false }))
    drawLine(pdf, cells, head)
  }
}

function drawBlock(pdf: PDFKit.PDFDocument, block: Block) {
  pdf.font('plain').fontSize(10).fillColor(colours.text).moveDown()
  if ('heading' in block) pdf.font('bold').fontSize(11).text(block.heading, margin)
  else if ('text' in block) pdf.text(block.text, margin, pdf.y, { lineGap: 3 })
  else if ('columns' in block) drawTable(pdf, block)
  else {
    for (const [name, text] of block.rows) {
      const label = { text: name, width: 170, isQuiet: true }
      if (text) drawLine(pdf, [label, { text, width: lineWidth - label.width }])
    }
  }
}

export async function pdfOf({ title, blocks }: Printed): Promise<Uint8Array<ArrayBuffer>> {
  // Loaded only here: it takes long, and most runs of the sandbox print nothing.
  const { default: Pdf } = await import('pdfkit')
  const pdf = new Pdf({ size: 'A4', margin, lang: 'ru', info: { Title: title, Author: 'Тарвикбанк' } })
  pdf.registerFont('plain', fontFile('DejaVuSans')).registerFont('bold', fontFile('DejaVuSans-Bold'))
  pdf.font('bold').fontSize(13).fillColor(colours.brand).text('Тарвикбанк').moveDown()
  pdf.fontSize(16).fillColor(colours.text).text(title)
  for (const block of blocks) drawBlock(pdf, block)
  pdf.end()
  return new Uint8Array(await buffer(pdf))
}

/** The answer with a printed document, to be shown or saved as the address asks. Without a document it is a 404. */
export async function print(context: Context, printed: Printed | undefined): Promise<Response> {
  if (!printed) return context.notFound()
  const disposition = context.req.query('action') === 'download' ? 'attachment' : 'inline'
  return context.body(await pdfOf(printed), 200, {
    'Content-Type': 'application/pdf',
    'Content-Disposition': `${disposition}; filename="document.pdf"`,
    'Cache-Control': 'no-store',
  })
}
