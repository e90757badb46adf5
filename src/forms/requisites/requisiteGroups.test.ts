/*
 * Checks what becomes of entered values on their way into a document, how groups are divided into
 * steps, and which changes call up a warning. Nothing is drawn: the functions are called directly,
 * and the popup is replaced by a spy.
 */
import { expect, test, vi } from 'vitest'
import { popupService } from '@/platform/dialogs/popupService'
import { groupsBySteps } from './CreditProgramRequisiteGroups'
import { setGroupsValues } from './setGroupsValues'
import { warnOnFieldChange } from './warnOnFieldChange'

/**
 * The round trip through JSON drops undefined properties, so the tests see what a serialized
 * document would contain.
 */
const sent = (...given: Parameters<typeof setGroupsValues>) => JSON.parse(JSON.stringify(setGroupsValues(...given)))

test('values are converted by their kind, and only the dependent fields that are shown are sent', () => {
  // Only the first matches the chosen 'hired'. The form still holds a value for 'firm', which must
  // not be sent.
  const dependencyReqs = [
    { valueForShow: 'hired', requisite: { id: 'employer' } },
    { valueForShow: 'own', requisite: { id: 'firm' } },
  ]
  const requisites = [
    { id: 'day', type: 'date' },
    { id: 'consent', type: 'boolean' },
    { id: 'file', type: 'attachment' },
    { id: 'phone', allowSetCount: 3 },
    { id: 'work', type: 'combo', dictionary: 'WORK', dependencyReqs },
  ]
  const values = {
    day: '2024-03-05 00:00:00',
    file: [{ fileId: '7' }],
    phone: ['1', '2'],
    work: 'hired',
    depReq: { work: { employer: 'Завод', firm: 'Своя' } },
  }
  // The two phones take the orders 3 and 4, because entries are numbered after repeated fields are
  // spread out. The missing consent becomes false.
  expect(sent([{ id: 'g', requisites }], { g: values })[0].requisites).toMatchObject([
    { order: 0, value: '2024-03-05' },
    { order: 1, value: false },
    { order: 2, attachInfo: [{ id: '7' }] },
    { order: 3, value: '1' },
    { order: 4, value: '2' },
    {
      dictionaryValueId: 'hired',
      dependencyReqs: [{ valueForShow: 'hired', requisite: { id: 'employer', value: 'Завод' } }],
    },
  ])
})

test('a repeated group is sent once for each entry, a plain one even without values', () => {
  const repeated = { id: 'r', allowSetCount: 2, requisites: [{ id: 'a' }] }
  const plain = { id: 'p', requisites: [{ id: 'a' }] }
  expect(sent([repeated], { r: [{ a: '1' }, { a: '2' }] })).toMatchObject([
    { requisites: [{ value: '1' }] },
    { requisites: [{ value: '2' }] },
  ])
  // Without values the repeated group has no entries and vanishes, while the plain one stays with
  // an empty list.
  expect(sent([repeated, plain], {})).toEqual([{ id: 'p', requisites: [] }])
})

test('each marked group begins a step, in the order that the bank gives', () => {
  // Given backwards, so that the result depends on sorting by order. Only 'b' is marked, so 'c'
  // joins its step.
  const groups = [
    { id: 'c', order: 3 },
    { id: 'b', order: 2, nextStep: true },
    { id: 'a', order: 1 },
  ]
  expect(groupsBySteps(groups).map(step => step.map(({ id }) => id))).toEqual([['a'], ['b', 'c']])
})

// No warning is due if nothing was known before, or if the same day or amount is merely written
// differently.
test.each([
  [{ value: 'Иванова' }, 'Петрова', true],
  [{ value: undefined }, 'Петрова', false],
  [{ type: 'date', value: '2024-03-05' }, '2024-03-05 00:00:00', false],
  [{ type: 'money', value: 100 }, '100.00', false],
])('the change of %j to %j is warned of: %s', (field, value, warns) => {
  // Spying again on the same method keeps its earlier calls, so they are reset for each case.
  const alert = vi.spyOn(popupService, 'showAlert').mockReset().mockResolvedValue(true)
  warnOnFieldChange({ id: 'a', changeWarn: true, ...field }, value)
  expect(alert).toHaveBeenCalledTimes(Number(warns))
})
