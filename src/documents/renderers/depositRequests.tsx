/*
 * Turns a request to close a deposit and a request to open one into their history rows. Both
 * tables go through documentRenderer, which resolves the aliases first, runs the builders in order
 * and flattens what they return, so a builder can drop its row by returning a falsy value. The
 * closing table relies on aliases to merge the fields it reads. The opening table resolves its
 * alternatives in the builders instead, mostly by taking a value from the request and falling back
 * to depoType. Additional terms are found by their sysName and end up either as the description of
 * another row or as rows of their own.
 */
import { givenAddress } from '@/core/address'
import { type Amount, isZero, parseAmount } from '@/core/money'
import { date } from '@/i18n/dates/format'
import { depositPercentTermInfo } from '@/i18n/details'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { decimalText } from '@/i18n/numbers/decimal'
import { getProductNumber, getProductTitle } from '@/products/helpers/productTexts'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { attachmentLinks } from '@/ui/documents/attachmentLinks'
import { historyFields } from '../fields/historyFields'
import { findProductById } from '../lookups'
import type { DepositRequest } from '../requestRecords'
import { type HistoryItem, HistoryItemId } from '../rows'
import { documentRenderer, type RowBuilder } from './documentRenderer'
import { branchAliases, branchRow } from './requestBlocks'

/**
 * A builder that is listed bare in a table gets the resolved document as its sole argument, so it
 * works with its default name and options.
 */
const { client, clientDocument, closeType, custom, docDate, docNumber, noteFromBank, offer, operationType, product } =
  historyFields

type Row = RowBuilder<DepositRequest>

/**
 * A falsy result of the parsing is returned as it is, so a missing rate never becomes a lone
 * percent sign.
 */
const percent = (rate: Amount | undefined) => {
  const number = parseAmount(rate)
  return number && `${decimalText(number)}%`
}

/**
 * Builders see the merged fields, not the raw ones. With an empty toProductId and an
 * endTransferToCardId of "c1", toId becomes "c1". The name toId is not in its own list, so a value
 * that arrives under it is replaced. The amount row is left out when isZero accepts the amount,
 * and otherwise gets the AMOUNT id after the spread, so that this id wins.
 */
export const depositCloseRequestRenderer = documentRenderer<DepositRequest>({
  aliases: {
    ...branchAliases,
    depositId: ['depositId', 'fromAccountId'],
    toId: ['toProductId', 'endTransferToCardId', 'endTransferToAccountId'],
    toNumber: ['endTransferToCard', 'endTransferToAccount'],
    currencyIsoCode: ['currencyISOCode', 'currencyIsoCode'],
  },
  rows: [
    operationType,
    noteFromBank,
    closeType,
    docDate,
    docNumber,
    branchRow,
    client,
    clientDocument,
    ({ depositTypeName }) => custom(depositTypeName, 'deposits/type'),
    ({ depositId: id, fromAccount: number, currencyIsoCode: iso }) =>
      product({ id, number, iso }, { name: 'accounts/account' }),
    ({ amount, currencyIsoCode: currencyIso }) =>
      !isZero(amount) && {
        ...custom(getFormattedAmount(amount, { currencyIso }), 'cards/balance'),
        id: HistoryItemId.AMOUNT,
      },
    ({ currencyIsoCode }) => custom(currencyIsoCode, 'common/currency'),
    ({ percentRate }) => custom(percent(percentRate), 'deposits/interestRate'),
    ({ term }) => custom(term, 'deposits/closeDate'),
    ({ toId: id, toNumber: number, currencyISOCode: iso }) =>
      product({ id, number, iso }, { name: 'common/transferRestTo' }),
    offer,
  ],
})

/**
 * Gives the first term with exactly this sysName, or undefined if the request has no terms.
 * Everything that reads additional terms for a row goes through here.
 */
const termOf = ({ additionalTerms }: DepositRequest, sysName: string) =>
  additionalTerms?.find(term => term.sysName === sysName)

