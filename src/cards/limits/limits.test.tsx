/*
 * Tests the limits form on cards and settings fetched after a sandbox sign-in. The first test
 * changes a limit, signs it and opens the form again to see the new maximum. The second removes
 * the settings of the card details and checks that the limit is still shown as in force. The texts
 * and the limit's size come from the sandbox, so they have to change together with it.
 */
import { renderRouted } from '@test/renderPage'
import { signByCode } from '@test/signByCode'
import { signInAtSandbox } from '@test/signedIn'
import { act, cleanup, fireEvent, screen } from '@testing-library/react'
import { afterEach, beforeAll, expect, test } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData, updateData } from '@/core/data/fetchData'
import { omniChannel } from '@/core/omni/omniChannel'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { CardLimitsForm } from './CardLimitsForm'

// The tests find elements by their translated texts, so these must be loaded first.
beforeAll(loadAllTexts)
// The first test starts the channel, and a listener left running could reach into the next one.
afterEach(() => {
  cleanup()
  omniChannel.stopListening()
})

test('the limits that a customer has changed are shown with their new values', async () => {
  const { bank } = await signInAtSandbox()
  bank.documents.handling.delay = 10
  omniChannel.startListening()
  await fetchData([dataIds.CONFIGS, dataIds.CARDS])
  // `expect.unreachable` throws, so a missing card fails at once and `card` is never undefined
  // below.
  const card = selectData(dataIds.CARDS)(getState()).find(({ id }) => id === 'card-4417') ?? expect.unreachable()
  renderRouted(<CardLimitsForm product={card} />)

  fireEvent.click(await screen.findByLabelText('Снятие наличных'))
  await screen.findByText('Не более 150 000 ₽')
  fireEvent.change(screen.getByRole('textbox'), { target: { value: '70000' } })
  fireEvent.click(await screen.findByRole('button', { name: 'Изменить', busy: false }))
  const { params } = await act(signByCode)
  // Reports the success of the signed operation by hand. The old maximum of 150 000 must be gone
  // straight after it, before the form is opened again. The `\s` also matches the non-breaking
  // space that may divide the digits.
  act(() => params?.onSuccess?.({}))
  expect(document.body.textContent).not.toMatch(/150\s000/)

  // Opening the form afresh makes it read the limits again, so the 70 000 has to come from the
  // bank and not from what was typed.
  cleanup()
  renderRouted(<CardLimitsForm product={card} />)
  fireEvent.click(await screen.findByLabelText('Снятие наличных'))
  await screen.findByText('Не более 70 000 ₽')
})

test('limits whose use the bank does not know are in force all the same', async () => {
  const { bank } = await signInAtSandbox()
  await fetchData([dataIds.CARDS])
  // With an empty `cardInfo` the form doesn't ask for the rests, so the usage has to fall back on
  // the maximum of the type.
  updateData(dataIds.CONFIGS, { ...bank.configs, cardInfo: {} })
  const card = selectData(dataIds.CARDS)(getState()).find(({ id }) => id === 'card-4417') ?? expect.unreachable()
  renderRouted(<CardLimitsForm product={card} />)
  await screen.findByLabelText('Снятие наличных')
  expect(document.body.textContent).toMatch(/Весь лимит\s150\s000/)
  expect(screen.queryByText('Неактивен')).toBeNull()
})
