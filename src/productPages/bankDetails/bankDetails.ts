/*
 * Works out which bank details a product has and where the bank keeps them. The print link and the
 * mailing share `bankDetailsPath`, so both concern the same document.
 */
import { path } from '@/core/api/path'
import { emailActions, tellMailing } from '@/documents/emailActions'
import { localizeText } from '@/i18n/translate'
import { getProductUrl } from '@/products/helpers/kinds'
import type { BankingDetail, ProductRecord } from '@/products/productRecords'

/** The rows that the bank has sent, or else the four that every payer needs. */
export function bankDetailsOf({ bankingDetails = [], paymentRequisites }: ProductRecord): readonly BankingDetail[] {
  // A row needs a name, a value and an order other than 0 to count.
  const rows = bankingDetails.filter(({ name, value, order }) => name && value && order)
  // `toSorted` returns a copy, so the product's own list keeps its order.
  if (rows.length > 0) return rows.toSorted((one, other) => (one.order ?? 0) - (other.order ?? 0))
  if (!paymentRequisites) return []
  // Missing requisites become empty strings, so there are four rows here even if some have no
  // value.
  const { bic = '', corrAccount = '', name = '', account = '' } = paymentRequisites
  return [
    { name: localizeText('bankingDetails/bic'), value: bic },
    { name: localizeText('bankingDetails/corrAccount'), value: corrAccount },
    { name: localizeText('bankingDetails/bankTitle'), value: name },
    { name: localizeText('bankingDetails/accountNo'), value: account },
  ]
}

/**
 * Brokerage accounts have a path of their own, the other products start with the address of their
 * kind.
 */
export const bankDetailsPath = (product: ProductRecord) =>
  product.entityType === 'BROKERAGEACCOUNT'
    ? path`broker/accounts/${product.id}/paymentRequisites`
    : path`${getProductUrl(product) ?? ''}/${product.id}/paymentRequisites`

export async function mailBankDetails(product: ProductRecord, email: string) {
  const reply = await emailActions.sendByEmail({ storedDataId: {}, email }, `v1/${bankDetailsPath(product)}/mail`)
  tellMailing(reply, 'products')
}
