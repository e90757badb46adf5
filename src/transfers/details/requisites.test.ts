/*
 * Checks the rouble transfer pages against a sandbox bank, from the opening of a form to the
 * document that would be sent. Each test signs in, opens a page, changes the form the way the
 * customer's input would, and then reads the store through documentOf, errorsOf or recipientView.
 * No component is rendered, so no effect reacts to a changed account: the tests call
 * lookUpRecipient themselves, mostly by way of typeAccount.
 */
import { signInAtSandbox } from '@test/signedIn'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { getState } from '@/core/store/store'
import { validate } from '@/forms/validation/validate'
import { loadAllTexts } from '@/i18n/dictionary'
import { fillPayment, startOf } from '@/payments/page/fillPayment'
import type { Embedding } from '@/payments/page/paymentPage'
import { qrPaymentActions } from '@/payments/qr/qrPaymentSlice'
import { isTemplateUnchanged, templateOn } from '@/payments/templates/templateFlows'
import { transferCommonActions } from '@/payments/transferCommonActions'
import { pickVat } from '@/payments/vat/vat'
import { popupService } from '@/platform/dialogs/popupService'
import { applyCorrAccount } from '@/products/banks/branchCorrAccounts'
import { findBank, selectBanks } from '../bankDetails'
import { lookUpRecipient, recipientView, setBic } from './recipient'
import { paymentIndividual, paymentLegal, paymentPrivate, type RequisitesPage } from './requisitesPages'

beforeAll(loadAllTexts)

/**
 * Signed in anew for each test, since some tests edit the sandbox's operations or add faults to
 * it.
 */
let sandbox: Awaited<ReturnType<typeof signInAtSandbox>>
beforeEach(async () => {
  sandbox = await signInAtSandbox()
})

const open = (page: RequisitesPage, search = '', embedding?: Embedding) =>
  fillPayment(page, startOf(page, search, embedding), () => true)
const documentOf = (page: RequisitesPage) => page.getPaymentData(page.form.values(), getState())
/**
 * A page without getRules has no rules to break and gives an empty object; otherwise the errors
 * are keyed by field name.
 */
const errorsOf = ({ form, getRules }: RequisitesPage) =>
  validate(getRules?.(form.values(), getState()) ?? [], form.values())
/**
 * Does what the field and the page's effect do together. The promise is returned, so a test can
 * also leave the lookup pending and type on.
 */
function typeAccount(page: RequisitesPage, account: string) {
  page.form.change('account', account)
  return lookUpRecipient(page)
}

/**
 * All three numbers have 20 digits, because lookUpRecipient asks nothing about a shorter one. The
 * first has one holder, at branch 040000101, the second is known at two branches, and the third
 * has no holder.
 */
const olga = '40817810000000009001'
const twoBranches = '40817810000000009002'
const stranger = '40817810000000001111'

test.each([
  ['700001', paymentPrivate],
  ['700008', paymentIndividual],
  ['700003', paymentLegal],
])('the template %s opens ready to be paid', async (id, page) => {
  await open(page, `?templateId=${id}`)
  expect(errorsOf(page)).toEqual({})
  expect(documentOf(page)).toMatchObject({
    payerInn: '770412345601',
    description: expect.stringMatching(/\nНДС не облагается\n$/),
  })
  // Filling the form from a template, with all that follows from its values, must not count as a
  // change made by the customer.
  expect(isTemplateUnchanged(page, getState())).toBe(true)
})

// A 12-digit INN passes and a 4-digit one gets the message; undefined means that the field has no
// error.
test.each([
  ['770412345601', undefined],
  ['7704', 'validator/notINN'],
])('of the payer’s INN %s is said: %s', async (inn, error) => {
  await open(paymentPrivate)
  paymentPrivate.form.change('payerInn', inn)
  expect(errorsOf(paymentPrivate).payerInn).toBe(error)
})

