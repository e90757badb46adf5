/*
 * Checks how the state of a service form becomes a request body and an amount. One shared fixture
 * covers a mask, dates and a date range, and the tests vary it by copying it or by passing the
 * later arguments. The body is matched loosely, but fieldValues is compared whole, so a leaked
 * __commission would fail.
 */
import { expect, test } from 'vitest'
import { getPreparedDataForServicePayment, type ServicePaymentForms } from './servicePaymentRequest'

/**
 * The id account occurs twice to show that the first definition wins: its mask turns 12-34 into
 * 1234, and the later date type has no effect. The empty note shows that no date is made from an
 * empty value.
 */
const forms: ServicePaymentForms = {
  servicePayment: {
    values: {
      __from: 'card-1',
      __commission: { amount: 5 },
      sum: '150.50',
      account: '12-34',
      day: '2025-03-12 00:00:00',
      period: { from: '01.02.2025', to: '2025-02-28 00:00:00' },
      note: '',
    },
    fields: [
      { id: 'sum', isAmount: true },
      { id: 'account', mask: '99-99', maskSep: 'true' },
      { id: 'account', reqType: 'date' },
      { id: 'day', reqType: 'date' },
      { id: 'period', reqType: 'dateRange', dateformat: 'dd.mm.yyyy' },
      { id: 'note', reqType: 'DATE' },
    ],
    pageData: { serviceId: '7', fsgChargeId: null },
    confirmToken: 'token',
  },
  periodicPayment: { ServicePayment: { savedData: { serviceId: '7', periodType: 'm', paymentName: 'Связь' } } },
}

test('the form becomes a request, its fields as the provider wants them', () => {
  const { data, amount } = getPreparedDataForServicePayment(forms)
  expect(amount).toBe('150.50')
  expect(data).toMatchObject({ serviceId: '7', confirmToken: 'token', from: 'card-1', periodType: 'm' })
  expect(data.fieldValues).toEqual({
    sum: '150.50',
    account: '1234',
    day: '2025-03-12T00:00:00.000Z',
    period: '01.02.2025;28.02.2025',
    note: '',
  })
})

test('a schedule that was set for another service stays out', () => {
  const periodicPayment = { ServicePayment: { savedData: { serviceId: '8', periodType: 'm' } } }
  expect(getPreparedDataForServicePayment({ ...forms, periodicPayment }).data).not.toHaveProperty('periodType')
})

test('a template has no schedule; a name given with the request replaces that of the schedule', () => {
  expect(getPreparedDataForServicePayment(forms, true).data).not.toHaveProperty('periodType')
  // autoPayment alone keeps the saved schedule out, so paymentName can only come from the third
  // argument here.
  const { data } = getPreparedDataForServicePayment(forms, false, {
    paymentName: 'Домашний',
    autoPayment: { limit: 1 },
  })
  expect(data).toMatchObject({ paymentName: 'Домашний', autoPayment: { limit: 1 } })
})
