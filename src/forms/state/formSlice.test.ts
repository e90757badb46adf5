import { beforeEach, expect, test } from 'vitest'
import { rootReducer } from '@/app/rootReducer'
import { apiClient } from '@/core/api/apiClient'
import { command } from '@/core/store/slice'
import { getState, initStore } from '@/core/store/store'
import { cleared, declareForm } from './declareForm'
import { formActions, withoutSecrets } from './formSlice'

const cardForm = declareForm('CardPage')
const cardSuccess = command<{ formKey: string }>('CARD.SUCCESS')
cardForm.handleRecord(cardSuccess, cleared)

const forms = () => getState().form

beforeEach(() => void initStore({ reducer: rootReducer, server: apiClient }))

test('a change of one field can change another, and sees the new value', () => {
  const form = declareForm<{ currency: string; account: string }>('CurrencyPage')
  form.handleChange('currency', ({ currency }) => ({ account: `${currency}-account` }))
  form.change('currency', 'USD')
  cardForm.change('currency', 'EUR')
  expect(forms()).toEqual({
    CardPage: { values: { currency: 'EUR' } },
    CurrencyPage: { values: { currency: 'USD', account: 'USD-account' } },
  })
})

test('an action that changes nothing gives the same state', () => {
  formActions.change({ form: 'Transfer', field: 'amount', value: '5' })
  const before = getState()
  command('ANY')()
  formActions.change({ form: 'Transfer', field: 'amount', value: '5' })
  formActions.blur({ form: 'ClosedPage', field: 'amount' })
  formActions.setSubmitting({ form: 'ClosedPage', submitting: false })
  formActions.unregisterField({ form: 'Transfer', field: 'amount' })
  expect(getState()).toBe(before)
})

test('a success clears one product and leaves the others', () => {
  formActions.initialize({ form: 'CardPage', values: { delivery: 'sms' }, formKey: '7' })
  cardForm.change('7.delivery', 'email')
  formActions.blur({ form: 'CardPage', field: '7.delivery' })
  cardForm.change('8.delivery', 'post')
  cardSuccess({ formKey: '7' })
  expect(forms().CardPage).toEqual({
    fields: { 7: {} },
    values: { 7: {}, 8: { delivery: 'post' } },
    initial: {},
    active: undefined,
  })
})

test('a form inside the record of another closes alone', () => {
  cardForm.change('name', 'a')
  const before = forms()
  declareForm('CardPage.Terms').change('agreed', true)
  expect(forms()).toMatchObject({ CardPage: { values: { name: 'a' }, Terms: { values: { agreed: true } } } })
  formActions.close({ form: 'CardPage.Terms', destroy: true })
  expect(forms()).toEqual(before)
})

test('secrets can be taken out of a record', () => {
  const form = { values: { 7: { pin: '1234', name: 'a' } }, secretFields: ['7.pin', '8.pin'] }
  expect(withoutSecrets(form).values).toEqual({ 7: { name: 'a' } })
})
