import * as v from 'valibot'
import { divideAmount } from '@/core/money'
import { qrDocTypes } from '@/core/serverValues'
import type { Bank } from '../bank'
import { readBody } from '../body'
import { chargeNow, findCharge } from '../charges/register'
import { treasury } from '../products/banks'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { recogniseFpsCode } from './shops'

const { CHARGE, SERVICE, UCHARGE, BUDGET, INDIVIDUAL, LEGAL } = qrDocTypes
const unknown = 'Банк не смог распознать этот код'

const house = {
  city: 'Москва',
  street: 'ул. Садовая',
  house: 'д. 12',
  address: 'Москва, ул. Садовая, д. 12, кв. 45',
  period: 'прошлый месяц',
}

const bills = [
  {
    id: 'qr-1',
    payDocId: '10АВ123456-01-6011',
    payDocNumber: '6011',
    docRest: '4120.00',
    ...house,
    billFor: 'Содержание жилья',
    serviceName: 'Содержание и ремонт',
    executorLEName: 'ООО «Уютный дом»',
    payeeName: 'ООО «Уютный дом»',
    payeeInn: '7704123456',
    payeeKpp: '770401001',
    account: '40702810000000009003',
    bankBic: '044525225',
  },
  {
    id: 'qr-2',
    payDocId: '10АВ123456-02-6012',
    payDocNumber: '6012',
    docRest: '612.40',
    ...house,
    billFor: 'Плата за наём',
    executorLEName: 'Департамент городского имущества',
    payDocuments: [{ id: '1' }],
    payeeName: 'Казначейство России',
    payeeInn: '7727406020',
    payeeKpp: '770801001',
    account: '03100643000000018500',
    bankBic: treasury.bic,
    kbk: '18210604012021000110',
    oktmo: '45382000',
  },
]

const services = (list: readonly (readonly [id: string, name: string])[], qrData: object) => ({
  docType: SERVICE,
  doc: { paymentServices: list.map(([id, name]) => ({ id, name })), qrData },
})

/** Reads the code of a receipt: fields with "|" between them, and the sum in kopecks. */
function recogniseReceipt(bank: Bank, text: string): object {
  const fields = new Map(text.split('|').map(part => [part.split('=')[0], part.slice(part.indexOf('=') + 1)]))
  const field = (name: string) => fields.get(name)
  const amount = /^\d+$/.test(field('Sum') ?? '') ? divideAmount(field('Sum'), 100, 2) : undefined
  const charge = findCharge(bank, field('UIN'))
  if (charge) return { docType: CHARGE, doc: {}, external: [chargeNow(bank, charge)] }
  if (field('ELS')) return { docType: UCHARGE, doc: {}, external: bills }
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
  const [, PersAcc = refuse(unknown), kopecks] = /^(\d{10})(\d{10})$/.exec(code) ?? []
  return services([['4103', 'Квартплата']], { PersAcc, sum: divideAmount(kopecks, 100, 2) })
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
    const link = URL.canParse(rawQR) ? new URL(rawQR) : undefined
    if (!link?.hostname.endsWith('.sbp.example')) refuse(unknown)
    return context.json(recogniseFpsCode(bank, context.get('customer'), link))
  })
}