/** The bank's own words, which may be a key of the dictionary. */
const termValue = (request: DepositRequest, sysName: string) => {
  const value = termOf(request, sysName)?.value
  // An empty value counts as a missing one, so the row that uses it as a description simply has
  // none.
  return value ? localize.serverKey(value) : undefined
}

/**
 * Makes a builder for a term that names itself: both the label and the value come from the
 * request. The unit follows the value without a space, so a value shown as 5 with the unit % reads
 * 5%.
 */
const termRow =
  (sysName: string, unit = ''): Row =>
  request => {
    const term = termOf(request, sysName)
    // A term without a value gives no row, even if its name is filled.
    if (!term?.value) return false
    const value = localize.serverKey(term.value)
    return {
      name: localize.serverKey(term.name),
      value: unit ? (
        <>
          {value}
          {unit}
        </>
      ) : (
        value
      ),
      check: true,
    }
  }

/**
 * Makes a builder for a sum in the currency of the request. The amount is picked by a callback
 * because several sums may come from the request or from depoType.
 */
const amountRow =
  (label: TextKey, amountOf: (request: DepositRequest) => Amount | undefined, id?: HistoryItemId): Row =>
  request => {
    const currencyIso = request.currencyISOCode
    // Without a currency there is no row, whatever the amount. The id is written after the spread,
    // so it replaces the one from custom even when the caller gives none.
    return Boolean(currencyIso) && { ...custom(getFormattedAmount(amountOf(request), { currencyIso }), label), id }
  }

/**
 * Undefined means that nothing is known and gives no row, while false gives a row that says no.
 * Callers therefore combine their sources with ?? and not ||: a depReplenishment of false has to
 * win over a depoType.replenishment of true.
 */
const flagRow = (label: TextKey, flag: boolean | undefined, yes: TextKey, description?: HistoryItem['description']) =>
  flag !== undefined && custom(localize(flag ? yes : 'common/no'), label, description)

/** One of the customer's products, or its number and currency from the request. */
function productRow(label: TextKey, id: string | undefined, number: string | undefined, currency: string | undefined) {
  const own = findProductById(id)
  if (own) return custom(getProductTitle(own, true), label, getProductNumber(own))
  // A product that is not found needs both parts: 1234 and RUR give "1234 (RUR)", but a number
  // alone gives no row.
  return Boolean(number && currency) && custom(`${number} (${currency})`, label)
}

/**
 * The order is the same as in the toId aliases of the closing table. Because of || an empty string
 * falls through to the next field.
 */
const endProductId = (request: DepositRequest) =>
  request.endTransferToProductId || request.endTransferToCardId || request.endTransferToAccountId
/**
 * Used together with endProductId by two rows that exclude each other: the prolongation row needs
 * both a product that is not found and an empty number, and in that case productRow returns false
 * for the account row.
 */
const endNumber = (request: DepositRequest) => request.endTransferToCard || request.endTransferToAccount

const termsTable: Row = ({ additionalTerms, attachments }) => {
  // The attachment is offered only if the request has additional terms, and only the first one is
  // used.
  const fileId = additionalTerms?.length ? attachments?.[0]?.id : undefined
  if (!fileId) return false
  const link = (
    <StyledLink to={givenAddress(attachmentLinks.getLink(fileId))}>
      {localize('deposits/open/additionalTermsTable')}
    </StyledLink>
  )
  return { name: true, value: link, check: true }
}

const customerName: Row = ({ additionalReqs }) => {
  const name = additionalReqs?.name
  // The type is checked at run time, so a name of another type gives no row instead of reaching
  // client.
  return typeof name === 'string' && client({ name })
}

/**
 * Texts and sums fall back to depoType with ||, so an empty value on the request is skipped,
 * whereas the flags use ?? to keep an explicit false. PARAM_01 to PARAM_03 serve as descriptions
 * of the replenishment, term and rate rows. PARAM_04 to PARAM_10 have rows of their own near the
 * end, with PARAM_10 first.
 */
