import { render } from '@testing-library/react'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'
import { appStore } from '@/core/store/store'
import { RouterAdapterComponent } from '@/platform/routerAdapter'
import { routerHistory } from '@/platform/routerHistory'

/** Draws a page at the open address, with the client's store and router around it. */
export const renderRouted = (page: ReactNode) =>
  render(
    <Provider store={appStore}>
      <RouterAdapterComponent>{page}</RouterAdapterComponent>
    </Provider>,
  )

/** Draws a page at an address. */
export function renderPage(page: ReactNode, address = '/') {
  routerHistory.replace(address)
  return renderRouted(page)
}
