/*
 * Checks how a long purpose is shortened and which form values a bill gives.
 */
import { expect, test } from 'vitest'
import { getBaseChargeHousingData } from './housingCharge'
import { ZkuDescription, type ZkuIdentifiers } from './ZkuDescription'

function describePayment(length: number, postfix: string, zku: ZkuIdentifiers = { guid: 'g', payPeriod: '12.2026' }) {
  const purpose = new ZkuDescription()
  // The length of all but the address: the one sample letter is taken off, so the full purpose has
  // exactly `length` characters.
  const rest = ZkuDescription.getFullDescription({ address: 'у', postfix, zku }).length - 1
  purpose.parts = { address: 'у'.repeat(length - rest), postfix, zku }
  return purpose.getDescription()
}

test('a purpose that is too long says less of what the bill is for', () => {
  expect(describePayment(40, 'Вода')).toMatch(/^<g;ПРД12\.2026>у+, Вода$/)
  // 215 is 5 over the limit of 210, so the postfix of 20 letters keeps 15.
  expect(describePayment(215, 'Капитальный ремонт12')).toMatch(/у, Капитальный рем$/)
  // Here all 5 letters go, and the separator `, ` goes with the empty postfix: 215 - 5 - 2 = 208.
  expect(describePayment(215, 'Вода!')).toHaveLength(208)
  expect(ZkuDescription.getFullDescription({ prefix: 'За дом', zku: { ipd: '1', 'guid-fio': 'Анна' } })).toBe(
    'За дом<ИПД1>Анна',
  )
})

test('a bill fills in the payment', () => {
  const charge = { bankBic: '044525225', docRest: '100.50', billFor: 'Вода', city: 'Тверь', house: '5', payDocId: '7' }
  const banks = [{ id: '1', name: 'Тарвикбанк', bic: '044525225' }]
  const page = { banks, map: { account: '40702' }, user: { fio: 'Анна' }, maxDescriptionLength: 191 }
  expect(getBaseChargeHousingData({ ...page, charge }, true)).toEqual({
    toBranchName: 'Тарвикбанк',
    payer: 'Анна',
    amount: '100.50',
    account: '40702',
    zku: { form: { ipd: '7' }, maxLength: 191, description: 'Вода', address: 'Тверь,5' },
    description: 'Вода///Тверь,5',
    uip: 0,
  })
  // Without a bill even the values prepared in `map` are left out.
  expect(getBaseChargeHousingData({ ...page, charge: undefined }, true)).toEqual({})
})
