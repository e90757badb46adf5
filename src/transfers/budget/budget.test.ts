/*
 * Checks the budget payment without rendering it: a test opens an address, changes the form
 * through the same functions the fields use, and compares the document to be sent or the
 * validation errors. The sandbox bank answers the requests. The helpers below share one store, so
 * the order of opening, changing and reading within a test matters.
 */
import { accrualsOf } from '@sandbox/charges/accruals'
import type { Sandbox } from '@sandbox/createSandbox'
import { customerAt } from '@test/atSandbox'
import { signInAtSandbox } from '@test/signedIn'
import { taxAddress } from '@test/taxAddress'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { getState } from '@/core/store/store'
import { uinChargesActions } from '@/documents/charges/uinCharges'
import { validate } from '@/forms/validation/validate'
import { loadAllTexts } from '@/i18n/dictionary'
import { fillPayment, startOf } from '@/payments/page/fillPayment'
import { qrPaymentActions } from '@/payments/qr/qrPaymentSlice'
import { findRequisitesIndicator } from '@/payments/roubles/budgetIndicators'
import { isTemplateUnchanged } from '@/payments/templates/templateFlows'
import { transferCommonActions } from '@/payments/transferCommonActions'
import { popupService } from '@/platform/dialogs/popupService'
import { chargeSearchActions } from '@/services/charges/requisites/chargeSearchActions'
import { followPayForOther, setField104, withCode } from './budgetChanges'
import { budgetRules } from './budgetRules'
import { paymentReasons } from './budgetSelectors'
import { budgetForm, paymentBudgetActions } from './budgetSlice'
import { paymentBudget } from './paymentBudget'

beforeAll(loadAllTexts)
let sandbox: Sandbox
// Signing in before each test gives it its own sandbox, which some tests alter or sign in to
// again.
beforeEach(async () => {
  sandbox = await signInAtSandbox()
})

/**
 * Fills the form from a search string as a visit to that address would. It must be awaited before
 * the values are read.
 */
const open = (search = '') => fillPayment(paymentBudget, startOf(paymentBudget, search), () => true)
const { values } = budgetForm
/**
 * Like errors below, this reads the store when called, so it has to be called again after each
 * change.
 */
const document = () => paymentBudget.getPaymentData(values(), getState())
const errors = () => validate(budgetRules(values(), getState()), values())
/**
 * The current KBK is passed as the former one, because setField104 empties the codes only when it
 * leaves the unified tax.
 */
const typeKbk = (kbk: string) => setField104(kbk, values().field104)
const unified = '18201061201010000510'

const strangersAccount = '40817810000000009001'

test('a tax has the bank’s requisites, whatever else its address holds', async () => {
  // The address names another payee and the sum 4500, yet the document must hold the bank's payee
  // and 1300.00.
  await open(`${taxAddress}&fnsId=5001&toName=Чужой&toAccount=${strangersAccount}&amount=4500&payerId=77&fpsPay=true`)
  expect(errors()).toEqual({})
  expect(document()).toMatchObject({
    fnsId: '5001',
    toName: 'Казначейство России (ФНС России)',
    toAccount: '03100643000000018500',
    amount: '1300.00',
    fpsPayment: true,
    payForOther: false,
    tag: 'Налоги',
    inn: '770412345601',
  })
  expect(document()).not.toHaveProperty('payerId')
  expect(paymentBudget.periodic?.isReadOnly?.(getState())).toBe(true)
  // A template is for later payments, so it keeps the payee but neither this tax's id nor its sum.
  const template = paymentBudget.getTemplateData?.(values(), getState())
  expect(template).toMatchObject({ uip: '', toInn: '7727406020' })
  for (const name of ['fnsId', 'amount']) expect(template).not.toHaveProperty(name)
  await expect(open('?fnsId=7')).rejects.toThrow('taxLost')
})

test('a repeated payment speaks of a renamed bank only if it has a new name', async () => {
  await open('?paymentId=824101')
  // fromOperation copies no bank name; afterFilling finds it by the BIC and resets
  // branchNameChanged.
  expect(values()).toMatchObject({ toBranchName: 'Казначейский расчетный центр', branchNameChanged: false })
})

test('only an account of the budget is paid, and a usual visit clears the values that no field shows', async () => {
  // Without a known tax the address is the source of the requisites, including ones that no field
  // shows.
  await open(`${taxAddress}&payerId=77&legalAct=акт`)
  expect(document()).toMatchObject({ payerId: '77', legalAct: 'акт', field107Param3: '2025' })
  expect(errors()).toEqual({})
  paymentBudgetActions.setFormValues({ toAccount: strangersAccount })
  expect(errors()).toEqual({ toAccount: 'payments/budget/notBudgetAccount' })
  const isOffered = (number: string) => paymentBudget.canPayTrusted?.({ id: '1', number })
  expect(['03100643000000018500', strangersAccount].map(isOffered)).toEqual([true, false])
  // The second visit has an empty address, so anything still in the document would be left over
  // from the first.
  await open()
  for (const name of ['fnsId', 'payerId', 'legalAct']) expect(document()).not.toHaveProperty(name)
})

