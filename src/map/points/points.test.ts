/*
 * Checks the rules for opening hours, filters, search, phones, cluster pictures, balloon markup
 * and the map's state. Most cases are tables of input and expected result, built with small
 * helpers that make schedule entries and moments in one fixed time zone. The expected texts are
 * Russian, so the dictionary must be loaded first. The last test works on the shared store, and
 * its steps depend on their order.
 */
import { beforeAll, expect, test } from 'vitest'
import { getState } from '@/core/store/store'
import type { OpeningHours } from '@/i18n/dates/schedules'
import { loadAllTexts } from '@/i18n/dictionary'
import { type BankPointsFilter, mapActions } from '../pointsSlice'
import { balloonContent } from '../widget/balloonMarkup'
import { type BankPoint, getClusterImage, pointTypeNames } from './bankPoints'
import { hoursOfToday, isOpenAt, isWorking, shortHours } from './openingHours'
import { phonesOf } from './pointTexts'
import { filterPoints, searchPoints } from './shownPoints'

beforeAll(loadAllTexts)

const zone = 'GMT+03:00'
/**
 * Turns an hour at GMT+03:00 into a UTC time without a zone mark: 9 gives 2001-01-02T06:00:00.
 * Hour 2 falls on the day before, which does no harm because only the time of day counts.
 */
const utc = (hour: number) => new Date(Date.UTC(2001, 0, 2, hour - 3)).toISOString().slice(0, 19)
/**
 * Without an opening hour the entry is a day off.
 */
const on = (dayOfWeek: OpeningHours['dayOfWeek'], open?: number, close = 0): OpeningHours =>
  open === undefined ? { dayOfWeek } : { dayOfWeek, openTime: utc(open), closeTime: utc(close) }
/** A time in December 2026. The 21st is a Monday. */
const at = (moment: string) => Date.parse(`2026-12-${moment}+03:00`)

// The bounds are tested to the minute: opening time is included, closing time is not. Equal times
// stand for the whole day. The Sunday span from 22 to 2 must reach into Monday but not cover the
// early hours of Sunday itself.
test.each([
  [[on('monday', 9, 18)], '21T08:59', false],
  [[on('monday', 9, 18)], '21T09:00', true],
  [[on('monday', 9, 18)], '21T18:00', false],
  [[on('monday', 9, 18)], '22T12:00', false],
  [[on('monday', 0, 0)], '21T02:00', true],
  [[on('sunday', 22, 2)], '20T23:00', true],
  [[on('sunday', 22, 2)], '21T01:59', true],
  [[on('sunday', 22, 2)], '20T01:00', false],
  [[on('monday')], '21T12:00', false],
])('%j is open on the %s: %s', (schedule, moment, isOpen) => {
  expect(isOpenAt({ id: 1, schedule }, {}, at(moment))).toBe(isOpen)
})

// The 20th is a Sunday with an entry but no times, the 22nd a Tuesday with no entry at all; both
// read as a day off. A disabled point doesn't work, yet its hours are still told.
test.each([
  [{ schedule: [on('monday', 9, 18), on('sunday')] }, '21T08:59', false, '09:00 - 18:00'],
  [{ schedule: [on('monday', 9, 18), on('sunday')] }, '21T12:00', true, '09:00 - 18:00'],
  [{ schedule: [on('monday', 9, 18), on('sunday')] }, '20T12:00', false, 'Выходной'],
  [{ schedule: [on('monday', 9, 18)] }, '22T12:00', false, 'Выходной'],
  [{ allDayAvailable: true }, '22T02:00', true, 'Круглосуточно'],
  [{ allDayAvailable: true, enabled: false }, '22T02:00', false, 'Круглосуточно'],
  [{}, '22T12:00', undefined, undefined],
])('%j on the %s: works %s, today %s', (fields, moment, works, today) => {
  // The fields come last so that a case can switch `enabled` off.
  const point = { id: 1, enabled: true, ...fields }
  expect(isWorking(point, {}, at(moment))).toBe(works)
  expect(hoursOfToday(point, {}, at(moment), getState().locale)).toBe(today)
})

test('a point’s own time zone is used only if the bank has configured it', () => {
  // 06:00 at GMT+03:00 is 10:00 at GMT+07:00, which lies between 9 and 18 only when the point's
  // zone is used.
  const point = { id: 1, timeZone: 'GMT+07:00', schedule: [on('monday', 9, 18)] }
  const isOpen = (useObjectsTimeZone: boolean) => isOpenAt(point, { useObjectsTimeZone }, at('21T06:00'))
  expect([isOpen(true), isOpen(false)]).toEqual([true, false])
})

/**
 * Each point lacks something: the first has its operation disabled, the last has neither type nor
 * schedule, so a filter on either must drop it.
 */
const points: readonly BankPoint[] = [
  {
    id: 'always',
    type: { id: 1 },
    allDayAvailable: true,
    operations: [{ id: 'in', enabled: false }],
    name: 'Вокзал (зал 1)',
  },
  {
    id: 'weekdays',
    type: { id: 2 },
    schedule: [on('monday', 9, 18), on('sunday')],
    operations: [{ id: 'in', enabled: true }],
  },
  { id: 'weekend', type: { id: 3 }, schedule: [on('sunday', 9, 18)], name: 'Рынок', locality: 'Садовая, 1' },
  { id: 'unknown' },
]
const idsOf = (found: readonly BankPoint[]) => found.map(({ id }) => id).join(' ')