test('the bank’s answer about one account is never sent with another', async () => {
  await open(paymentPrivate)
  await typeAccount(paymentPrivate, olga)
  expect(documentOf(paymentPrivate)).toMatchObject({
    bic: '040000101',
    fio: expect.stringMatching(/^\S+ Ольга /),
    checkDataId: expect.stringContaining(olga),
  })
  await typeAccount(paymentPrivate, stranger)
  expect(documentOf(paymentPrivate)).toMatchObject({ fio: '', toInn: '', checkDataId: '' })

  // The lookup of the full number is left pending while the field loses its last digit. Nineteen
  // digits start no request, so when the late answer arrives the field no longer holds the account
  // that was asked about, and lookUpRecipient clears the answer instead of taking it.
  const late = typeAccount(paymentPrivate, olga)
  await typeAccount(paymentPrivate, olga.slice(0, 19))
  await late
  expect(documentOf(paymentPrivate)).toMatchObject({ fio: '', checkDataId: '' })
})

test('an account of two branches waits for the bank, and another bank makes the transfer external', async () => {
  await open(paymentLegal)
  await typeAccount(paymentLegal, twoBranches)
  // Two holders were found and no branch is chosen, so nobody can be named yet and the recipient's
  // fields stay hidden. Choosing a branch below settles which holder is meant.
  expect(recipientView(paymentLegal, getState()).isRecipientParamsVisible).toBe(false)
  setBic(paymentLegal, '040000102')
  expect(paymentLegal.form.values()).toMatchObject({ orgName: 'Мария Львовна З.', internalPaymentSwitcher: true })
  // This BIC belongs to none of the bank's own branches, so setBic leaves the internal mode and
  // drops the check, which was true only of the holder at the former branch.
  setBic(paymentLegal, '044525225')
  expect(paymentLegal.form.values()).toMatchObject({
    toBranchName: 'Сбербанк',
    internalPaymentSwitcher: false,
    checkDataId: '',
  })
})

test('neither a company is offered among the trusted people nor a person among the companies', () => {
  // Both recipients have the same account number, so the INN is what sets the company apart from
  // the person.
  const company = { id: '1', number: stranger, inn: '7704123456' }
  expect([paymentPrivate, paymentLegal].map(page => page.canPayTrusted?.(company))).toEqual([false, true])
  const person = { id: '2', number: stranger }
  expect([paymentPrivate, paymentLegal].map(page => page.canPayTrusted?.(person))).toEqual([true, false])
})

test('a trusted recipient brings the correspondent account of their own bank', async () => {
  await open(paymentPrivate, '?templateId=700001')
  const recipient = { id: '1', number: stranger, bic: '044525225' }
  // The shared action comes first and the page's own handler second. The expected account is read
  // from the bank's record by the new BIC, so one left over from the template would fail.
  transferCommonActions.setTrustedRecipient(paymentPrivate.id, recipient)
  paymentPrivate.onSetTrustedRecipient?.(recipient)
  expect(documentOf(paymentPrivate)).toMatchObject({
    account: stranger,
    toBranchCorAcc: findBank('044525225', getState())?.corrAccount,
  })
})

test('a repeat has one line about VAT, which takes room from the purpose', async () => {
  const past = sandbox.bank.operations.get('1001')?.find(({ type }) => type === 'PRIVATE')
  // The stored purpose already ends with a line about VAT, as a payment sent earlier would. The
  // pattern below allows a single such line, because a dot doesn't match a line break.
  Object.assign(past ?? {}, { description: 'Маме\nВ том числе НДС 20% — Сумма НДС: 5,00\n' })
  await open(paymentPrivate, `?paymentId=${past?.id}`)
  expect(documentOf(paymentPrivate)).toMatchObject({
    toBranchName: 'Озёрный банк',
    description: expect.stringMatching(/^Маме\nВ том числе НДС 20% — .*\n$/),
  })

  paymentPrivate.form.change('VatType', '')
  // The line that says no VAT is due takes 19 characters with its two line breaks, and 191 letters
  // still fit beside it. The line for included VAT is longer, so the same purpose then becomes an
  // error.
  paymentPrivate.form.change('description', 'я'.repeat(191))
  expect(errorsOf(paymentPrivate)).toEqual({})
  paymentPrivate.form.change('VatType', 'included:20')
  expect(errorsOf(paymentPrivate)).toHaveProperty('description')
  // A share of VAT can't be worked out without an amount, so emptying the amount also resets the
  // choice.
  paymentPrivate.form.change('amount', '')
  expect(paymentPrivate.form.values().VatType).toBe('')
})

