/*
 * Types into the real search field to check its limit. Spaces at the ends don't count: the first
 * text has 102 characters but 100 after trimming. The next has 101, so the field keeps the earlier
 * one.
 */
import { renderPage } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { fireEvent, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { loadAllTexts } from '@/i18n/dictionary'
import { SearchWindow } from './SearchWindow'

test('the search takes a hundred characters, and refuses a longer text whole', async () => {
  await Promise.all([signInAtSandbox(), loadAllTexts()])
  renderPage(<SearchWindow isOpen onClose={() => {}} />)
  const field = screen.getByRole<HTMLInputElement>('searchbox')
  const type = (value: string) => {
    fireEvent.change(field, { target: { value } })
    return field.value
  }
  const longest = ` ${'а'.repeat(100)} `
  expect(type(longest)).toBe(longest)
  expect(type('б'.repeat(101))).toBe(longest)
})
