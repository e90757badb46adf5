/*
 * Checks that the bank's dates follow its own clock, three hours ahead of UTC, whatever zone the
 * machine is in. The first part tests the conversions both ways at day borders; the second
 * compares the dates in whole answers of the sandbox between zones. Both change the process's zone
 * and the clock, which are put back after each test.
 */
import { customerAt } from '@test/atSandbox'
import { afterEach, describe, expect, test, vi } from 'vitest'
import { bankDayOf, bankToday, momentOn, shownTime, timeOf, written } from './bankTime'
import { createSandbox } from './createSandbox'

const machineZone = process.env.TZ

afterEach(() => {
  vi.useRealTimers()
  // Assigning undefined would store the text "undefined" as the zone, so the variable is deleted
  // instead.
  if (machineZone === undefined) delete process.env.TZ
  else process.env.TZ = machineZone
})

const zones = ['UTC', 'Asia/Kamchatka', 'America/Los_Angeles']

describe.each(zones)('on a machine in %s', zone => {
  // Adding three hours to 21:00:00 on 31 December gives midnight on 1 January, one second after
  // the last moment of the old year.
  test.each([
    ['2026-12-31T20:59:59', '2026-12-31', '23:59:59'],
    ['2026-12-31T21:00:00', '2027-01-01', '00:00:00'],
    // In Los Angeles the clock is changed that night.
    ['2027-03-14T10:30:00', '2027-03-14', '13:30:00'],
  ] as const)('%s is in the bank’s day %s at %s', (moment, day, time) => {
    process.env.TZ = zone
    vi.useFakeTimers({ now: new Date(`${moment}Z`) })
    expect([bankToday(), bankDayOf(moment), bankDayOf(day), timeOf(moment)]).toEqual([day, day, day, time])
    expect(written(momentOn(day, time))).toBe(moment)
    expect(shownTime(moment)).toBe(`${day.split('-').reverse().join('.')} ${time.slice(0, 5)}`)
  })
})

test('the bank is the same wherever it runs', async () => {
  async function datesIn(zone: string) {
    process.env.TZ = zone
    // Timers stay real, so requests that wait for one can finish.
    vi.useFakeTimers({ now: new Date('2027-01-31T22:18:00Z'), toFake: ['Date'] })
    const sandbox = createSandbox()
    const anna = customerAt(sandbox)
    const paths = sandbox.app.routes.filter(({ method, path }) => method === 'GET' && !/[:*]|events/.test(path))
    // 22:18 UTC on 31 January is already 01:18 on 1 February at the bank.
    const statement = 'v1/cards/card-4417/statement/2027-02-01T00:00:00/2027-02-01T00:00:00'
    const plans = 'v1/schedules/2026-01-01/2029-01-01'
    const datesAt = async (path: string) => {
      const answer = await (await anna.send('GET', path)).text()
      return [path, answer.match(/\d{4}-\d\d-\d\d[T\d:]*|[\d.]+\.20\d\d/g)]
    }
    return Promise.all([statement, plans, ...paths.map(({ path }) => path.replace('/api/', ''))].map(datesAt))
  }
  const inMoscow = await datesIn('Europe/Moscow')
  expect(inMoscow[0]?.[1]).toContain('2027-01-31T21:58:30')
  for (const zone of zones) expect(await datesIn(zone)).toEqual(inMoscow)
})
