/*
 * Draws a single button through React, Redux and the router, as the yardstick for the client's
 * busy time.
 */
import { createRoot } from 'react-dom/client'
// biome-ignore lint/style/noRestrictedImports: the bare page has a store of its own
import { Provider, useSelector } from 'react-redux'
import { HashRouter, useRoutes } from 'react-router'
import { createStore } from 'redux'

const store = createStore((state: { readonly text: string } = { text: 'Войти' }) => state)

/**
 * `busyTime.mjs` waits for an element with `type="submit"`, so the type must stay.
 */
const Button = () => <button type="submit">{useSelector(({ text }: { readonly text: string }) => text)}</button>

const Page = () => useRoutes([{ path: '*', element: <Button /> }])

const page = document.getElementById('page')
if (page) {
  createRoot(page).render(
    <Provider store={store}>
      <HashRouter>
        <Page />
      </HashRouter>
    </Provider>,
  )
}
