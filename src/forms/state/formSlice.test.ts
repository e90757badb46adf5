/*
 * Checks how form actions change the state, using the real root reducer but drawing no component.
 * Each test gets a fresh store, and the declared forms send their actions to it and read back from
 * it. The last test needs no store, as it passes a record straight to a function.
 */
import { beforeEach, expect, test } from 'vitest'
import { rootReducer } from '@/app/rootReducer'
import { apiClient } from '@/core/api/apiClient'
import { command } from '@/core/store/slice'
import { getState, initStore } from '@/core/store/store'
import { declareForm } from './declareForm'
import { declareSectionedForm } from './declareSectionedForm'
import { formActions, withoutSecrets } from './formSlice'

/**
 * Can be shared between tests because it holds no values: it looks them up in the current store at
 * each call.
 */
const cardForm = declareForm('CardPage')

const forms = () => getState().form

// `void` discards the result, since Vitest would take a returned function for a clean-up.
beforeEach(() => void initStore({ reducer: rootReducer, server: apiClient }))

test('a change of one field can change another, and sees the new value', () => {
  const form = declareForm<{ currency: string; account: string }>('CurrencyPage')
  form.handleChange('currency', ({ currency }) => ({ account: `${currency}-account` }))
  form.change('currency', 'USD')
  // Has a field of the same name in another form, which must not set off the handler: CardPage
  // gets no account.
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
  // Compares identity, not contents. None of these actions may copy the state, and those for
  // ClosedPage may not create a record for it.
  expect(getState()).toBe(before)
})

test('one product starts again and leaves the others', () => {
  const form = declareSectionedForm<{ delivery: string; name: string }>('CardPage')
  formActions.initialize({ form: 'CardPage', values: { delivery: 'sms' }, section: '7' })
  form.of('7').fill({ delivery: 'email', name: 'a' })
  form.of('8').change('delivery', 'post')
  formActions.blur({ form: 'CardPage', field: '7.delivery' })
  // Section 7 returns from email to the initial sms and loses the mark of the blur, while section
  // 8 keeps post.
  form.of('7').reset()
  expect(forms().CardPage).toMatchObject({
    fields: { 7: {} },
    values: { 7: { delivery: 'sms' }, 8: { delivery: 'post' } },
  })
  expect(form.of('8').values()).toEqual({ delivery: 'post' })
  // A section without values gives one shared empty object, so repeated reads don't look like a
  // change.
  expect(form.of('9').values()).toBe(form.of('9').values())
})

// The directives do the main work: type checking fails if the line under one of them compiles.
test('a sectioned form has values only for one product', () => {
  const form = declareSectionedForm<{ amount: string }>('CardPage')
  // Each of these would compile to something that is always empty, or belongs to no product.
  // @ts-expect-error
  expect(form.values).toBeUndefined()
  // @ts-expect-error
  expect(form.change).toBeUndefined()
  // @ts-expect-error
  expect(form.draft).toBeUndefined()
  // @ts-expect-error
  expect(() => form.of()).not.toThrow()
  // @ts-expect-error
  form.of('7').change('sum', '5')
})

test('a form inside the record of another closes alone', () => {
  cardForm.change('name', 'a')
  const before = forms()
  // The dot makes a path, so this record lies inside that of CardPage, next to its values.
  declareForm('CardPage.Terms').change('agreed', true)
  expect(forms()).toMatchObject({ CardPage: { values: { name: 'a' }, Terms: { values: { agreed: true } } } })
  formActions.close({ form: 'CardPage.Terms', destroy: true })
  expect(forms()).toEqual(before)
})

test('secrets can be taken out of a record', () => {
  // Section 8 has a secret field but no values. Taking the secret out must not create an empty
  // section for it.
  const form = { values: { 7: { pin: '1234', name: 'a' } }, secretFields: ['7.pin', '8.pin'] }
  expect(withoutSecrets(form).values).toEqual({ 7: { name: 'a' } })
})
