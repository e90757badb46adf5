/*
 * Runs the value picker and the masking selector against the app's shared store, filled through
 * the same actions that the screens use.
 */
import { expect, test } from 'vitest'
import { updateData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import { formActions } from './formSlice'
import { pickFormValues } from './formValues'
import { maskingFieldsSelector } from './maskingFields'

test('values are read one by one or together, for one product or for the form', () => {
  formActions.initialize({ form: 'Card', values: { 7: { pin: '1', name: '' }, term: 3 } })
  const state = getState()
  expect(pickFormValues({ state, formName: 'Card', formKey: '7', fieldNames: ['pin'] })).toBe('1')
  // Only undefined is dropped: "none" has no value and disappears, while the empty string of
  // "name" stays.
  expect(pickFormValues({ state, formName: 'Card', formKey: '7', fieldNames: ['pin', 'name', 'none'] })).toEqual({
    pin: '1',
    name: '',
  })
  // A form without a record gives an empty record here, but a single name would give undefined.
  expect(pickFormValues({ state, formName: 'None', fieldNames: ['a', 'b'] })).toEqual({})
})

test('a kind of personal data is masked when any of its entries asks for it', () => {
  const open = { email: false, address: false, date: false, place: false, docNumber: false, docSeries: false }
  expect(maskingFieldsSelector(getState())).toEqual({ ...open, phone: false })
  const list = [false, true, false].map(need => ({ fieldName: 'polya_soderzhashchie_telefon', need }))
  updateData('DATA.MASKING_FIELDS', { list: [...list, { fieldName: 'unknown', need: true }] })
  expect(maskingFieldsSelector(getState())).toEqual({ ...open, phone: true })
  // `toBe` needs the very same object: a selector that built a new one at each call would fail
  // here.
  expect(maskingFieldsSelector(getState())).toBe(maskingFieldsSelector(getState()))
})
