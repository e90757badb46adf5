/*
 * Builds the history rows of requests for a new card, ordinary or credit, from one list.
 * cardOpening fixes the kind of card once, while whether the rows are for a confirmation is given
 * anew with each rendering. The kind decides which fallbacks, numbers and extra credit rows are
 * used. Aliases first bring the differing field names of the requests together, so that the
 * builders below read one name for each value. The code word and the credit files also depend on
 * the store or on the links of uploads.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { isZero } from '@/core/money'
import { getState } from '@/core/store/store'
import { serverDate } from '@/i18n/dates/format'
import { deliveryAddressRequisite } from '@/i18n/details'
import { localize } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { formatPhoneFromServer } from '@/i18n/numbers/phones'
import { convertMonthsToText } from '@/i18n/periods'
import { attachmentLinks } from '@/ui/documents/attachmentLinks'
import { attachmentItems } from '../fields/attachmentItems'
import { DynamicFieldsFormatter, type DynamicFieldsStrategy } from '../fields/DynamicFieldsFormatter'
import { historyFields } from '../fields/historyFields'
import type { CardHolder, CardOpeningRequest } from '../requestRecords'
import { HistoryItemId } from '../rows'
import { type Aliases, documentRenderer, type RowBuilder } from './documentRenderer'
import { branchAliases, requestHead } from './requestBlocks'

const { base64Image, cardEmbossedName, cardHolderName, commission, commissionDetails, custom } = historyFields
const { noteFromBank, objectList, objectListAsItem, offer, product } = historyFields

type Row = RowBuilder<CardOpeningRequest>

/**
 * Card and account numbers share one name here, such as firstPayFromCardNumber, which may hold the
 * number of an account: with only fromAccount filled, the payer's row still appears.
 */
const aliases: Aliases<CardOpeningRequest> = {
  ...branchAliases,
  name: ['name', 'customer'],
  fromId: ['fromId', 'firstPayFrom'],
  restTransferDest: ['restTransferDest', 'transRestId'],
  firstPayFromCardNumber: ['firstPayFromCardNumber', 'firstPayFromAccountNumber', 'fromCard', 'fromAccount'],
  restTransferCardNumber: ['restTransferCardNumber', 'restTransferAccountNumber', 'cardTransRest', 'accTransRest'],
  fromCurrencyIsoCode: ['firstPayFromIsoCode', 'fromIsoCode'],
  restTransferDestIsoCode: ['restTransferDestIsoCode', 'transRestIsoCode'],
  cardAccountId: ['cardAccountId', 'accountId'],
  blockPassQuestion: ['blockPassQuestionOther', 'blockPassQuestion'],
}

/** The label of the product that pays for a new card: it says what the product pays. */
export function payerLabel(hasFee: boolean, hasFirstPay: boolean) {
  // Equal flags mean both payments or neither, and both cases get the joint label. With a fee of
  // 500 and no first payment the flags differ, and the label is 'cards/commissionFrom'.
  if (hasFee === hasFirstPay) return 'cards/firstPayAndCommissionFrom'
  return hasFee ? 'cards/commissionFrom' : 'cards/firstPayFrom'
}

/**
 * The bin of the paying card is passed on only if withBin is set, which cardOpening does for
 * ordinary cards and not for credit ones.
 */
const paymentRows =
  (withBin: boolean): Row =>
  request => {
    // A single firstPay takes the place of the whole firstPays list, so the two are never shown
    // together. With neither, the list is empty, and only the fee can decide the payer's label.
    const list = request.firstPay ? [request.firstPay] : (request.firstPays ?? [])
    const { fromId: id, firstPayFromCardNumber: number, fromCurrencyIsoCode: iso, fromType: type } = request
    // The fee is tested by its amount and not by its presence, since a request may carry a fee of
    // '0.00'. Such a request with one first payment gets 'cards/firstPayFrom'.
    const name = payerLabel(!isZero(request.commission?.amount), list.length > 0)
    return [
      objectListAsItem({
        list,
        listTitle: 'cards/firstPaysHeader',
        nameKey: 'description',
        valueKey: 'sum',
        currencyKey: 'currencyIsoCode',
        checking: () => list.length > 0,
      }),
      product({ id, number, iso, type, bin: withBin ? request.fromCardBin : undefined }, { name }),
    ]
  }

const holderRows: Row = request => {
  // The holder is taken from one source as a whole. If cardHolder is there but lacks a phone,
  // holderPhone is not used to fill the gap.
  const holder: CardHolder = request.cardHolder ?? {
    passportDateIssuer: request.holderPassportIssue,
    passportSerialNumber: request.holderPassportNumber,
    birthdate: request.holderBirthDate,
    phone: request.holderPhone,
  }
  const { passportSerialNumber: number, passportDateIssuer: issue } = holder
  // The document row needs both the number and the issuer, as its text joins them; with one
  // missing the value is empty.
  return [
    cardEmbossedName(request, { name: 'cards/cardName2' }),
    cardHolderName(request),
    custom(
      number && issue && localize('history/clientHolderDocumentValue', number, issue),
      'history/clientHolderDocument',
    ),
    custom(serverDate(holder.birthdate), 'cards/holderBirthDate'),
    custom(formatPhoneFromServer(holder.phone), 'cards/holderPhone'),
  ]
}

