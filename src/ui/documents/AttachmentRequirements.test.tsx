/*
 * Renders the list of requirements with the app's store and texts, then compares the plain text of
 * its items. The global `nativeBridge` decides between browser and phone, so each case stubs it
 * before it renders. Further requirements such as the size limit have to stay last in both.
 */
import { cleanup, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { Provider } from 'react-redux'
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { appStore } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { AttachmentRequirements } from './AttachmentRequirements'

beforeAll(loadAllTexts)
afterEach(() => {
  // Without it the items of an earlier render would still be found by `screen`.
  cleanup()
  vi.unstubAllGlobals()
})

const title = 'Допустимые расширения файлов'
const lines = (fileExtensions?: readonly string[]) => {
  render(
    <Provider store={appStore}>
      <AttachmentRequirements fileExtensions={fileExtensions} requirements={['До 10 Мб']} />
    </Provider>,
  )
  return screen.getAllByRole('listitem').map(({ textContent }) => textContent)
}

test.each([
  ['a browser', undefined, ['pdf', '.jpg', 'PNG'], 'PDF, .JPG, PNG'],
  ['the phone', {}, ['pdf', '.jpg', 'PNG'], '.JPG, PNG'],
  ['the phone', {}, ['pdf'], 'Нет доступных форматов файлов'],
])('in %s only the extensions are listed that can be attached there', (_, nativeBridge, extensions, shown) => {
  vi.stubGlobal('nativeBridge', nativeBridge)
  expect(lines(extensions)).toEqual([`${title} – ${shown}`, 'До 10 Мб'])
})

test('a long list of extensions is shown behind a question mark', async () => {
  // Eleven names are one more than fit in the line.
  const many = Array.from({ length: 11 }, (_, index) => `x${index}`)
  // Only the title and the space after it are left, as the names wait for the click.
  expect(lines(many)[0]).toBe(`${title} `)
  await userEvent.click(screen.getByRole('button'))
  expect(screen.getByRole('status').textContent).toBe(many.join(', ').toUpperCase())
})
