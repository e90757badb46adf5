/*
 * Starts the client against a sandbox of the bank, with loaders and later code that never finish.
 * The accounts can reach the store only if their request waits for none of these.
 */
import { serveSandbox } from '@test/bank'
import { expect, test, vi } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { getState } from '@/core/store/store'
import { device } from '@/platform/device/device'
import { AppLoader } from '@/platform/loader/appLoader'
import { appStart } from './appStart'
import { deviceCallbacks } from './deviceCallbacks'
import { laterCode } from './laterCode'
import { plugPorts } from './plugPorts'

test('no request waits for a loader to disappear, and the lists are requested before any code is loaded', async () => {
  const never = () => new Promise<void>(() => {})
  for (const name of ['fetchPageData', 'hideLoader', 'hidePageLoader'] as const) {
    vi.spyOn(AppLoader, name).mockImplementation(never)
  }
  vi.spyOn(laterCode, 'loadAll').mockImplementation(never)
  plugPorts()
  const { bank } = serveSandbox()
  await device.init(deviceCallbacks)
  await apiClient.get('v1/configs')
  for (const session of bank.sessions.values()) session.customerId = '1001'

  // Not awaited, because a start that depends on a stubbed promise may never end. The check polls
  // the store instead.
  void appStart()
  await vi.waitFor(() => expect(selectData(dataIds.ACCOUNTS)(getState())).not.toHaveLength(0))
})
