import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { validAmount } from '@/core/money'
import { omniSync } from '@/core/omni/omniSync'
import { recordOf } from '@/core/store/fetchedStages'
import { getState } from '@/core/store/store'
import type { OperationDocument } from '@/documents/operationRecords'
import { asText } from '@/forms/state/useField'
import { getCurrencyScale } from '@/i18n/money/currencyList'
import { hasReturned } from '@/platform/browserSteps'
import { favouriteProductHelpers } from '@/products/favourite/favouriteProductHelpers'
import { isCreditCard } from '@/products/helpers/kinds'
import { paymentPageTypes } from '../paymentPages'
import { keptCode } from '../qr/keptCode'
import type { TransferTemplate } from '../templates/transferTemplate'
import { transferCommonActions } from '../transferCommonActions'
import type { PaymentPrefill } from './pageState'
import type { Embedding, PaymentPage, PaymentStart } from './paymentPage'
import { refusedPayment } from './refusedPayment'

declare module '@/core/data/configs' {
  interface TarvikbankConfig {
    /** If the customer has no favourite product, a default one is chosen as the source. */
    readonly sourceDefault?: boolean
  }
}

const { USUAL, TEMPLATE, PAYMENT, SUBSTITUTION, FAST } = paymentPageTypes

export function startOf({ startedBy }: PaymentPage, search: string, embedding?: Embedding): PaymentStart {
  if (embedding) return { type: FAST, address: { ...embedding, from: embedding.sourceId } }
  // Some links have "fromQR=undefined" if the payment doesn't come from a code.
  const given = [...new URLSearchParams(search)].filter(([name, value]) => name !== 'fromQR' || value === 'true')
  const address = Object.fromEntries(given)
  const [, type] = Object.entries(startedBy).find(([name]) => address[name]) ?? []
  return { type: type ?? USUAL, address }
}

/**
 * How a page opens.
 * - `goOn`: with what the customer has begun, here or on another device.
 * - `begin`: with a new payment from or to the products that the address names. It replaces an older draft once the
 *   customer changes it.
 * - `show`: with what was brought: a template, a past operation, a bill, a code, a link with a sum. The draft waits.
 */
type Opening = 'goOn' | 'begin' | 'show'

const namesOnlyProducts = ({ type, address }: PaymentStart) =>
  type === SUBSTITUTION && Object.keys(address).every(name => name === 'from' || name === 'to')

/** Whether the payment is the customer's own work, and not brought from elsewhere. */
export const isOwn = (start: PaymentStart) => start.type === USUAL || namesOnlyProducts(start)

/** What the customer has begun on this page, if anything. */
const begunOn = ({ form }: PaymentPage) =>
  omniSync.draftAt(form.draft) ? form.values() : refusedPayment.valuesOf(form)

function openingOf(page: PaymentPage, start: PaymentStart): Opening {
  if (start.type === USUAL) return 'goOn'
  if (!namesOnlyProducts(start)) return 'show'
  const begun = hasReturned() ? begunOn(page) : undefined
  const isSame = begun && Object.entries(start.address).every(([name, id]) => Reflect.get(begun, name) === id)
  return isSame ? 'goOn' : 'begin'
}

function goOn(page: PaymentPage) {
  const { form, actions } = page
  const refused = omniSync.draftAt(form.draft) ? undefined : refusedPayment.valuesOf(form)
  if (refused) {
    actions.setFormValues(refused)
    refusedPayment.resumeSchedule(form)
  }
  const keepsSource = hasReturned() || (begunOn(page) !== undefined && !page.choosesSourceAnew)
  transferCommonActions.setTemplate(page.id, null)
  actions.resume()
  if (!keepsSource) actions.clearSource()
  page.onResumed?.()
}

interface Brought {
  readonly template?: TransferTemplate
  readonly prefill: PaymentPrefill
}

