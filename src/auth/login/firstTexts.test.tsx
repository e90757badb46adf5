/*
 * Draws BankLinks with nothing but the configs fetched and checks that its first rows already have
 * readable texts.
 */
import { serveSandbox } from '@test/bank'
import { plugTestPorts } from '@test/ports'
import { renderPage } from '@test/renderPage'
import { expect, test } from 'vitest'
import { rootReducer } from '@/app/rootReducer'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { appActions } from '@/core/session/appSlice'
import { getState, initStore } from '@/core/store/store'
import { BankLinks } from './BankLinks'

test('the links of the sign-in page have their texts before the other texts are loaded', async () => {
  serveSandbox()
  plugTestPorts()
  // The store is started before the next line, which both reads and changes it.
  initStore({ reducer: rootReducer, server: apiClient })
  appActions.setDeviceInfo({ ...getState().app, mobile: true })
  await fetchData([dataIds.CONFIGS])
  const { container } = renderPage(<BankLinks />)
  const rows = Array.from(container.querySelectorAll('.ryx-login__help > li'), row => row.textContent)
  // Just the first two rows are compared, so further links may be added below them without
  // breaking this.
  expect(rows.slice(0, 2)).toEqual(['Офисы и банкоматы', 'Курсы валют'])
})