const codeWordRow: Row = ({ codeword, additionalReqs }) => {
  // Either the request itself or the bank's settings can ask for the mask. The settings are read
  // from the store at each rendering, so a later change to them takes effect without building the
  // renderer again.
  const isMasked = additionalReqs?.hideCodeWord || selectData(dataIds.CONFIGS)(getState()).cardInfo?.codeword?.mask
  // Each character turns into one asterisk, so the length stays visible: 'Сокол' becomes '*****'.
  // The u flag counts a character outside the basic plane once, and the s flag covers line breaks
  // too.
  return custom(isMasked ? codeword?.replace(/./gsu, '*') : codeword, 'cards/codeWord')
}

/**
 * Credit card requests may keep the office inside delivery instead of in fields of their own. The
 * own fields come first, and the inner ones are used only where those are empty.
 */
const deliveryRows =
  (withFallbacks: boolean): Row =>
  ({ delivery, ...request }) => {
    const inner = withFallbacks ? delivery : undefined
    // The address in delivery is used for both kinds of card, unlike the other inner fields. After
    // it comes the request's own office address, and for credit cards the office address within
    // delivery is the last resort.
    const address = deliveryAddressRequisite(delivery?.address) || request.deliveryDivisionAddress
    return [
      custom(request.deliveryRule || inner?.deliveryRule, 'delivery/deliveryType'),
      custom(request.deliveryRegion || inner?.regionName, 'delivery/deliveryRegion'),
      custom(request.deliveryDivision || inner?.divisionName, 'delivery/deliveryDivision'),
      custom(address || inner?.divisionAddress, 'delivery/address'),
    ]
  }

/** Until the request is signed, its files have the addresses of uploads, then addresses under the request. */
const creditCardAttachmentStrategy =
  (isConfirm: boolean): NonNullable<DynamicFieldsStrategy['attachment']> =>
  (files, options, entity) =>
    attachmentItems(files, {
      ...options,
      // The id of the request is needed only for the second kind of link, so the entity must be
      // passed to the formatter below for files in the history.
      generator: (fileId, action) =>
        isConfirm
          ? attachmentLinks.getLink(fileId, action)
          : attachmentLinks.getCreditCardAttachLink(entity?.id, fileId, action),
    })

/**
 * The limit is shown only if both the sum and the currency are known. Its id is set after the
 * spread so that it replaces whatever custom gave: AMOUNT in the history and none on confirmation.
 * The currency of the requisites is the request's own, or else the card's.
 */
const creditRows = (isConfirm: boolean): readonly Row[] => [
  ({ creditLimit, cardCurrencyIsoCode: currencyIso }) =>
    Boolean(creditLimit && currencyIso) && {
      ...custom(getFormattedAmount(creditLimit, { currencyIso }), 'cards/creditLimit'),
      id: isConfirm ? undefined : HistoryItemId.AMOUNT,
    },
  ({ term }) => custom(term && convertMonthsToText(Number(term)), 'credits/creditTerm'),
  entity =>
    new DynamicFieldsFormatter(
      { attachment: creditCardAttachmentStrategy(isConfirm) },
      { currencyIso: entity.isoCode ?? entity.cardCurrencyIsoCode, entity },
    ).apiDynamicFieldGroups(entity.requisiteGroups),
]

const cardOpening = (isCredit: boolean) =>
  documentRenderer<CardOpeningRequest>({
    aliases,
    // The rows are a function here, and not a fixed list, because the credit rows differ between
    // the confirmation and the history. Their order in the list is the order on the page.
    rows: ({ isConfirm }) => [
      ...requestHead,
      ({ cardKindName }) => custom(cardKindName, 'cards/openingCardKind'),
      ({ cardType }) => custom(cardType, 'cards/openingCardType'),
      ({ cardProduct }) => custom(cardProduct, 'cards/cardProduct'),
      ({ cardCurrencyIsoCode }) => custom(cardCurrencyIsoCode, 'cards/cardCurrency'),
      request => isCredit && custom(request.creditProduct, 'credits/creditProgram', request.creditDescription),
      ({ cardAccountId: id, cardAccount: number, cardAccountIsoCode: iso }) =>
        product({ id, number, iso }, { name: 'cards/cardAccount' }),
      ({ cardMntPaySchemeName }) => custom(cardMntPaySchemeName, 'cards/cardServiceScheme'),
      paymentRows(!isCredit),
      ({ restTransferDest: id, restTransferCardNumber: number, restTransferDestIsoCode: iso }) =>
        product({ id, number, iso }, { name: 'cards/restTransferDest2' }),
      holderRows,
      ({ blockPassQuestion }) => custom(blockPassQuestion, 'cards/blockPassQuestion2'),
      ({ blockPass }) => custom(blockPass, 'cards/blockPass2'),
      codeWordRow,
      ({ phoneNumberSet: phones = [] }) =>
        custom(phones.join('; '), phones.length > 1 ? 'cards/sms/phonesLabel' : 'cards/sms/phoneLabel'),
      deliveryRows(isCredit),
      ({ limits: list, cardCurrencyIsoCode: defaultCurrency }) =>
        objectList({
          list,
          nameKey: 'shortText',
          valueKey: 'sum',
          noMoneyValueKey: 'operationCount',
          isMoneyByValueKey: true,
          defaultCurrency,
        }),
      ...(isCredit ? creditRows(isConfirm) : []),
      commission,
      commissionDetails,
      noteFromBank,
      ({ image }) => base64Image(typeof image === 'object' ? image.image : image, 'cards/image'),
      offer,
    ],
  })

export const cardOpenRequestRenderer = cardOpening(false)
export const creditCardOpenRequestRenderer = cardOpening(true)
