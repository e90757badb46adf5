/*
 * Builds the history rows of the customer's applications around the Faster Payments System:
 * linking and unlinking, joining or leaving, choosing the receiving product, and creating or
 * changing a subscription. Small shared builders produce the logo, heading, applicant and phone,
 * and each renderer combines them with its own rows. Tables that need the customer's products or
 * the configs are functions of the view, because a builder itself receives nothing but the
 * document. The renderers with checksToken set to always throw unless the provider data carries
 * the symbol of their own configuration, so that data has to be gathered before the rows are
 * requested.
 */
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { formatPhoneFromServer } from '@/i18n/numbers/phones'
import { numberByType } from '@/i18n/numbers/productNumbers'
import type { ProductRecord } from '@/products/productRecords'
import { historyFields } from '../../fields/historyFields'
import { fpsOfferHelpers } from '../../offer/fpsOfferHelpers'
import type { FpsApplication } from '../../requestRecords'
import { type HistoryItem, HistoryItemId } from '../../rows'
import { documentRenderer, type ProviderData, type RowBuilder } from '../documentRenderer'
import { dayOrMoment, listIn, operationId, ownProducts, phoneRow, withFpsBanks } from './fpsBlocks'

/**
 * Both fields serve only as further sources for aliases: fromClient for the client's name and from
 * for the id of the paying product.
 */
interface Application extends FpsApplication {
  readonly from?: string
  readonly fromClient?: string
}
type Row = RowBuilder<Application>

const { agreement, amount, client, custom, docDate, docNumber, logoFPS, offer, operationType, product, state } =
  historyFields

/**
 * Finds the product by id among the provided ones and describes it in one row, or in two for a
 * card: its number and the account behind it. The pair of labels follows that order. An id that
 * matches nothing still gives one row, with an undefined value.
 */
function fpsProductSourceRows(
  productId: string | undefined,
  { cards, accounts, deposits }: ProviderData,
  [label, accountLabel]: readonly [TextKey, TextKey] = ['history/productSource', 'history/cardAccount'],
): readonly HistoryItem[] {
  // A list that was not provided counts as empty. Cards are searched first, then accounts, then
  // deposits.
  const found = [cards, accounts, deposits]
    .flatMap(list => listIn<ProductRecord>(list))
    .find(({ id }) => id === productId)
  // Skips numberByType when there is no number, since a product may be missing or a card may lack
  // payment requisites.
  const grouped = (number: string | undefined) => number && numberByType(number, 'account')
  // The optional chaining sends an unknown product down this branch too, so below it found is
  // certain to be a card.
  if (found?.entityType !== 'CARD') return [custom(grouped(found?.number), label)]
  return [custom(found.number, label), custom(grouped(found.paymentRequisites?.account), accountLabel)]
}

const logo: Row = ({ docType }) => logoFPS({ type: docType })
const applicant: Row = ({ clientName }) => client({ name: clientName })
const linkedPhone: Row = ({ phoneNumber }) => phoneRow(formatPhoneFromServer(phoneNumber), 'fps/phone')

/**
 * Opens an application with its title, date and number. The title is a callback because it can
 * depend on the document: the application to join or leave picks it by fpsAgreement.
 */
const headOf = (title: (application: Application) => TextKey): readonly Row[] => [
  application => operationType(application, { value: localize(title(application)) }),
  dayOrMoment,
  docNumber,
]

/** The request that makes this bank the one at which the customer receives transfers. */
export const fpsLinkServiceRenderer = documentRenderer<Application>({
  dataProviderConfig: withFpsBanks('all', ownProducts),
  checksToken: 'always',
  aliases: { name: ['name', 'fromClient'] },
  // The application's own state is handed over as the status, in an object without the other
  // fields of the document.
  rows: ({ providerData, configs }) => [
    logo,
    ...headOf(() => 'history/type/fpsLinkService'),
    client,
    linkedPhone,
    ({ productId }) => fpsProductSourceRows(productId, providerData),
    application => state({ status: application.state }, configs),
    offer,
  ],
})

/**
 * The name is taken from clientName or fio, and a value under name itself is ignored because it is
 * not in the list. The logo is shown unless additionalReqs.logoFPS is exactly "none". No provider
 * data is needed, so the rows are a plain list.
 */
export const fpsLinkDeleteRenderer = documentRenderer<Application>({
  aliases: { name: ['clientName', 'fio'] },
  rows: [
    application => application.additionalReqs?.logoFPS !== 'none' && logo(application),
    ...headOf(() => 'history/type/fpsLinkDeleteService'),
    client,
    ({ fpsAgreement }) => fpsAgreement && custom(localize('common/agreement'), 'history/agreement'),
  ],
})