test.each([
  ['included:20', 'За торт'],
  ['manualVat', 'За торт, в т.ч. НДС 10% 9,09'],
  ['', 'За торт'],
])('a template keeps the choice of VAT "%s"', async (VatType, description) => {
  await open(paymentLegal, '?templateId=700003')
  // The purpose is given a trailing space on purpose: the reopened template has to hold it without
  // the space.
  paymentLegal.actions.setFormValues({ VatType, description: `${description} `, amount: '100.00' })
  // Kept from before the saving and compared with the document of the reopened template, so a
  // value lost or altered on the way would show.
  const sent = documentOf(paymentLegal)
  const data = { ...templateOn(paymentLegal), name: 'Торты' }
  const answer = await transferCommonActions.saveTemplate({ pageId: paymentLegal.id, data })
  await open(paymentLegal, `?templateId=${answer?.templateId}`)
  expect(paymentLegal.form.values()).toMatchObject({ VatType, description })
  expect(documentOf(paymentLegal)).toEqual(sent)
  expect(isTemplateUnchanged(paymentLegal, getState())).toBe(true)
})

// In the third row 120.00 includes 20%, so the tax is 120 × 20 / 120 = 20.00. No choice reads the
// same as noVat, and manualVat adds no line, leaving the purpose as it was typed.
test.each([
  ['', 'За торт\nНДС не облагается\n'],
  ['noVat', 'За торт\nНДС не облагается\n'],
  ['included:20', 'За торт\nВ том числе НДС 20% — Сумма НДС: 20,00\n'],
  ['manualVat', 'За торт'],
])('with the choice of VAT "%s" the recipient reads "%s"', async (VatType, description) => {
  await open(paymentLegal, '?templateId=700003')
  paymentLegal.actions.setFormValues({ VatType, description: 'За торт', amount: '120.00' })
  expect(documentOf(paymentLegal)).toMatchObject({ description })
})

test('a repeat of a housing payment whose purpose began with the line about VAT has one too', async () => {
  const past = sandbox.bank.operations.get('1001')?.find(({ type }) => type === 'PRIVATE')
  // Here the line about VAT comes before the housing identifier instead of after the purpose. The
  // form must keep only the identifier, since the document gets its line about VAT when it is
  // built.
  Object.assign(past ?? {}, { description: '\nНДС не облагается\n<ЕЛС10АА123456>' })
  await open(paymentPrivate, `?paymentId=${past?.id}`)
  expect(paymentPrivate.form.values().description).toBe('<ЕЛС10АА123456>')
})

test('after a choice to add VAT without a sum the purpose still has its line about VAT', async () => {
  await open(paymentPrivate)
  // VAT is to be added on top, but there is no amount yet to add it to. The amount entered
  // afterwards must still go out with a line about VAT, and the spaces after the purpose are
  // trimmed.
  paymentPrivate.form.change('VatType', 'not_included:20')
  await pickVat(paymentPrivate.form)
  paymentPrivate.actions.setFormValues({ amount: '100', description: 'Долг  ' })
  expect(documentOf(paymentPrivate)).toMatchObject({ description: 'Долг\nНДС не облагается\n' })
})

test('a bank without listed accounts does not get the account of the former bank', async () => {
  await open(paymentPrivate, '?templateId=700001')
  const bank = selectBanks(getState()).find(({ bic }) => bic === '044525225')
  Object.assign(bank ?? {}, { bicAccounts: [] })
  // setBic passes the former account on only if the BIC hasn't changed. Here it has, so
  // resolveCorrAccount gets nothing to fall back on and the field ends up empty.
  setBic(paymentPrivate, '044525225')
  expect(documentOf(paymentPrivate)).toMatchObject({ bic: '044525225', toBranchCorAcc: '' })
})

test('the check of a single recipient is kept if the bank names no branch', async () => {
  await open(paymentPrivate)
  // The holder has no BIC. recipientAt accepts such a holder at any of the bank's own branches as
  // long as it is the only one, so choosing 040000102 keeps both the name and the check.
  const recipients = [{ name: 'Иван И.', fullname: 'Иванов Иван', checkDataId: '7' }]
  vi.spyOn(apiClient, 'post').mockResolvedValueOnce({ result: true, recipients })
  await typeAccount(paymentPrivate, stranger)
  setBic(paymentPrivate, '040000102')
  expect(documentOf(paymentPrivate)).toMatchObject({ fio: 'Иванов Иван', checkDataId: '7' })
})

