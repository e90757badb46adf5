/*
 * Serves the catalogue of bank services and takes applications for them. The application route
 * hands its body to applyService, which makes sure that the service suits the product, turns the
 * sent values into printable fields and settles the delivery, then returns one request for
 * serveRequest to carry through. A failed check ends in refuse. For a service with a document the
 * request also gets an execute step, which draws up the file and announces the outcome through the
 * customer's store.
 */
import * as v from 'valibot'
import { operationKeys } from '@/core/serverValues'
import { DocType } from '@/documents/documentTypes'
import type { ServiceField } from '@/productPages/bankServices/bankServiceSlice'
import type { Bank } from '../bank'
import { optionalText, readBody } from '../body'
import { type Customer, fullNameOf } from '../customer'
import { pdfOf } from '../documents/pdf'
import { type BankRequest, serveRequest } from '../documents/serveRequest'
import { uploadedFiles } from '../forms/files'
import { countries } from '../forms/places'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { deliveryFields, deliveryOrder } from './delivery'
import { demoServices, type SandboxService } from './demoServices'
import { needProduct } from './servedProduct'

const question = v.object({ serviceId: v.string() })

/**
 * Missing fieldValues become an empty object, so applyService can look up each field without a
 * check, and a mandatory one is still found to be blank.
 */
const application = v.object({
  ...question.entries,
  productId: v.string('Выберите продукт'),
  commissionProductId: optionalText,
  delivery: v.optional(deliveryOrder),
  fieldValues: v.optional(v.record(v.string(), v.union([v.string(), v.number(), v.boolean()])), {}),
})

const findService = (id: string) => demoServices.find(service => service.id === id)
const needService = (id: string) => findService(id) ?? refuse('Такой услуги нет')

const countryChoices = countries.map(({ code, nameShort }) => ({ code, label: nameShort }))

/** The field as the request's details show it, its choices by their names. */
function filledField(field: ServiceField, sent: string | number | boolean = '') {
  const { name, reqType, mandatory, dictionaryName } = field
  // The field's own list wins over the countries dictionary. With neither, valueList stays
  // undefined and the value is shown as it was sent.
  const valueList = field.valueList ?? (dictionaryName === 'countries' ? countryChoices : undefined)
  // Only an empty string counts as blank, so false and 0 are kept. The empty array for an optional
  // field disappears in applyService's flatMap.
  if (sent === '') return mandatory ? refuse(`Заполните поле «${name}»`) : []
  const labelOf = (code: string) =>
    valueList?.find(one => one.code === code)?.label ?? refuse(`Проверьте поле «${name}»`)
  const value = String(sent)
  if (reqType === 'boolean') return { name, type: reqType, value, valueLabel: sent ? 'Да' : 'Нет' }
  // Several choices come as one string parted by tabs: codes 1 and 3 of the field 'papers' become
  // «Чек» and «Переписка», again with a tab between them. A single unknown code refuses the whole
  // application.
  return { name, type: reqType, value, valueLabel: valueList ? value.split('\t').map(labelOf).join('\t') : value }
}

/** For a service with a document: the signature's answer has its id, and it is announced when it is ready. */
function documentFields(bank: Bank, customer: Customer, { name = '', document: outcome }: SandboxService, number = '') {
  // The id is made before the PDF exists because the signature's answer already carries it. drawUp
  // must store the file under this same id.
  const document = { id: bank.newId(), fileName: `${name}.pdf`, fileType: 'application/pdf' }
  const store = bank.storeOf(customer.id)
  async function drawUp(docId: string) {
    const rows = [
      ['Клиент', fullNameOf(customer)],
      ['Счет или карта', number],
    ] as const
    const pdf = await pdfOf({ title: name, blocks: [{ rows }] })
    // The file is stored and the order gets its document before success is announced, so whoever
    // hears the news can already find both.
    uploadedFiles(bank, customer).set(document.id, new File([pdf], document.fileName, { type: document.fileType }))
    bank.documents.addFields(docId, { document })
    store.announce(operationKeys.BANK_SERVICE_SUCCESS, docId)
  }
  return {
    secretFields: { document },
    execute({ id }) {
      // Drawing up is not awaited, so execute returns before the PDF is made. For 'lost' neither
      // branch runs and nothing is announced.
      if (outcome === 'ready') void drawUp(id)
      if (outcome === 'failed') store.announce(operationKeys.BANK_SERVICE_FAILURE, id)
    },
  } satisfies Partial<BankRequest>
}

function applyService(bank: Bank, customer: Customer, body: v.InferOutput<typeof application>): BankRequest {
  const service = needService(body.serviceId)
  const { product, type, number, target } = needProduct(bank, customer, body.productId)
  // The request can name any pair of product and service, so both the product's flag and its list
  // of services are checked here, whatever the page offered.
  if (!product.actions?.canBankServiceUse || !product.allowedBankServices?.some(({ id }) => id === service.id)) {
    refuse('К этому продукту услугу применить нельзя')
  }
  // A label is text on the form, not an input, so no value is looked for.
  const fieldValues = (service.fields ?? [])
    .filter(({ reqType }) => reqType !== 'label')
    .flatMap(field => filledField(field, body.fieldValues[field.id]))
  // A service without deliveryTypes leaves this undefined: a delivery sent for it is ignored, and
  // the spread into the model adds nothing.
  const delivery =
    service.deliveryTypes &&
    deliveryFields(body.delivery, {
      type: ({ deliveryType }) => service.deliveryTypes?.includes(deliveryType),
      // A branch qualifies by its flag for all services or by naming this one: branch 7802 names
      // only 502.
      division: ({ allBankService, bankServices }) =>
        allBankService || bankServices?.some(({ id }) => id === service.id),
    })
  return {
    model: {
      serviceName: service.name,
      productId: product.id,
      productNumber: number,
      productType: type,
      productIsoCode: product.currencyIsoCode,
      fieldValues,
      ...delivery,
    },
    target,
    rows: [
      ['Услуга', service.name],
      ['Способ получения', delivery?.deliveryRule],
    ],
    fee: { amount: service.fee ?? 0, payerId: body.commissionProductId },
    ...(service.document && documentFields(bank, customer, service, number)),
  }
}

export function bankServiceRoutes(routes: Routes, bank: Bank) {
  // The fields named before the rest are left out of the list. A new field that the client must
  // not see has to be named here and in the details route below.
  const list = demoServices.map(({ fields, deliveryTypes, documentGeneration, fee, document, ...listed }) => listed)
  routes.get('/v1/bankServices', context => context.json({ list }))

  routes.get('/v1/bankServices/:id', context => {
    const service = findService(context.req.param('id'))
    // Keys set to undefined vanish in JSON, so fee and document stay on the server, while
    // documentGeneration still tells the client that a document will follow.
    return service ? context.json({ ...service, fee: undefined, document: undefined }) : context.notFound()
  })

  routes.post('/v1/bankServices/application/commission', async context => {
    // A service without a fee costs 0. The fee is fixed, so both ends of the range are the same.
    const { fee = 0 } = needService((await readBody(context, question)).serviceId)
    return context.json({ minAmount: fee, maxAmount: fee, currencyIsoCode: 'RUR' })
  })

  routes.post('/v1/bankServices/application/offer', async context => {
    needService((await readBody(context, question)).serviceId)
    return context.json({ result: true })
  })

  serveRequest(routes, bank, {
    method: 'PUT',
    path: '/v1/bankServices/application',
    docType: DocType.bankService,
    title: 'Предоставление услуги',
    body: application,
    request: (body, customer) => applyService(bank, customer, body),
  })
}
