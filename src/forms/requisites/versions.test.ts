/*
 * Checks which entered values survive when a form's groups arrive in other versions. The version
 * tree returned by one call is given to the next as the earlier state, just as a form has to store
 * it.
 */
import { expect, test } from 'vitest'
import type { RequisiteGroup } from './descriptors'
import { filterValuesByVersions } from './versions'

/**
 * 'noCount' has a default but no allowSetCount, so that default must never appear in the results.
 */
const job = (groupVersion = 1, cityVersion = 1): RequisiteGroup => ({
  id: 'job',
  version: groupVersion,
  requisites: [
    { id: 'city', version: cityVersion, allowSetCount: 1, value: 'Москва' },
    { id: 'noCount', version: 1, value: 'no default' },
    { id: 'works', version: 1, allowSetCount: 1, dependencyReqs: [{ requisite: { id: 'where', version: 1 } }] },
  ],
})
/**
 * 'stray' is neither a main field nor a described group, so it is dropped.
 */
const entered = { amount: '5', stray: 'x', job: { city: 'Тверь', works: true, depReq: { works: { where: 'Завод' } } } }
/**
 * The inner empty depReq is added to every kept set of values, even without dependants.
 */
const works = { works: true, depReq: { works: { where: 'Завод', depReq: {} } } }
const { versions } = filterValuesByVersions({}, undefined, [], [job()])

test.each([
  ['without earlier versions the defaults are used', undefined, job(), { city: 'Москва', depReq: {} }],
  ['the same versions keep all, dependants too', versions, job(), { city: 'Тверь', ...works }],
  ['only a changed requisite gets its default', versions, job(1, 2), { city: 'Москва', ...works }],
  ['a changed group loses everything', versions, job(2), { city: 'Москва', depReq: {} }],
])('%s', (_, previous, group, kept) => {
  expect(filterValuesByVersions(entered, previous, ['amount', 'term'], [group]).values).toEqual({
    amount: '5',
    job: kept,
    depReq: {},
  })
})

test('a repeated group keeps only the entries in which a value is left', () => {
  const groups = [{ id: 'cars', allowSetCount: 3, requisites: [{ id: 'make' }] }]
  const before = filterValuesByVersions(undefined, undefined, [], groups)
  // The middle entry has no 'make', so nothing of it is left and the list shrinks from three to
  // two.
  const { values } = filterValuesByVersions(
    { cars: [{ make: 'А' }, { gone: 1 }, { make: 'Б' }] },
    before.versions,
    [],
    groups,
  )
  expect(values.cars).toEqual([
    { make: 'А', depReq: {} },
    { make: 'Б', depReq: {} },
  ])
})