test('the customer is told of a wrong hidden identifier, which is cleared with its account', async () => {
  const alert = vi.spyOn(popupService, 'showAlert').mockResolvedValue(true)
  // The scanned data has to be in the store before the page opens, because opening with fromQR
  // reads it from there.
  qrPaymentActions.saveData({ doc: { account: '40822810000000000001', uip: '123', bic: '044525225' } })
  await open(paymentLegal, '?fromQR=true')
  expect(await paymentLegal.mayPay?.(paymentLegal.form.values())).toBe(false)
  expect(alert).toHaveBeenCalledOnce()
  // The identifier came with the scanned account and means nothing for another one, so it goes
  // when the account changes.
  await typeAccount(paymentLegal, stranger)
  expect(documentOf(paymentLegal)).toMatchObject({ uip: '' })
})

test('a housing bill makes the purpose, and an embedded page keeps its source', async () => {
  // The main product differs from the source that the embedding asks for, which shows that the
  // embedding wins.
  await apiClient.put('v1/mainproduct', { data: { productId: 'account-6605', entityType: 'account' } })
  await open(paymentPrivate, '', { sourceId: 'card-4417', templateId: '700001' })
  expect(paymentPrivate.form.values()).toMatchObject({ from: 'card-4417', description: 'Маме' })

  const bill = { id: '7', payDocId: '10АА123456-01-6011', billFor: 'Вода', city: 'Тверь', docRest: 90, payeeName: 'УК' }
  // Two bills are saved and the address asks for number 7, so the page has to pick by id and not
  // take the first.
  qrPaymentActions.saveData({ external: [{ id: '6' }, bill] })
  await open(paymentLegal, '?fromQR=true&chargeHousingId=7')
  expect(paymentLegal.getTemplateData?.(paymentLegal.form.values(), getState())).toMatchObject({
    description: '<ИПД10АА123456-01-6011>Тверь, Вода',
    utilityBillsPayDocId: bill.payDocId,
  })
  // Opened again without a bill, the page must not carry over the identifier of the previous one.
  await open(paymentLegal)
  expect(documentOf(paymentLegal)).not.toHaveProperty('utilityBillsPayDocId')
})

test('a slip in the account costs nothing, and another account keeps only whom a template pays', async () => {
  await open(paymentLegal, '?templateId=700003')
  const { account = '' } = paymentLegal.form.values()
  const saved = documentOf(paymentLegal)
  // Deletes two digits and types them back, with a lookup after each step: 19, 18, 19 and again 20
  // digits. What the template filled in must survive the incomplete numbers.
  for (const text of [account.slice(0, -1), account.slice(0, -2), account.slice(0, -1), account])
    await typeAccount(paymentLegal, text)
  expect(documentOf(paymentLegal)).toEqual(saved)

  await typeAccount(paymentLegal, stranger)
  const { orgName, toInn, kpp } = saved as Partial<Record<string, string>>
  expect(documentOf(paymentLegal)).toMatchObject({ orgName, toInn, kpp, bic: '', toBranchName: '' })
  // This account has a known holder, whose details replace the template's. The KPP is emptied
  // because recipientValues drops it when the INN changes.
  await typeAccount(paymentLegal, olga)
  expect(documentOf(paymentLegal)).toMatchObject({ orgName: 'Ольга Петровна В.', kpp: '', bic: '040000101' })
})

test('an account that the bank doesn’t have is wrong only at the bank’s own branches', async () => {
  await open(paymentPrivate)
  await typeAccount(paymentPrivate, stranger)
  const errorAt = (bic: string) => {
    setBic(paymentPrivate, bic)
    return errorsOf(paymentPrivate).account
  }
  // Nobody holds the first account, and a check of every holder in an empty list is true, so it is
  // unknown at the bank's own branch; 044525225 is no branch of the bank, so nothing is claimed
  // there. The second account is held at 040000101 only, hence the opposite order.
  expect(['040000101', '044525225'].map(errorAt)).toEqual(['payments/receiverAccountUnknown', undefined])
  await typeAccount(paymentPrivate, olga)
  expect(['040000101', '040000102'].map(errorAt)).toEqual([undefined, 'payments/receiverAccountUnknown'])
})

