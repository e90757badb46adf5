import { signInAtSandbox } from '@test/signedIn'
import { act, render } from '@testing-library/react'
import { Provider } from 'react-redux'
import { createMemoryRouter, RouterProvider } from 'react-router'
import { expect, test, vi } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { appStore } from '@/core/store/store'
import { linkOrigins } from '@/navigation/deepLink/customUrlSlice'
import { deepLinks } from '@/navigation/deepLink/deepLinks'
import { modalActions } from '@/platform/modal/modalSlice'
import { Frame } from './Frame'

test('a stored link is not opened while a window is open, but on the next page', async () => {
  await signInAtSandbox()
  const element = <Frame route={{ path: 'main', link: '/main' }}>Страница</Frame>
  const router = createMemoryRouter([{ path: '*', element }])
  deepLinks.setStateURL('/deposits', linkOrigins.URL_FROM_PUSH)
  modalActions.setData({})
  render(
    <Provider store={appStore}>
      <RouterProvider router={router} />
    </Provider>,
  )
  const headerData = [dataIds.USER_NOTIFICATIONS, dataIds.USER_PHOTO, dataIds.MAILS_INPUT, dataIds.NEWS]
  await act(() => fetchData(headerData))
  expect(deepLinks.isCustomURLExist()).toBe(true)

  act(() => void modalActions.closeModal())
  await act(() => router.navigate('/next'))
  await vi.waitFor(() => expect(deepLinks.isCustomURLExist()).toBe(false))
})
