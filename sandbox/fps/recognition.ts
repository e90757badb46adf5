/*
 * Turns the contents of a scanned code into a document type and the fields to fill its form with.
 * A barcode arrives as an object; a string is either a receipt with "|" between fields or a link
 * of the payment system, which is handed on to the shops code. A receipt is matched from the most
 * specific field to the most general, and what fits nothing is refused with one common message.
 */
import * as v from 'valibot'
import { divideAmount } from '@/core/money'
import { qrDocTypes } from '@/core/serverValues'
import type { Bank } from '../bank'
import { readBody } from '../body'
import { scannedBills } from '../charges/demoBills'
import { billNow, chargeNow, findCharge } from '../charges/register'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { recogniseFpsCode } from './shops'

const { CHARGE, SERVICE, UCHARGE, BUDGET, INDIVIDUAL, LEGAL } = qrDocTypes
const unknown = 'Банк не смог распознать этот код'

/**
 * Offers services to choose from, with the scanned data beside them.
 */
const services = (list: readonly (readonly [id: string, name: string])[], qrData: object) => ({
  docType: SERVICE,
  doc: { paymentServices: list.map(([id, name]) => ({ id, name })), qrData },
})

/** Reads the code of a receipt: fields with "|" between them, and the sum in kopecks. */
function recogniseReceipt(bank: Bank, text: string): object {
  // Splits at the first "=" only, so "Purpose=a=b" keeps the value "a=b". The leading mark has no
  // "=" and ends up as a key equal to its own value, which does no harm to the lookups.
  const fields = new Map(text.split('|').map(part => [part.split('=')[0], part.slice(part.indexOf('=') + 1)]))
  const field = (name: string) => fields.get(name)
  // Sum=45000 gives 450.00. A sum that is absent or not all digits stays undefined, so the form
  // opens without an amount.
  const amount = /^\d+$/.test(field('Sum') ?? '') ? divideAmount(field('Sum'), 100, 2) : undefined
  // A known charge wins over ELS, and ELS over PersAcc. These come before the account check
  // because such receipts need no PersonalAcc.
  const charge = findCharge(bank, field('UIN'))
  if (charge) return { docType: CHARGE, doc: {}, external: [chargeNow(bank, charge)] }
  if (field('ELS')) return { docType: UCHARGE, doc: {}, external: scannedBills.map(bill => billNow(bank, bill)) }
  if (field('PersAcc'))
    return services(
      [
        ['4104', 'Электроэнергия'],
        ['4105', 'Водоканал'],
      ],
      { PersAcc: field('PersAcc'), sum: amount },
    )

  const account = field('PersonalAcc') ?? refuse(unknown)
  const name = field('Name')
  const bic = field('BIC')
  const common = { amount, toInn: field('PayeeINN'), description: field('Purpose') }
  // This prefix is tested before CBC, so such an account gives INDIVIDUAL even if a CBC is
  // present. Of the rest, those without CBC are LEGAL and those with it BUDGET.
  if (account.startsWith('40802')) return { docType: INDIVIDUAL, doc: { ...common, account, bic, fio: name } }
  if (!field('CBC')) return { docType: LEGAL, doc: { ...common, account, bic, orgName: name, kpp: field('KPP') } }
  const codes = {
    field101: field('DrawerStatus'),
    field103: field('KPP'),
    field104: field('CBC'),
    field105: field('OKTMO'),
    field106: field('PaytReason'),
    field107: '0',
    field108: '0',
    field109: '0',
    uip: '0',
  }
  return { docType: BUDGET, doc: { ...common, ...codes, toAccount: account, toBic: bic, toName: name } }
}

/** Reads a barcode: ten digits for the account, then ten for the sum in kopecks. */
function recogniseBarcode(code: string): object {
  // "00000123450000045000" gives PersAcc "0000012345" and the sum 450.00. With no match the empty
  // list leaves PersAcc undefined, and its default refuses the code before the sum is used.
  const [, PersAcc = refuse(unknown), kopecks] = /^(\d{10})(\d{10})$/.exec(code) ?? []
  return services([['4103', 'Квартплата']], { PersAcc, sum: divideAmount(kopecks, 100, 2) })
}

/**
 * The URL constructor throws on text that is not an absolute address; undefined lets the caller
 * refuse it like any other unknown code.
 */
function addressIn(code: string): URL | undefined {
  try {
    return new URL(code)
  } catch {
    return undefined
  }
}

const barcode = v.object({
  params: v.object({ code: v.string() }),
  metadata: v.object({ format: v.literal('CODE_128') }),
})

export function recognitionRoutes(routes: Routes, bank: Bank) {
  routes.post('/v1/qr/recognize', async context => {
    const { rawQR } = await readBody(context, v.object({ rawQR: v.union([v.string(), barcode]) }))
    if (typeof rawQR !== 'string') return context.json({ result: true, ...recogniseBarcode(rawQR.params.code) })
    if (rawQR.startsWith('ST0001')) return context.json({ result: true, ...recogniseReceipt(bank, rawQR) })
    const link = addressIn(rawQR)
    // The leading dot demands a subdomain. An undefined link also ends here, since the negated
    // condition is then true.
    if (!link?.hostname.endsWith('.sbp.example')) refuse(unknown)
    // No result is added here, because this answer carries its own and it can be false.
    return context.json(recogniseFpsCode(bank, context.get('customer'), link))
  })
}