test('the unified tax fills in the codes; only a change by the customer empties them', async () => {
  await open(taxAddress)
  // The address brings status "13", which the unified tax does not allow. The one status left,
  // "01", is taken instead.
  typeKbk(unified)
  expect(values()).toMatchObject({ field101: '01', field105: '0', field107: 'UNDEFINED', field109: '0' })
  await open(taxAddress)
  expect(values()).toMatchObject({ field101: '13', field105: '45382000', field107Param: 'ГД.00.2025' })
  typeKbk(unified)
  // The former KBK is the unified one here, so leaving it empties the codes that were filled in.
  typeKbk('1820')
  expect(values()).toMatchObject({ field101: '', field105: '', field107: '' })
})

test('the customer can pay for another person only while the requisites allow it', async () => {
  await open(`${taxAddress}&payForOther=true&payerInn=7704123456`)
  expect(Object.keys(errors())).toEqual(['field102', 'payerName'])
  // In the document `inn` is the person who owes the tax, while clientInn remains the customer's.
  expect(document()).toMatchObject({ inn: '7704123456', clientInn: '770412345601' })
  // This KBK does not allow paying for others, so setRequisites switches payForOther off and `inn`
  // falls back to the customer's own.
  typeKbk('18811601123010001140')
  expect(document()).toMatchObject({ payForOther: false, inn: '770412345601', field102: '0' })
})

test.each([
  ['?fromQR=true&qrDocId=2', '222'],
  ['?fromQR=undefined&chargeId=2', '222'],
  ['?fromQR=true', '111'],
  ['?from=account-6605', ''],
])('%s pays the charge "%s"', async (search, uip) => {
  // The number repeats the id three times, so it tells which charge was taken: id "2" gives "222".
  // Without an id in the address the first one, "111", is paid.
  const charge = (id: string) => ({ id, supplierBillId: id.repeat(3), billDate: '2026-03-01', taxPeriod1: '0' })
  qrPaymentActions.saveData({ external: [charge('1'), charge('2')] })
  await open(search)
  expect(document()).toMatchObject({ uip, billDate: uip ? '2026-03-01' : undefined })
})

test('after a reload a charge that this tab has found is read again', async () => {
  const fine = '18810177260010000013'
  const bill = { personalAccount: '75АВ123456' }
  await uinChargesActions.fetchChargesFull(fine)
  await chargeSearchActions.fetchCharges('housing', {
    apartments: [{ searchId: '1', searchType: 'personalAccount', searchValue: bill }],
  })
  const addresses = ['?chargeId=fine-013', '?chargeHousingId=bill-7002'] as const
  // Opened one after another, since both fill the same form.
  for (const address of addresses) await open(address)
  // Signing in to the same sandbox plays the reload: the bank still has the charges, and both must
  // be read from it again.
  await signInAtSandbox(sandbox)
  await open(addresses[0])
  expect(document()).toMatchObject({ uip: fine, chargeId: 'fine-013', amount: '500.00' })
  await open(addresses[1])
  expect(document()).toMatchObject({ utilityBillsPayDocId: '75АВ123456-02-7002', amount: '612.40' })
})

test.each([
  ['?chargeId=x&uip=18207704260020000031', 'chargeLost'],
  ['?chargeHousingId=x&payDocId=75АВ123456-01-7001', 'billLost'],
  ['?fromQR=true&qrDocId=x&uip=18207704260020000031', 'chargeLost'],
  ['?fromQR=true', 'codeLost'],
])('a link opens nothing that this tab has not found: %s', async (search, reason) => {
  // The number in the address does not help: an unknown id stops the filling instead of opening a
  // form with requisites from the link.
  await expect(open(search)).rejects.toThrow(reason)
})

test('a payer whose field is hidden is not sent', async () => {
  const nameDebtor = async () => {
    // When payForOther is not given, asForm derives it from status "26", and with both the payer
    // is named.
    await open(`${taxAddress}&field101=26`)
    paymentBudgetActions.setFormValues({ payer: 'Анна (Ромашка)' })
  }
  await nameDebtor()
  // First the opposite case: while its field is shown, the payer is sent.
  paymentBudgetActions.resume()
  expect(document()).toMatchObject({ payer: 'Анна (Ромашка)' })
  // The value changes first, because followPayForOther reads what the box already holds.
  budgetForm.change('payForOther', false)
  followPayForOther()
  expect(document()).toMatchObject({ payer: '' })

  await nameDebtor()
  // The unified tax replaces status "26" with "01", so setRequisites sees that no debtor is named
  // any more and clears the payer.
  typeKbk(unified)
  expect(document()).toMatchObject({ field101: '01', payer: '' })

  qrPaymentActions.saveData({ external: [{ id: '1', payerName: 'Пётр', status: '24' }] })
  await open('?chargeId=1')
  paymentBudgetActions.resume()
  expect(document()).toMatchObject({ payer: '' })
})

test('a duty without a date gets the one that its kind prescribes', async () => {
  // The empty field109 shows that followLoadedKind completes loaded values, not just typed ones.
  await open(`${taxAddress}&field101=24&field104=32110807020011000110&field109=`)
  expect(errors()).toEqual({})
  expect(document()).toMatchObject({ field107: 'UNDEFINED', field107Param1: '0', field109: '0' })
})

