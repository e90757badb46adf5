/*
 * Signs in at the sandbox, renders the page and waits until the list holds exactly the two
 * operations that paid a bill, in this order.
 */
import { renderPage } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { expect, test, vi } from 'vitest'
import { loadAllTexts } from '@/i18n/dictionary'
import { PayedChargesPage } from './PayedChargesPage'

test('only what has paid a bill is listed', async () => {
  await loadAllTexts()
  await signInAtSandbox()
  renderPage(<PayedChargesPage />)
  const titles = () => [...document.querySelectorAll('.ryx-operation .ryx-row__title')].map(row => row.textContent)
  await vi.waitFor(() => expect(titles()).toEqual(['Казначейство России (ФНС России)', 'ООО «Кинозал онлайн»']))
})