test('a template whose repatriation date has passed isn’t paid', async () => {
  const alert = vi.spyOn(popupService, 'showAlert').mockResolvedValue(true)
  await open(paymentPrivate, '?templateId=700001')
  const mayPay = (exchangeRepatriationDate: string) =>
    paymentPrivate.mayPay?.({ ...paymentPrivate.form.values(), exchangeRepatriationDate })
  // Opening the template may have shown alerts of its own; only those raised by mayPay are to be
  // counted. The past date accounts for the single one, while a future or empty date passes
  // silently.
  alert.mockClear()
  expect([await mayPay('2020-01-31'), await mayPay('2099-01-31'), await mayPay('')]).toEqual([false, true, true])
  expect(alert).toHaveBeenCalledOnce()
})

test('the customer is told of a correspondent account only if it was replaced', async () => {
  await open(paymentPrivate)
  const alert = vi.spyOn(popupService, 'showAlert').mockResolvedValue(true)
  alert.mockClear()
  const bank = findBank('017003983', getState())
  const set = vi.fn()
  applyCorrAccount(bank, { from: '1', toBranchCorAcc: 'old', internalPaymentSwitcher: true }, set)
  expect(alert).not.toHaveBeenCalled()
  applyCorrAccount(bank, { from: '1', toBranchCorAcc: 'old' }, set)
  expect(alert).toHaveBeenCalledOnce()
  // The setter is called both times: within the bank with the account left as it was, and outside
  // with the bank's own account, which is the replacement the customer is told about.
  expect(set.mock.calls).toEqual([['old'], [bank?.corrAccount]])
})

// Each row spoils one value of a document that is otherwise taken from the template, so the words
// in the answer point to that value.
test.each([
  [{ toBranchCorAcc: '30101810000000000000' }, 'Корреспондентский'],
  [{ checkDataId: `${olga}-040000101` }, 'другому счету'],
  [{ amount: '9000000' }, 'Недостаточно'],
])('the bank refuses %o', async (wrong, words) => {
  await open(paymentPrivate, '?templateId=700001')
  // A rejected request is turned into a plain value, so the text can be searched whichever way the
  // refusal arrives.
  const answer = await apiClient
    .post(paymentPrivate.path, { data: { ...documentOf(paymentPrivate), ...wrong } })
    .catch(error => error)
  expect(JSON.stringify(answer)).toContain(words)
})

test('after a failed lookup the recipient of a typed account is cleared, and one that came with it stays', async () => {
  await open(paymentPrivate)
  await typeAccount(paymentPrivate, olga)
  // Added after the first lookup has succeeded, so the form holds a known holder when the next
  // lookup fails.
  sandbox.faults.add({ path: 'v1/commonRubTransfers/recipientInfo', status: 500 })
  await typeAccount(paymentPrivate, stranger)
  expect(documentOf(paymentPrivate)).toMatchObject({ fio: '', bic: '', checkDataId: '' })
  // A failed lookup must still open the fields, or the customer could not enter the bank and the
  // recipient by hand.
  expect(recipientView(paymentPrivate, getState())).toMatchObject({
    isBankFieldsVisible: true,
    isRecipientParamsVisible: true,
  })

  await open(paymentPrivate, '?templateId=700001')
  const { fio, bic } = paymentPrivate.form.values()
  // Makes sure that the template did bring a name and a BIC, so the check of errors below isn't
  // made on an empty recipient.
  expect(fio && bic).toBeTruthy()
  expect(errorsOf(paymentPrivate)).toEqual({})
  const recipient = { id: '1', name: 'Зоя', number: stranger, bic: '044525225' }
  transferCommonActions.setTrustedRecipient(paymentPrivate.id, recipient)
  paymentPrivate.onSetTrustedRecipient?.(recipient)
  // Stands in for the page's effect after the account has changed. The name and the bank came
  // together with this account, so the lookup must leave them in place.
  await lookUpRecipient(paymentPrivate)
  expect(documentOf(paymentPrivate)).toMatchObject({ fio: 'Зоя', toBranchName: 'Сбербанк' })
})
