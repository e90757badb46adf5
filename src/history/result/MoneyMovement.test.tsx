/*
 * Checks the receiver that `MoneyMovement` shows: one of the customer's credits, or a person with
 * a phone number.
 */
import { shownText } from '@test/shownText'
import { beforeAll, expect, test } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { updateData } from '@/core/data/fetchData'
import { loadAllTexts } from '@/i18n/dictionary'
import { MoneyMovement } from './MoneyMovement'

beforeAll(loadAllTexts)

test.each([
  [{ creditId: 'car', toNumber: '40817810000000017301' }, 'КудаАвтокредит •• 7301'],
  [{ receiverName: 'Алишер К.', phoneNumber: '998901234567' }, 'КудаАлишер К.+998901234567'],
])('the money of %j went to %s', (operation, text) => {
  // Only the first operation names this credit. The second finds no product, so its name becomes
  // the value and its phone the description.
  const credit = { id: 'car', entityType: 'CREDIT', name: 'Автокредит', loanAccount: '45507810000000007301' }
  updateData(dataIds.CREDITS, { list: [credit] })
  expect(shownText(<MoneyMovement operation={operation} details={[]} />)).toBe(text)
})
