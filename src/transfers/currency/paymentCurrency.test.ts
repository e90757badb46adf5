/*
 * Checks the currency transfer against a sandbox server: opening it from a payment or a template,
 * changing its mode, validating it and looking up banks. Most checks read the document that would
 * be sent, not the form, so they cover the conversion in both directions. The lookups are started
 * without waiting where the order of answers matters.
 */
import { templatesOf } from '@sandbox/payments/templates'
import { customerAt } from '@test/atSandbox'
import { openPayment } from '@test/openPayment'
import { signInAtSandbox } from '@test/signedIn'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { safeJson } from '@/core/omni/secrets'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { transferCommonActions } from '@/payments/transferCommonActions'
import { clearBanks, searchBank, setBankByBic, setMode } from './banks'
import { paymentCurrency as page } from './paymentCurrency'

beforeAll(loadAllTexts)
let sandbox: Awaited<ReturnType<typeof signInAtSandbox>>
// Each test signs in anew, and the faults and templates it adds go to the sandbox of that sign-in.
beforeEach(async () => {
  sandbox = await signInAtSandbox()
})

const repeat = () => openPayment(page, '?paymentId=824004')
/**
 * The form must hold the code before the lookup starts, since setBankByBic drops an answer whose
 * code differs from the form's. The promise is returned so that a test can choose when to wait for
 * it.
 */
function typeCode(code: string) {
  page.form.change('toBranchBic', code)
  return setBankByBic('receiver', code)
}

test('a change of mode keeps the sum, the purpose and the charges, and nothing of the receiver', async () => {
  const { document, errors } = await repeat()
  expect(errors()).toEqual({})
  // Turned on first so that the check after setMode proves a reset and not just a default.
  page.form.change('offerSwitcher', true)
  setMode(true)
  expect(page.form.values().offerSwitcher).toBe(false)
  expect(document()).toMatchObject({ amountFrom: '100.00', ground: 'Gift', chargesType: 'OUR', from: '', toName: '' })
  expect(document()).not.toHaveProperty('toCountryCode')
  // The payer of the commission is sent for 'OUR' only, so another charges type must remove the
  // field from the document.
  page.form.change('chargesType', 'BEN')
  expect(document()).not.toHaveProperty('chargesFrom')
})

test.each([
  [{ ground: 'Подарок' }, { ground: 'payments/descriptionNotLatin' }],
  [{ toBranchBic: 'TESTDEFF1' }, { toBranchBic: 'payments/currency/bankSwiftInvalid' }],
  [{ toCountryCode: '' }, { toCountryCode: 'payments/currency/bankCountryCodeEmpty' }],
  [{ toBranchAddress: '   ' }, { toBranchAddress: 'validator/notOnlySpaces' }],
  [
    { internalPaymentSwitcher: true, ground: 'Подарок', toName: 'Ольга', toBranchBic: '040000101' },
    { toNumber: 'payments/currency/accountInvalid' },
  ],
])('%j gives %j', async (values, expected) => {
  const { errors } = await repeat()
  // The values are set directly, without setMode, so the rest of the repeated payment stays. In
  // the internal case the Cyrillic name and purpose are accepted, and the only error left is the
  // foreign number that was kept. Comparing the whole set of errors also catches unexpected ones.
  page.actions.setFormValues(values)
  expect(errors()).toEqual(expected)
})

test('the bank matches the code in the form, whether typed or from a trusted recipient', async () => {
  const { document } = await repeat()
  // Not awaited: the form moves on to 'TESTDEF' while this lookup is pending, so its answer must
  // not fill in the bank of 'TESTDEFF'.
  const late = typeCode('TESTDEFF')
  await typeCode('TESTDEF')
  await late
  expect(document()).toMatchObject({ toBranchBic: 'TESTDEF', toBranchName: '', toBranchPlace: '' })

  await typeCode('TESTDEFF')
  const recipient = { id: '1', bic: 'AMBEUSBO' }
  transferCommonActions.setTrustedRecipient(page.id, recipient)
  // Storing the recipient alone fills in no bank; the page's handler starts the lookup. The
  // handler returns no promise, so the test polls the document until the details arrive.
  expect(document().toBranchName).toBe('')
  page.onSetTrustedRecipient?.(recipient)
  await vi.waitFor(() => expect(document()).toMatchObject({ toBranchPlace: 'Boston', toBranchCountryCode: '840' }))
})

test('a search begins at three letters, and its late answer fills no closed list', async () => {
  const found = () => getState().foreignBanks.toBankSearchResult.length
  await searchBank('tes')
  expect(found()).toBeGreaterThan(0)
  await searchBank('te')
  // The earlier 'te' is too short and only clears the list. This search is long enough to send a
  // request, and clearBanks outdates it before the answer comes.
  const late = searchBank('bank')
  clearBanks()
  await late
  expect(found()).toBe(0)
})

test('a search that fails has not found that there is no such bank', async () => {
  // The fault keeps the status 200, so the test covers a failure that the HTTP status doesn't
  // reveal.
  sandbox.faults.add({ path: 'foreignBanks/search', status: 200 })
  await searchBank('tes')
  expect(getState().foreignBanks.searchStatus).toBe(fetchStatuses.FETCH_ERROR)
})

test.each([
  [true, undefined],
  [false, 'AMBEUSBO'],
])('a template (internal: %s) sends the intermediary %s', async (internalPayment, sent) => {
  const model = { internalPayment, mediaBankBIC: 'AMBEUSBO', toNumber: '40817840000000002402' }
  templatesOf(sandbox.bank, customerAt(sandbox).customer).set('1', {
    id: '1',
    name: 'Доллары',
    type: 'CURRENCY',
    model,
  })
  const { document } = await openPayment(page, '?templateId=1')
  // Within the bank the intermediary is dropped although the template has it. The account number
  // must come back unchanged in both cases, even though the internal one is masked in the form and
  // unmasked again in the document.
  expect([document().mediaBankBIC, document().toNumber]).toEqual([sent, model.toNumber])
})

test("a template's past date doesn't hold up the next new transfer", async () => {
  const model = { exchangeRepatriationDate: '2020-01-31' }
  templatesOf(sandbox.bank, customerAt(sandbox).customer).set('1', { id: '1', name: 'Заём', type: 'CURRENCY', model })
  const { document } = await openPayment(page, '?templateId=1')
  // The template's date does reach the document and blocks the payment, which shows that the later
  // success comes from opening the page anew.
  expect([document(), page.mayPay?.(page.form.values())]).toMatchObject([model, false])
  await openPayment(page)
  expect(page.mayPay?.(page.form.values())).toBe(true)
})

test('an IBAN whose digits look like a card still reaches other devices', () => {
  expect(safeJson({ toNumber: 'BE4111111111111111' })).toContain('BE41')
})