export const depositOpenRequestRenderer = documentRenderer<DepositRequest>({
  rows: [
    termsTable,
    operationType,
    noteFromBank,
    docDate,
    docNumber,
    customerName,
    ({ depositTypeName }) => custom(depositTypeName, 'deposits/open/depositType'),
    amountRow('deposits/depositAmount', ({ amount }) => amount, HistoryItemId.AMOUNT),
    ({ depConditions, depoType }) => custom(depConditions || depoType?.conditions, 'deposits/depositTerms'),
    amountRow(
      'deposits/irreducibleAmount',
      ({ depIrreducibleAmt, depoType }) => depIrreducibleAmt || depoType?.depIrreducibleAmt,
    ),
    amountRow('deposits/minAmount', ({ depMinAmt, depoType }) => depMinAmt || depoType?.minAmount),
    amountRow('deposits/maxAmount', ({ depMaxAmt, depoType }) => depMaxAmt || depoType?.maxAmount),
    request => {
      // The term picked from a range counts only if the request has no plain term. If both are
      // empty the row is dropped, and the PARAM_02 description with it.
      const term = request.term || request.chosenTermFromRange
      return (
        Boolean(term) &&
        custom(localize('deposits/offer/period', term), 'deposits/term', termValue(request, 'PARAM_02'))
      )
    },
    request => custom(percent(request.percentRate), 'deposits/interestRate', termValue(request, 'PARAM_03')),
    request =>
      flagRow(
        'deposits/allowReplenishment',
        request.depReplenishment ?? request.depoType?.replenishment,
        'deposits/open/replenishmentYes',
        termValue(request, 'PARAM_01'),
      ),
    ({ depCapitalization, depoType }) =>
      flagRow('deposits/allowCapitalization', depCapitalization ?? depoType?.capitalization, 'common/yes'),
    ({ depWithdrawal, depoType }) =>
      flagRow('deposits/allowPartialWithdrawal', depWithdrawal ?? depoType?.withdrawal, 'deposits/open/withdrawYes'),
    ({ depPercTerm, depoType }) => {
      // The request holds just a code, so it is wrapped into the shape of depoType.percentTerm,
      // which lets depositPercentTermInfo take either source.
      const term = depPercTerm ? { code: depPercTerm, name: '' } : depoType?.percentTerm
      return term && custom(depositPercentTermInfo(term), 'deposits/percentTermInfo')
    },
    ({ fromProductId, fromCardId, fromAccountId, fromCard, fromAccount, currencyISOCode }) =>
      productRow(
        'deposits/open/depositSource',
        fromProductId || fromCardId || fromAccountId,
        fromCard || fromAccount,
        currencyISOCode,
      ),
    ({ accrualType, accrualTypeText }) =>
      Boolean(accrualType) && custom(accrualTypeText, 'deposits/open/percentChooseRecipientType'),
    ({ percentToCardId, percentToCard, currencyISOCode }) =>
      productRow('deposits/open/percentCard', percentToCardId, percentToCard, currencyISOCode),
    ({ percentToAccountId, percentToAccount, currencyISOCode }) =>
      productRow('deposits/open/percentAccount', percentToAccountId, percentToAccount, currencyISOCode),
    request =>
      !findProductById(endProductId(request)) &&
      !endNumber(request) &&
      custom(localize('deposits/prolong'), 'deposits/afterTermEnd'),
    request =>
      productRow('deposits/open/periodEndAccount', endProductId(request), endNumber(request), request.currencyISOCode),
    ({ accountNumber: number }) => product({ number, type: 'account' }, { name: 'deposits/openedAccount' }),
    ({ closeDate }) => custom(date(closeDate), 'deposits/closeDate'),
    termRow('PARAM_10', '%'),
    termRow('PARAM_04'),
    termRow('PARAM_05'),
    termRow('PARAM_06'),
    termRow('PARAM_07'),
    termRow('PARAM_08'),
    termRow('PARAM_09'),
    offer,
  ],
})