/** Reads what the address names. Fails if that can't be read. */
async function read(page: PaymentPage, { type, address }: PaymentStart): Promise<Brought> {
  const { templateId = '', paymentId = '' } = address
  if (type === TEMPLATE || (type === FAST && templateId)) {
    const template = recordOf(await apiClient.get<TransferTemplate>(path`v1/templates/${templateId}`))
    return { template, prefill: page.fromTemplate(template, getState()) }
  }
  if (type === PAYMENT || (type === FAST && paymentId)) {
    const { operationsPath = 'v1/operations' } = page
    const operation = recordOf(await apiClient.get<OperationDocument>(`${operationsPath}/${path`${paymentId}`}`))
    return { prefill: page.fromOperation(operation, getState()) }
  }
  if (address.fromQR) await keptCode.readAgain()
  return { prefill: (await page.fromAddress?.({ type, address }, getState())) ?? { form: {} } }
}

/** Empties a sum such as "1.239" or "1e3", for which the field would show another value than the document has. */
function withValidSum(prefill: PaymentPrefill): PaymentPrefill {
  const { amount, amountCurrency } = prefill.form
  if (amount === undefined) return prefill
  const scale = getCurrencyScale(asText(amountCurrency), selectData(dataIds.CURRENCIES)(getState()))
  return { ...prefill, form: { ...prefill.form, amount: validAmount(amount, scale) ?? '' } }
}

function show(page: PaymentPage, { type, address }: PaymentStart, { template, prefill }: Brought) {
  transferCommonActions.setTemplate(page.id, template ?? null)
  page.actions.setData(withValidSum(prefill))
  if (type === FAST) page.actions.setSource(address.sourceId ?? '')
}

/**
 * The favourite replaces a saved source, but not one that the customer has just chosen. A favourite credit card replaces
 * none.
 */
function chooseSource(page: PaymentPage, { type, address }: PaymentStart) {
  const { from } = page.form.values()
  if (page.sourceChoice === 'none' || (from && (type === USUAL || address.from))) return
  const state = getState()
  const sources = page.getSources(state)
  const favourite = sources.find(
    ({ id, isFavouriteProduct, actions }) => isFavouriteProduct && actions?.canBeWithdrawSrc && id !== address.to,
  )
  if (favourite && !(from && isCreditCard(favourite))) page.actions.setFavouriteProduct({ from: favourite.id })
  if (favourite || from || page.sourceChoice === 'favourite') return
  if (!selectData(dataIds.CONFIGS)(state).tarvikbankConfig?.sourceDefault) return
  const others = sources.filter(({ id }) => id !== address.to)
  const kind = page.sourceChoice ?? 'card'
  const usual = favouriteProductHelpers.pickDefaultProduct(page.form.values(), others, kind)
  if (usual) page.actions.setSource(usual.id)
}

/**
 * Fills the form, and fails if what the address names can't be read. `isWanted` returns false once the page has closed
 * or its address has changed again. Returns whether the form may be shown.
 */
export async function fillPayment(page: PaymentPage, start: PaymentStart, isWanted: () => boolean): Promise<boolean> {
  const { path: draft } = page.form.draft
  omniSync.bringBack(draft)
  await fetchData(page.data, true)
  // Another device may have changed the draft, and right after a sign-in it may still be on its way.
  const mayGoOn = start.type === USUAL || (namesOnlyProducts(start) && hasReturned())
  if (isWanted() && mayGoOn) await omniSync.getPath(draft)
  if (!isWanted()) return false

  const opening = openingOf(page, start)
  if (opening === 'goOn') goOn(page)
  else {
    if (opening === 'begin') omniSync.begin(draft)
    else omniSync.layAside(draft)
    const brought = await read(page, start)
    if (!isWanted()) return false
    show(page, start, brought)
  }
  const filled: PaymentStart = opening === 'goOn' ? { ...start, type: USUAL } : start
  chooseSource(page, filled)
  await page.onFilled?.(filled)
  return isWanted()
}
