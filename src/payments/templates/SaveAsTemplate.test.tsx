/*
 * Mounts SaveAsTemplate under an owner that holds only the name, and turns the device by changing
 * its info in the store. The name must outlive the move between the sheet and the wide layout, yet
 * go when the customer closes the sheet.
 */
import { renderPage } from '@test/renderPage'
import { act, fireEvent, screen } from '@testing-library/react'
import { useState } from 'react'
import { beforeAll, expect, test } from 'vitest'
import { appActions } from '@/core/session/appSlice'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { SaveAsTemplate } from './SaveAsTemplate'

beforeAll(loadAllTexts)

function Owner() {
  const [name, setName] = useState<string>()
  return <SaveAsTemplate value={name} onChange={setName} />
}

test('a template’s name stays while the device is turned, and goes when its sheet is closed', async () => {
  const turn = (mobile: boolean) => act(async () => appActions.setDeviceInfo({ ...getState().app, mobile }))
  const name = () => screen.queryByRole<HTMLInputElement>('textbox')?.value
  await turn(true)
  renderPage(<Owner />)
  // The switch is found by its Russian label, so the texts have to be loaded before the test.
  fireEvent.click(screen.getByRole('switch', { name: /шаблон/ }))
  fireEvent.change(await screen.findByRole('textbox'), { target: { value: 'Отпуск' } })
  // Going wide shuts the sheet without the customer, which must not count as closing it.
  for (const isNarrow of [false, true]) {
    await turn(isNarrow)
    expect(name()).toBe('Отпуск')
  }
  fireEvent.keyDown(screen.getByRole('textbox'), { key: 'Escape' })
  expect(name()).toBeUndefined()
})
