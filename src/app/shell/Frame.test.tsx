import { renderRouted } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { act } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { linkOrigins } from '@/navigation/deepLink/customUrlSlice'
import { deepLinks } from '@/navigation/deepLink/deepLinks'
import { modalActions } from '@/platform/modal/modalSlice'
import { routerHistory } from '@/platform/routerHistory'
import { Frame } from './Frame'

test('a stored link is not opened while a window is open, but on the next page', async () => {
  await signInAtSandbox()
  deepLinks.setStateURL('/deposits', linkOrigins.URL_FROM_PUSH)
  modalActions.setData({})
  renderRouted(<Frame route={{ path: 'main', link: '/main' }}>Страница</Frame>)
  const headerData = [dataIds.USER_NOTIFICATIONS, dataIds.USER_PHOTO, dataIds.MAILS_INPUT, dataIds.NEWS]
  await act(() => fetchData(headerData))
  expect(deepLinks.isCustomURLExist()).toBe(true)

  act(() => void modalActions.closeModal())
  act(() => routerHistory.push('/next'))
  await vi.waitFor(() => expect(deepLinks.isCustomURLExist()).toBe(false))
})
