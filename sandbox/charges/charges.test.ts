/*
 * Exercises the search for charges and the import of tax accruals through requests to the sandbox.
 * Each test creates its own sandbox, so nothing done in one can affect another. Where two
 * customers are compared, both use the same sandbox, so only the login differs.
 */
import { customerAt } from '@test/atSandbox'
import { expect, test } from 'vitest'
import { createSandbox } from '../createSandbox'
import { monthsAgo } from './days'
import { demoHouseId } from './demoBills'

const filter = (column: string, value: unknown) => ({ filter: { and: [{ column, op: '=', value }] } })

test('bills are found by each type of search, within its period and its premises', async () => {
  const { ask } = customerAt(createSandbox())
  // Two months back is the age of the last two demo bills, 7006 and 7007, hence the count of 2 for
  // that period. The empty defaults only satisfy the type of a split.
  const [month = '', year = ''] = monthsAgo(2).split('.')
  // Service 02 occurs in bills 7002 and 7007. All seven bills share one flat, so premises 45 finds
  // 7 and 46 none, and a house alone is not enough to find any.
  const flats = [
    [{ payDocId: '75АВ123456-01-7001' }, 1],
    [{ serviceId: '75АВ123456-02' }, 2],
    [{ unifiedAccountNumber: '75АВ123456', monthFrom: month, yearFrom: year, monthTo: month, yearTo: year }, 2],
    [{ houseId: demoHouseId, payDocNumber: '7003' }, 1],
    [{ houseId: demoHouseId, manOrgAccountNumber: '4500123', residentialPremise: '45' }, 7],
    [{ houseId: demoHouseId, manOrgAccountNumber: '4500123', residentialPremise: '46' }, 0],
    [{ houseId: demoHouseId }, 0],
  ] as const
  for (const [flat, count] of flats)
    expect(
      (await ask('POST', 'v1/uCharges/search', filter('apartments', [flat]))).list,
      JSON.stringify(flat),
    ).toHaveLength(count)
})

test('a masked number finds taxes only for the customer to whom it was shown', async () => {
  const sandbox = createSandbox()
  const masked = filter('taxByESIA', {
    secondName: 'Орлов',
    firstName: 'Павел',
    documentType: 'PASSPORT',
    snils: '*********40',
  })
  // The filter is the same for both logins, so the empty list for anna can come only from who is
  // asking.
  const search = async (login: string) =>
    (await customerAt(sandbox, login).ask('POST', 'v1/eggCharges/TAXES/search', masked)).list
  expect([await search('pavel'), await search('anna')]).toMatchObject([[{ billFor: 'Земельный налог' }], []])
})

test('a request of the tax service is taken once, and another customer can’t delete the accrual', async () => {
  const sandbox = createSandbox()
  // The page must be opened first, because the id of the request is read out of its text.
  const page = await (await sandbox.app.request('/api/fns')).text()
  const path = `v1/taxes/${/fnsRequestId=([\w-]+)/.exec(page)?.[1]}`
  const { ask } = customerAt(sandbox)
  // The array's items are awaited in order, so the second PUT starts after the first has been
  // taken.
  expect([(await ask('PUT', path)).result, (await ask('PUT', path)).result]).toEqual([true, false])
  expect((await customerAt(sandbox, 'olga').ask('DELETE', 'v1/taxes/6001')).result).toBe(false)
})