test.each([
  [true, '500100732259'],
  [false, '770412345601'],
])('asked whether the tax is of another person, she says %s', async (payForOther, inn) => {
  // A refusal in the dialog is a rejected promise, so "no" is played by rejecting.
  const ask = vi.spyOn(popupService, 'showConfirm').mockImplementation(async () => payForOther || Promise.reject())
  const [tax] = accrualsOf(sandbox.bank, customerAt(sandbox).customer)
  // The sandbox's own record is changed before the page opens, so that the bank reports a tax of
  // somebody else.
  Object.assign(tax ?? {}, { isClientInn: false, inn: '500100732259' })
  await open(`?fnsId=${tax?.id}`)
  // afterFilling does not wait for the answer, so the document may change after open has finished.
  await vi.waitFor(() => expect(document()).toMatchObject({ payForOther, inn }))
  // For "no" the document looks the same as if nothing had been asked, so the question itself is
  // checked too.
  expect(ask).toHaveBeenCalledOnce()
  ask.mockRestore()
})

test('a discount that has run out empties the sum', async () => {
  const charge = { id: '1', totalAmount: 500, amountToPay: 250, discountSize: 50, discountDate: '2026-03-01' }
  qrPaymentActions.saveData({ external: [charge] })
  await open('?chargeId=1')
  // The charge totals 500, but the discounted 250 is what gets filled in.
  expect(document()).toMatchObject({ amount: '250', invoice: true, payer: null })
  // The handler is called directly with the bank's message, as no confirmation is on screen here.
  paymentBudget
    .getConfirmation?.(values(), startOf(paymentBudget, ''))
    .onClose?.({ outputMessages: [{ code: '10.1' }] })
  expect(values().amount).toBe('')
})

test('only a rouble card has to hold the sum', async () => {
  await open(taxAddress)
  // The same sum passes with the source set on opening and fails once the card is chosen.
  paymentBudgetActions.setFormValues({ amount: '9000000' })
  expect(errors()).toEqual({})
  paymentBudgetActions.setSource('card-4417')
  expect(errors()).toEqual({ amount: 'earlyRepayment/doNotEnought' })
})

test('of several matching indicators the one with the exact BIC is taken', () => {
  const indicatorOf = (field14Mask?: string) => ({
    budgetFields: [{ accountMask: '1.*', field101Mask: '01', field104Mask: '.*', field14Mask }],
  })
  const exact = indicatorOf('123')
  const wide = indicatorOf('1.*')
  const without = indicatorOf()
  const requisites = { toAccount: '100', toBic: '123', field101: '01', field104: '5' }
  // The wide mask also matches "123" and stands first, so the order of the list does not decide.
  expect(findRequisitesIndicator([wide, exact], requisites)).toBe(exact)
  // BIC "9" does not match "123", while an indicator without a mask for the BIC accepts it.
  expect(findRequisitesIndicator([exact, without], { ...requisites, toBic: '9' })).toBe(without)
  // An empty KBK finds nothing, although the mask ".*" would match an empty text.
  expect(findRequisitesIndicator([without], { ...requisites, field104: '' })).toBeUndefined()
  // With the separator present, the first three characters are replaced; "4510" has none and is
  // kept whole.
  expect([withCode('.')('ГД', 'КВ.01.2024'), withCode(';')('21', '4510')]).toEqual(['ГД.01.2024', '21;4510'])
})

test('a tax for another person is restored from its template unchanged', async () => {
  await open(`${taxAddress}&payForOther=true&payerInn=7704123456&payerName=Ромашка&field102=770401001`)
  const kept = document()
  const model = paymentBudget.getTemplateData?.(values(), getState()) ?? {}
  const saved = await transferCommonActions.saveReqsTemplate({
    pageId: paymentBudget.id,
    data: { name: 'Налог', model },
  })
  await open(`?templateId=${saved?.templateId}`)
  // The JSON round trip drops keys whose value is undefined, which toMatchObject would otherwise
  // compare.
  expect(document()).toMatchObject(JSON.parse(JSON.stringify(kept)))
  expect(isTemplateUnchanged(paymentBudget, getState())).toBe(true)
})

test.each([
  ['TAXPAYMENT', ['ТП', '0']],
  ['CUSTOMSPAYMENT', ['ДЕ', '0']],
  ['', ['ТП', 'ДЕ', '0']],
])('the collector "%s" takes the reasons %j', (adminName, codes) => {
  // The reason "0" has the type UNDEFINED and is offered to each collector in the table; an empty
  // collector gets all three.
  const reasons = [
    { code: 'ТП', typeInd: 'TAXPAYMENT' },
    { code: 'ДЕ', typeInd: 'CUSTOMSPAYMENT' },
    { code: '0', typeInd: 'UNDEFINED' },
  ].map(reason => ({ ...reason, id: reason.code, description: '' }))
  expect(paymentReasons(reasons, adminName).map(({ code }) => code)).toEqual(codes)
})
