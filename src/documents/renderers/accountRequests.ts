/*
 * Lists the rows that the history shows for requests to open and to close an account. Both
 * renderers start with the shared head of a request, go on to the account and the fee, and end
 * with the bank's note and the offer. Row builders get the request with its fields under the names
 * set by the aliases, and a builder that gives false adds no row.
 */
import { compareAmounts } from '@/core/money'
import { localize } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { accountNumber as groupDigits } from '@/i18n/numbers/productNumbers'
import { historyFields } from '../fields/historyFields'
import type { AccountRequest } from '../requestRecords'
import { type Aliases, documentRenderer } from './documentRenderer'
import { branchAliases, requestHead } from './requestBlocks'

const { commission, commissionDetails, custom, noteFromBank, offer, product } = historyFields

/**
 * A fee may be charged to a card or to an account, so both numbers are read as commissionNumber,
 * and commissionSource needs no choice between them.
 */
const aliases: Aliases<AccountRequest> = {
  ...branchAliases,
  name: ['customer'],
  inn: ['customerInn'],
  commissionId: ['commissionProductId'],
  commissionNumber: ['commissionCardNumber', 'commissionAccountNumber'],
}

const commissionSource = ({
  commissionId: id,
  commissionNumber: number,
  commissionProductIsoCode: iso,
}: AccountRequest) => product({ id, number, iso }, { name: 'common/commissionFrom' })

/**
 * Strictly above zero: a fee of 0 does not count. The closing request uses this to leave out both
 * the fee and the product that pays it, while the opening one lists them without this check.
 */
const costsMoney = ({ commission: fee }: AccountRequest) => compareAmounts(fee?.amount, 0) > 0

const restOptions = localize.alias({
  TOBANK: 'accounts/close/transferOptions/toBank',
  TOPRODUCT: 'accounts/close/transferOptions/toProduct',
})

export const accountOpenRequestRenderer = documentRenderer<AccountRequest>({
  aliases,
  rows: [
    ...requestHead,
    ({ accountTypeName }) => custom(accountTypeName, 'accounts/type'),
    ({ currencyIsoCode }) => custom(currencyIsoCode, 'common/currency'),
    commission,
    commissionDetails,
    commissionSource,
    ({ accountNumber: number }) => product({ number, type: 'account' }, { name: 'accounts/openedAccount' }),
    noteFromBank,
    offer,
  ],
})

/**
 * Adds one alias to the shared ones: the product that receives the rest is a card or an account,
 * and either number arrives as toNumber.
 */
export const accountCloseRequestRenderer = documentRenderer<AccountRequest>({
  aliases: { ...aliases, toNumber: ['toCardNumber', 'toAccountNumber'] },
  rows: [
    ...requestHead,
    ({ accountTypeName }) => custom(accountTypeName, 'accounts/type'),
    ({ accountNumber }) => custom(groupDigits(accountNumber), 'accounts/number'),
    ({ rest, currencyIsoCode: currencyIso }) => custom(getFormattedAmount(rest, { currencyIso }), 'cards/balance'),
    ({ currencyIsoCode }) => custom(currencyIsoCode, 'accounts/currencyName'),
    ({ optionOfRest }) => custom(restOptions(optionOfRest), 'accounts/close/restTransferOptions'),
    ({ toProductId: id, toNumber: number, toIsoCode: iso, toCardBin: bin }) =>
      product({ id, number, iso, bin }, { name: 'common/transferRestTo' }),
    request => costsMoney(request) && commission(request),
    request => costsMoney(request) && commissionSource(request),
    noteFromBank,
    offer,
  ],
})
