/*
 * Lists the history rows of a request for a bank service, which is read as a payment too and so
 * borrows the payments' aliases, change rows and schedule. The bank's note and the files lead the
 * list, followed by the operation's details, the service with its product, the fee, the delivery
 * and the product that pays. Builders take the fields they need from the request and hand them to
 * the shared field helpers.
 */
import { deliveryAddressRequisite } from '@/i18n/details'
import { getProductTitle } from '@/products/helpers/productTexts'
import { historyFields } from '../fields/historyFields'
import { filledFieldItems } from '../fields/listRows'
import { findProductById } from '../lookups'
import { periodicChangeFields } from '../periodic/periodicRows'
import type { BankServiceRequest } from '../requestRecords'
import { HistoryItemId } from '../rows'
import { documentRenderer, type RowBuilder } from './documentRenderer'
import { changeRows, docMoment, type Payment, paymentAliases, schedule } from './payments/blocks'
import { deliveryWay } from './requestBlocks'

type Request = Payment & BankServiceRequest

const {
  attachments,
  branch,
  client,
  clientDocument,
  commission,
  commissionDetails,
  custom,
  docNumber,
  noteFromBank,
  offer,
  operationType,
  product,
} = historyFields

/** The product that the service is for. */
const servedProduct: RowBuilder<Request> = request => {
  // A credit goes a way of its own: its title comes from the product found by id, and the number
  // goes along as a separate argument. Other types, and requests without a type, are left to the
  // common product row. The label is the same both ways.
  const { productId: id, productNumber: number, productIsoCode: iso, productType: type } = request
  if (type !== 'credit') return product({ id, number, iso, type }, { name: 'user/bankServices/servicePickerLabel' })
  return custom(getProductTitle(findProductById(id)), 'user/bankServices/servicePickerLabel', number)
}

/**
 * The offer is read from offerta as well as from offer. The two file rows stay apart because one
 * holds the single formed document, wrapped in a list under its own name, and the other the
 * request's own attachments.
 */
export const bankServiceRenderer = documentRenderer<Request>({
  aliases: { ...paymentAliases, offer: ['offerta', 'offer'] },
  rows: [
    request => noteFromBank(request, { before: true }),
    ({ document }) =>
      document && attachments([document], { name: 'history/formedDocuments', withView: true, before: true }),
    ({ attachments: files }) => attachments(files, { withView: true, before: true }),
    periodicChangeFields.paymentName,
    operationType,
    ({ paySystemOperationId }) => custom(paySystemOperationId, 'history/paySystemOperationId'),
    docMoment,
    docNumber,
    ({ branchName: name, branchBic: bic }) => branch({ name, bic }),
    ...changeRows,
    client,
    clientDocument,
    ({ serviceName }) => custom(serviceName, 'history/serviceName', undefined, [HistoryItemId.SERVICE_NAME]),
    servedProduct,
    commission,
    commissionDetails,
    deliveryWay,
    ({ delivery }) => custom(deliveryAddressRequisite(delivery?.address), 'delivery/address'),
    ({ commissionProductId: id, commissionNumber: number, commissionIsoCode: iso, commissionType: type }) =>
      product({ id, number, iso, type }, { name: 'user/bankServices/comissionPickerLabel' }),
    offer,
    filledFieldItems,
    schedule,
  ],
})
