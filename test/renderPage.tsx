import { render } from '@testing-library/react'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'
import { MemoryRouter } from 'react-router'
import { appStore } from '@/core/store/store'
import { RouterAdapterComponent } from '@/platform/routerAdapter'

/** Draws a page at an address, with the client's store around it. */
export const renderPage = (page: ReactNode, address = '/') =>
  render(
    <Provider store={appStore}>
      <MemoryRouter initialEntries={[address]}>{page}</MemoryRouter>
    </Provider>,
  )

/** Draws a page under the client's own router, so that the store shows where the page leads. */
export const renderRouted = (page: ReactNode) =>
  render(
    <Provider store={appStore}>
      <RouterAdapterComponent>{page}</RouterAdapterComponent>
    </Provider>,
  )
