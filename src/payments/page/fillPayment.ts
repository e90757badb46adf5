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
import { draftOf } from '@/forms/state/declareForm'
import { asText } from '@/forms/state/useField'
import { getCurrencyScale } from '@/i18n/money/currencyList'
import { hasReturned } from '@/platform/browserSteps'
import { favouriteProductHelpers } from '@/products/favourite/favouriteProductHelpers'
import { paymentPageTypes } from '../paymentPages'
import type { TransferTemplate } from '../templates/transferTemplate'
import { transferCommonActions } from '../transferCommonActions'
import type { PaymentPrefill } from './pageState'
import type { Embedding, PaymentPage, PaymentStart } from './paymentPage'

declare module '@/core/data/configs' {
  interface TarvikbankConfig {
    /** If the customer has no favourite product, a default one is chosen as the source. */
    readonly sourceDefault?: boolean
  }
}

const { USUAL, TEMPLATE, PAYMENT, SUBSTITUTION, FAST } = paymentPageTypes

/** The customer's own payments begin without values, or with the products that another page has named. */
const isOwn = ({ type, address }: PaymentStart) =>
  type === USUAL || (type === SUBSTITUTION && Object.keys(address).every(name => name === 'from' || name === 'to'))

export function startOf({ startedBy }: PaymentPage, search: string, embedding?: Embedding): PaymentStart {
  if (embedding) return { type: FAST, address: { ...embedding, from: embedding.sourceId } }
  // Some links have "fromQR=undefined" if the payment doesn't come from a code.
  const given = [...new URLSearchParams(search)].filter(([name, value]) => name !== 'fromQR' || value === 'true')
  const address = Object.fromEntries(given)
  const [, type] = Object.entries(startedBy).find(([name]) => address[name]) ?? []
  return { type: type ?? USUAL, address }
}

interface Loaded {
  readonly template?: TransferTemplate
  readonly prefill: PaymentPrefill
}

const nothing: Loaded = { prefill: { form: {} } }

async function load(page: PaymentPage, start: PaymentStart): Promise<Loaded> {
  const { templateId = '', paymentId = '' } = start.address
  if (start.type === TEMPLATE || (start.type === FAST && templateId)) {
    const template = recordOf(await apiClient.get<TransferTemplate>(path`v1/templates/${templateId}`))
    return { template, prefill: page.fromTemplate(template, getState()) }
  }
  if (start.type === PAYMENT || (start.type === FAST && paymentId)) {
    const { operationsPath = 'v1/operations' } = page
    const operation = recordOf(await apiClient.get<OperationDocument>(`${operationsPath}/${path`${paymentId}`}`))
    return { prefill: page.fromOperation(operation, getState()) }
  }
  return page.fromAddress ? { prefill: page.fromAddress(start, getState()) } : nothing
}

/** Empties a sum such as "1.239" or "1e3", for which the field would show another value than the document has. */
function withValidSum(prefill: PaymentPrefill): PaymentPrefill {
  const { amount, amountCurrency } = prefill.form
  if (amount === undefined) return prefill
  const scale = getCurrencyScale(asText(amountCurrency), selectData(dataIds.CURRENCIES)(getState()))
  return { ...prefill, form: { ...prefill.form, amount: validAmount(amount, scale) ?? '' } }
}

/** The favourite replaces a saved source, but not one that the customer has just chosen. */
function chooseSource(page: PaymentPage, { type, address }: PaymentStart) {
  const { from } = page.form.values()
  if (page.sourceChoice === 'none' || (from && (type === USUAL || address.from))) return
  const state = getState()
  const sources = page.getSources(state)
  const favourite = sources.find(
    ({ id, isFavouriteProduct, actions }) => isFavouriteProduct && actions?.canBeWithdrawSrc && id !== address.to,
  )
  if (favourite) page.actions.setFavouriteProduct({ from: favourite.id })
  if (favourite || from || page.sourceChoice === 'favourite') return
  if (!selectData(dataIds.CONFIGS)(state).tarvikbankConfig?.sourceDefault) return
  const others = sources.filter(({ id }) => id !== address.to)
  const kind = page.sourceChoice ?? 'card'
  const usual = favouriteProductHelpers.pickDefaultProduct(page.form.values(), others, kind)
  if (usual) page.actions.setSource(usual.id)
}

/**
 * Whether the customer has come back to the payment that they had begun here. An address that names products begins a
 * new one, unless the draft still has these products.
 */
function isResumed(page: PaymentPage, start: PaymentStart): boolean {
  if (!isOwn(start) || !hasReturned()) return false
  if (start.type === USUAL) return true
  const values = page.form.values()
  const hasProducts = Object.entries(start.address).every(([name, id]) => Reflect.get(values, name) === id)
  return hasProducts && omniSync.draftAt(draftOf(page.form)) !== undefined
}

interface Filling {
  /** The page has just opened; otherwise only its address has changed. */
  readonly isOpening: boolean
  /** False once the page has closed or its address has changed again. */
  readonly isWanted: () => boolean
}

/** Fills the form from what the address names, and fails if that can't be read. Returns whether it may be shown. */
export async function fillPayment(
  page: PaymentPage,
  opened: PaymentStart,
  { isOpening, isWanted }: Filling,
): Promise<boolean> {
  const draft = draftOf(page.form)
  omniSync.bringBack(draft.path)
  if (opened.type !== USUAL && isOwn(opened) && hasReturned() && !omniSync.draftAt(draft)) {
    // Right after a sign-in the draft may still be on its way.
    await omniSync.getPath(draft.path)
    if (!isWanted()) return false
  }
  const isReturn = isResumed(page, opened)
  const start: PaymentStart = isReturn ? { ...opened, type: USUAL } : opened
  if (!isOwn(start)) omniSync.layAside(draft.path)
  else if (start.type !== USUAL) omniSync.begin(draft.path)
  const keepsSource = isReturn || (start.type === USUAL && omniSync.draftAt(draft) && !page.choosesSourceAnew)
  if (isOpening) {
    page.prepare?.(start)
    if (keepsSource) page.actions.resume()
    else page.actions.clearSource()
  }
  await fetchData(page.data, true)
  if (!isWanted()) return false

  if (start.type === USUAL) {
    transferCommonActions.setTemplate(page.id, null)
    await omniSync.getPath(draft.path)
    if (!isWanted()) return false
    page.actions.resume()
    if (page.choosesSourceAnew && !isReturn) page.actions.clearSource()
    page.onResumed?.()
  } else {
    const { template, prefill } = await load(page, start)
    if (!isWanted()) return false
    transferCommonActions.setTemplate(page.id, template ?? null)
    page.actions.setData(withValidSum(prefill))
    if (start.type === FAST) page.actions.setSource(start.address.sourceId ?? '')
  }
  chooseSource(page, start)
  await page.onFilled?.(start)
  return isWanted()
}
