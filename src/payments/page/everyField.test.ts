/*
 * Changes the fields of each payment page one at a time and compares what the page makes of them
 * before and after. A field that alters the signed document must also be kept by a repeat and a
 * template, and must alter the rows shown to the customer, unless a list below excuses it. The
 * complaints are gathered first, so one failure names every such field of the page.
 */
import { documentKinds } from '@test/documentKinds'
import { signInAtSandbox } from '@test/signedIn'
import { beforeAll, expect, test } from 'vitest'
import { getState } from '@/core/store/store'
import { getProviderData } from '@/documents/confirmationItems'
import type { OperationDocument } from '@/documents/operationRecords'
import { getHistoryItems } from '@/documents/renderers/registry'
import { loadAllTexts } from '@/i18n/dictionary'

beforeAll(loadAllTexts)

const named = (names: string) => new Set(names.split(' '))
/**
 * Secrets and consents are given anew, and the bank is asked anew who pays and who gets the money. A shop's code is paid
 * once, and the line about VAT is a part of the purpose.
 */
const givenAnew = named('csc fpsAgreement payerInn checkDataId toBranchName qrCode inn VatType')
/** The confirmation shows the recipient and their bank by name, and not by every number and line of their address. */
const unsaid = named(
  `${[...givenAnew].join(' ')} toInn clientInn kpp field103 field107 bic toBic toBranchBic toBranchCorAcc fpsBank bankSenderId incomeTypeId toCountryCode toPlace toAddress toBranchCountryCode toBranchPlace toBranchAddress mediaBankSwitcher toCurrencyIsoCode toNumberEncrypted cardSwitcher payerCardHolderName payerEmail receiverEmail`,
)

/**
 * Compares by content, as each call may build a new object. JSON leaves out undefined properties,
 * so `{ a: undefined }` is the same as `{}`.
 */
const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other)

/**
 * Keeps the kind of the value, so that a number still reads as one: true gives false, "500" gives
 * "1500", "Дом" gives "ДомЯ", and an empty or missing value gives "Я".
 */
function changed(value: unknown) {
  if (typeof value === 'boolean') return !value
  return /^[\d.]+$/.test(String(value)) ? `1${value}` : `${value ?? ''}Я`
}

test.each(documentKinds.filter(kind => kind.open))(
  'what is typed for $name is signed in sight, and comes back with a template and a repeat',
  async ({ open }) => {
    await signInAtSandbox()
    const page = await open?.()
    if (!page) return
    const state = getState()
    const values = page.form.values()
    const operation: OperationDocument = { id: '1' }
    // The operation has nothing but an id, so only the names in `repeated` count, not their
    // values.
    const repeated = page.fromOperation(operation, state).form
    const providerData = await getProviderData(page)
    const documentOf = (typed: object) => page.getPaymentData(typed, state)
    const rowsOf = (typed: object) =>
      getHistoryItems({ data: { ...documentOf(typed), docType: page.docType } }, true, providerData)
    const templateOf = (typed: object) => page.getTemplateData?.(typed, state)

    const document = documentOf(values)
    expect(document).toBeDefined()
    // The form may have no value yet for a field that the document names, so these names are tried
    // too.
    const unfilled = Object.fromEntries(Object.entries(document ?? {}).filter(([, value]) => value === undefined))
    const lost = Object.keys({ ...unfilled, ...values }).flatMap(name => {
      const typed = { ...values, [name]: changed(Reflect.get(values, name)) }
      // A field that doesn't reach the document isn't signed, so nothing is asked of it.
      if (isSame(documentOf(typed), document)) return []
      const isKept =
        givenAnew.has(name) ||
        (name in repeated && !(page.getTemplateData && isSame(templateOf(typed), templateOf(values))))
      return [
        !isKept && `${name}: give it to fromOperation and getTemplateData`,
        !unsaid.has(name) && isSame(rowsOf(typed), rowsOf(values)) && `${name}: give it a row in documents/renderers`,
      ].filter(Boolean)
    })
    expect(lost).toEqual([])
  },
)
