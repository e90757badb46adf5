/*
 * Lists the rows of a request for an inquiry, from its files and head through the product, the fee
 * and the delivery to the notes. The aliases gather the differing field names of a card, an
 * account or a credit under one name, so that each row can read a single field.
 */
import { compareAmounts } from '@/core/money'
import { historyFields } from '../fields/historyFields'
import type { InquiryRequest } from '../requestRecords'
import { documentRenderer } from './documentRenderer'
import { deliveryWay } from './requestBlocks'

const {
  attachments,
  client,
  clientDocument,
  commission,
  commissionDetails,
  custom,
  docDate,
  docNumber,
  note,
  noteFromBank,
  operationType,
  product,
} = historyFields

/**
 * The product that pays the fee is left out only when both the fee and the product's id are known
 * and the fee is not above zero. With an id, a fee of 100 gives the row and a fee of 0 drops it;
 * without a fee or an id the comparison is skipped and the row is still built.
 */
export const inquiryRequestRenderer = documentRenderer<InquiryRequest>({
  aliases: {
    commissionId: ['commissionProductId'],
    commissionNumber: ['commissionCardNumber', 'commissionAccountNumber'],
    inquiryAccountNumber: ['inquiryAccountNumber', 'inquiryCardNumber', 'inquiryCreditNumber'],
  },
  rows: [
    ({ attachments: files }) => attachments(files, { name: 'history/formedDocuments', withView: true }),
    operationType,
    docDate,
    docNumber,
    client,
    clientDocument,
    ({ inquiryProductId: id, inquiryAccountNumber: number, inquiryIsoCode: iso }) =>
      product({ id, number, iso }, { name: 'inquiries/product' }),
    ({ inquiryTypeName }) => custom(inquiryTypeName, 'inquiries/name'),
    commission,
    commissionDetails,
    ({ commission: fee, commissionId: id, commissionNumber: number, commissionProductIsoCode: iso }) =>
      (!fee || !id || compareAmounts(fee.amount, 0) > 0) &&
      product({ id, number, iso }, { name: 'common/commissionFrom' }),
    deliveryWay,
    ({ delivery }) => custom(delivery?.address?.email, 'delivery/email'),
    ({ description }) => note({ comment: description }),
    noteFromBank,
  ],
})
