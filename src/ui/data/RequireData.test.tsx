import { serveStand } from '@test/bank'
import { plugTestPorts } from '@test/ports'
import { render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { expect, test } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { appStore, getState } from '@/core/store/store'
import { RouterAdapterComponent } from '@/platform/routerAdapter'
import { RequireData } from './RequireData'

test('a screen waits for its data, and opens with an alert when some can’t be had', async () => {
  plugTestPorts()
  const { faults } = serveStand()
  faults.add({ path: 'news', status: 500 })
  const show = (types: Parameters<typeof RequireData>[0]['types'], text: string) =>
    render(
      <Provider store={appStore}>
        <RouterAdapterComponent>
          <RequireData types={types}>{text}</RequireData>
        </RouterAdapterComponent>
      </Provider>,
    )
  // The cards are not asked for: no such service is switched on.
  show([dataIds.CONFIGS, dataIds.CARDS], 'Настройки')
  expect(screen.queryByText('Настройки')).toBeNull()
  await screen.findByText('Настройки')
  expect(getState().popup.isVisible).toBe(false)

  show([dataIds.CONFIGS, dataIds.NEWS], 'Новости')
  await screen.findByText('Новости')
  expect(getState().popup.isVisible).toBe(true)
})
