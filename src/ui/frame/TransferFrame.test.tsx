/*
 * Checks that addresses unfit for embedding leave no `iframe` in the page at all.
 */
import { render } from '@testing-library/react'
import { Provider } from 'react-redux'
import { expect, test } from 'vitest'
import { appStore } from '@/core/store/store'
import { TransferFrame } from './TransferFrame'

// `%j` prints the source as JSON, so even the empty one is visible in the test's name.
test.each(['javascript:alert(1)', 'http://elsewhere.example/', 'data:text/html,x', ''])('%j gets no frame', source => {
  const { container } = render(
    <Provider store={appStore}>
      <TransferFrame source={source} />
    </Provider>,
  )
  expect(container.querySelector('iframe')).toBeNull()
})