// Monday noon is the moment. Options within one list widen the result, and the round-the-clock
// point passes whichever schedule option is set.
test.each<[Partial<BankPointsFilter>, string]>([
  [{ pointTypes: [1, 3] }, 'always weekend'],
  [{ operationTypes: ['in', 'out'] }, 'weekdays'],
  [{ workSchedule: ['allDays'] }, 'always'],
  [{ workSchedule: ['openOnWeekends'] }, 'always weekend'],
  [{ workSchedule: ['openNow', 'openOnWeekends'] }, 'always weekdays weekend'],
])('the filter %j keeps: %s', (filter, ids) => {
  const none = { pointTypes: [], operationTypes: [], workSchedule: [] }
  expect(idsOf(filterPoints(points, { ...none, ...filter }, {}, at('21T12:00')))).toBe(ids)
})

// Words may come from different fields, in any case and with extra spaces. A bracket is taken
// literally, missing fields don't turn into the word "undefined", and blank text keeps all points.
test.each([
  ['садов  РЫНОК', 'weekend'],
  ['(зал', 'always'],
  ['undefined', ''],
  ['  ', 'always weekdays weekend unknown'],
])('"%s" finds: %s', (text, ids) => expect(idsOf(searchPoints(points, text))).toBe(ids))

// Only adjoining days are joined by a dash.
test.each([
  [['monday', 'tuesday', 'wednesday'], 'Пн-Ср 09:00 - 18:00'],
  [['monday', 'wednesday', 'friday'], 'Пн, Ср, Пт 09:00 - 18:00'],
  [['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday'], 'Ежедневно 09:00 - 18:00'],
] as const)('the hours on %j read "%s"', (days, text) => {
  const schedule = days.map(day => on(day, 9, 18))
  expect(shortHours({ id: 1, schedule }, getState().locale, zone)).toBe(text)
})

test('the hours of the weekend are told beside those of the week', () => {
  // Monday and Friday don't adjoin and so keep their comma; Sunday has no times and is left out.
  const schedule = [on('monday', 9, 18), on('friday', 9, 18), on('saturday', 10, 16), on('sunday')]
  const text = 'Пн, Пт 09:00 - 18:00, Сб 10:00 - 16:00'
  expect(shortHours({ id: 1, schedule }, getState().locale, zone)).toBe(text)
})

// One office of the bank itself decides the picture; a partner's office doesn't.
test.each([
  [['ATM', 'OFFICE'], 'office'],
  [['ATM', 'TERMINAL', 'PARTNER_OFFICE'], 'atm'],
  [['PARTNER_TERMINAL'], 'atm'],
] as const)('a cluster of %j has the picture %s', (kinds, image) => {
  const members = kinds.map(id => ({ id, type: { id, typeName: pointTypeNames[id] } }))
  expect(getClusterImage(members)).toBe(`./images/${image}.svg`)
})

// Covers both separators, a trailing one, an extension after a comma, long dashes, and a foreign
// number, which keeps only its plus and digits.
test.each([
  ['8 (495) 555-01-01; (495) 555-01-02', ['+7 (495) 555-01-01', '+7 (495) 555-01-02']],
  ['+74955550101,88005550100;', ['+7 (495) 555-01-01', '+7 (800) 555-01-00']],
  ['+7 495 555-01-03, доб. 12', ['+7 (495) 555-01-03, доб. 12']],
  ['+375 17 555-01-01', ['+375175550101']],
  ['+7 495 555–01–01', ['+7 (495) 555-01-01']],
  [undefined, []],
])('the phones %j are read as %j', (phone, phones) => {
  expect(phonesOf({ id: 1, phone })).toEqual(phones)
})

// The script address must yield no link, while the quotes in the other must stay inside href and
// not start a new attribute.
test.each([
  ['javascript:alert(1)', []],
  ['https://bank.example/"onclick="x', ['https://bank.example/"onclick="x']],
])('a balloon contains no markup or script from its point, nor from %s', (web, links) => {
  const balloon = document.createElement('div')
  balloon.innerHTML = balloonContent({ id: 1, name: '<img src=x>', addInfo: '<i>', web }, getState().locale, {})
  expect(balloon.querySelector('img, i, [onclick]')).toBeNull()
  expect([...balloon.querySelectorAll('a')].map(link => link.getAttribute('href'))).toEqual(links)
})

test('a cluster is kept while one of its points is chosen, and cleared by a new filter', () => {
  // The first call stores the cluster and the second picks a point from it, which keeps the
  // cluster.
  mapActions.setCurrentPoint(points)
  mapActions.setCurrentPoint({ id: 'always' })
  mapActions.setSearchValue('вок')
  expect(getState().points.params).toMatchObject({ currentCluster: points, currentPointFromCluster: true })
  mapActions.setFilter({ pointTypes: [1] })
  expect(getState().points).toMatchObject({ params: { currentCluster: null }, searchBlock: { searchValue: '' } })
})
