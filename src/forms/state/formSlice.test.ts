import { expect, test } from 'vitest'
import type { Action } from '@/core/store/action'
import { clearedOn, inTurn, prefilledOn } from './formPlugins'
import { createFormReducer, type FormPlugin, formActions, withoutSecrets } from './formSlice'

const cardPlugin = inTurn(clearedOn('CARD.SUCCESS'), prefilledOn('CARD.SET_INITIAL_VALUES'))

/** Empties the account when the currency changes, as it sees it in the customer's own change. */
const followsCurrency: FormPlugin = (form, { type, meta }) =>
  type === 'FORM.CHANGE' && JSON.stringify(meta).includes('"currency"')
    ? { ...form, values: { ...form?.values, account: `${form?.values?.currency}-account` } }
    : form

const reducer = createFormReducer({ CardPage: cardPlugin, CurrencyPage: followsCurrency })
const run = (...actions: readonly Action[]) => actions.reduce(reducer, reducer(undefined, { type: 'INIT' }))

test("a form's own reducer sees each action after the form state has answered it", () => {
  const forms = run(formActions.change('CurrencyPage', 'currency', 'USD'))
  expect(forms).toEqual({
    CardPage: { fields: {}, values: {} },
    CurrencyPage: { values: { currency: 'USD', account: 'USD-account' } },
  })
})

test('an action that changes nothing gives the same state', () => {
  const forms = run(formActions.change('Transfer', 'amount', '5'))
  const idle = [
    { type: 'ANY' },
    formActions.change('Transfer', 'amount', '5'),
    formActions.blur('ClosedPage', 'amount'),
    formActions.setSubmitting('ClosedPage', false),
    formActions.unregisterField('Transfer', 'amount'),
    { type: 'CARD.SUCCESS' },
  ]
  for (const action of idle) expect(reducer(forms, action)).toBe(forms)
})

test('a success clears one product and leaves the others', () => {
  const forms = run(
    formActions.initialize('CardPage', { delivery: 'sms' }, { formKey: '7' }),
    formActions.change('CardPage', '7.delivery', 'email'),
    formActions.blur('CardPage', '7.delivery'),
    formActions.change('CardPage', '8.delivery', 'post'),
    { type: 'CARD.SUCCESS', formKey: '7' },
  )
  expect(forms.CardPage).toEqual({
    fields: { 7: {} },
    values: { 7: {}, 8: { delivery: 'post' } },
    initial: {},
    active: undefined,
  })
})

test('what the customer typed wins over values that come later', () => {
  const forms = run(formActions.change('CardPage', '7.delivery', 'email'), {
    type: 'CARD.SET_INITIAL_VALUES',
    formKey: '7',
    values: { delivery: 'sms', phone: '1' },
  })
  expect(forms.CardPage).toMatchObject({ values: { 7: { delivery: 'email', phone: '1' } } })
})

test('a form inside the record of another closes alone', () => {
  const inner = 'CardPage.Terms'
  const open = run(formActions.change(inner, 'agreed', true))
  expect(open).toMatchObject({ CardPage: { values: {}, Terms: { values: { agreed: true } } } })
  expect(reducer(open, formActions.close(inner, true))).toEqual(run())
})

test('secrets can be taken out of a record', () => {
  const form = { values: { 7: { pin: '1234', name: 'a' } }, secretFields: ['7.pin', '8.pin'] }
  expect(withoutSecrets(form).values).toEqual({ 7: { name: 'a' } })
})
