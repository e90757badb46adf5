/*
 * Checks that `getBankInfo` finds a bank by name or BIC in any letter case, and otherwise echoes
 * the key as the name.
 */
import { describe, expect, it } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { getBankInfo } from './bankInfo'

describe('a bank is shown', () => {
  const known = { name: 'Абсолют Банк', imageName: 'Абсолют_Банк', bic: '044525976' }
  // Spaces aren't trimmed: the key with a leading space misses the directory and gets
  // "defaultBank".
  it.each([
    ['044525976', known],
    ['АБСОЛЮТ банк', known],
    ['044525079', { name: 'Банк Финсервис', imageName: 'Банк_Финсервис', bic: '044525079' }],
    ['0тарвикбанк', { name: 'Тарвикбанк', imageName: 'Тарвикбанк', bic: '0Тарвикбанк' }],
    [' Абсолют Банк', { name: ' Абсолют Банк', imageName: 'defaultBank', bic: '' }],
    ['', { name: '', imageName: 'defaultBank', bic: '' }],
  ])('by its name or BIC: "%s"', (key, expected) => {
    expect(getBankInfo(key, { image: '' })).toEqual(expected)
  })

  it('with the server’s logo before all others', () => {
    const bank = { id: '7', image: 'files/7.png' }
    // This BIC is in the directory too, yet none of the directory's fields appear in the result.
    expect(getBankInfo('044525976', bank)).toEqual({ ...bank, icon: `${apiClient.getPath()}files/7.png` })
  })
})