/** The request to join the Faster Payments System or to leave it. */
export const fpsServiceApplicationRenderer = documentRenderer<Application>({
  dataProviderConfig: withFpsBanks('all', ownProducts),
  checksToken: 'always',
  // One flag, fpsAgreement, decides both the title and the agreement row, so the two cannot
  // contradict each other. A missing flag counts as leaving.
  rows: ({ providerData, configs }) => [
    logo,
    ...headOf(({ fpsAgreement }) => (fpsAgreement ? 'fps/request/connect/title' : 'fps/request/disconnect/title')),
    applicant,
    ({ fpsAgreement }) =>
      custom(localize(fpsAgreement ? 'common/agreement' : 'common/disagreement'), 'history/agreement'),
    linkedPhone,
    operationId,
    ({ productId }) => fpsProductSourceRows(productId, providerData),
    application => state(application, configs),
    offer,
  ],
})

/**
 * Passed twice to fpsProductSourceRows, so a card's number and its account appear under the same
 * label.
 */
const appliedTo = 'user/bankServices/servicePickerLabel'

/** The request that chooses the product on which all transfers are received, whichever number they are sent to. */
export const fpsReceivingAccountRenderer = documentRenderer<Application>({
  dataProviderConfig: withFpsBanks('all', ownProducts),
  checksToken: 'always',
  aliases: { type: ['type', 'docType'] },
  // logoFPS is listed bare and reads the document itself, which is why this table fills type from
  // docType when it is empty. Setting dateFormat to undefined after the spread drops any format
  // that the document brings.
  rows: ({ providerData, configs }) => [
    logoFPS,
    application => operationType(application, { value: localize('history/type/fa01Service') }),
    application => docDate({ ...application, dateFormat: undefined }),
    docNumber,
    ({ branchName }) => custom(branchName, 'history/customerBank'),
    client,
    historyFields.clientDocument,
    linkedPhone,
    ({ productId }) => fpsProductSourceRows(productId, providerData, [appliedTo, appliedTo]),
    application => state({ status: application.state }, configs),
    offer,
  ],
})

/**
 * Its configuration has no pledgeSymbol and checksToken is not set, so the rows are also built
 * without provider data. The account is then shown by its number alone.
 */
export const fpsPayUnlinkRenderer = documentRenderer<Application>({
  dataProviderConfig: { providers: ownProducts },
  rows: ({ providerData: { accounts, deposits } }) => [
    logo,
    application => docDate({ ...application, dateFormat: undefined }, { name: 'transactions/mini/requestDate' }),
    docNumber,
    client,
    ({ accountNumber: number }) => {
      // The check of number comes first because two undefined values would be equal: a document
      // without a number would otherwise match a product without one.
      const account = [accounts, deposits].flatMap(listIn<ProductRecord>).find(one => number && one.number === number)
      return product({ id: account?.id, number }, { tags: [HistoryItemId.TARGET_PRODUCT], name: 'common/account' })
    },
    historyFields.note,
  ],
})

/**
 * The label varies because a subscription can show the same product twice, as the one that pays
 * and as the one that is connected.
 */
const payingProduct = (
  { productId: id, productNumber: number, productType: type }: Application,
  name: 'history/fromCardOrAccount' | 'fps/request/connect/account',
) => product({ id, number, type }, { name })

/**
 * Common to the two subscription renderers below. The limit has no currency of its own here and is
 * always given as RUR.
 */
const subscription: readonly Row[] = [
  operationType,
  docDate,
  docNumber,
  applicant,
  application => payingProduct(application, 'history/fromCardOrAccount'),
  ({ toTspName }) => custom(toTspName, 'history/receiver'),
  ({ subscriptionPurpose }) => custom(subscriptionPurpose, 'fps/subscription/field/subscriptionPurpose'),
  ({ subscriptionName }) => custom(subscriptionName, 'fps/subscription/field/subscriptionName'),
  ({ limitAmount }) => amount({ amount: limitAmount, iso: 'RUR' }, { name: 'fps/subscription/history/limitAmount' }),
  ({ toLegalName }) => custom(toLegalName, 'history/fps/legal-individual'),
  ({ toLegalInn }) => custom(toLegalInn, 'history/fps/legalInn'),
  ({ toLegalOgrn }) => custom(toLegalOgrn, 'history/fps/legalOgrn'),
]

/**
 * The paying product may come in productId or in from. When fpsAgreement is set, one builder adds
 * the consent text and the connected product together, so neither appears without the other.
 */
export const fpsSubscriptionLinkRenderer = documentRenderer<Application>({
  aliases: { productId: ['productId', 'from'] },
  rows: ({ configs }) => [
    logo,
    ({ autoGenerated }) =>
      autoGenerated && { name: true, value: localize('fps/subscription/autoGenerated'), check: true },
    ...subscription,
    application =>
      application.fpsAgreement && [
        agreement({
          text: fpsOfferHelpers.getOfferModifiedLabel({ text: application.fpsAgreementOfferText }),
          isHtml: true,
        }),
        payingProduct(application, 'fps/request/connect/account'),
      ],
    application => state(application, configs),
  ],
})

/**
 * There are no aliases for the product here, so the paying product is read from productId alone.
 * The logo closes the list instead of opening it.
 */
export const fpsSubscriptionChangeRenderer = documentRenderer<Application>({
  rows: ({ configs }) => [...subscription, application => state(application, configs), logo],
})
