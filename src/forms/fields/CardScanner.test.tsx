/*
 * Checks how the scan button rewrites a card's expiry, using a stubbed native scanner.
 */
import { render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { expect, test, vi } from 'vitest'
import { appStore } from '@/core/store/store'
import type { CardScannerPlugin } from '@/platform/device/nativeBridge'
import { CardScanner } from './CardScanner'

// 2027 is cut to its last two digits, while zeros stay numbers and don't become "00".
test.each([
  [3, 2027, '03', '27'],
  [0, 0, 0, 0],
])('a card that ends in %i/%i gives %j/%j', (month, year, expiryMonth, expiryYear) => {
  // Both callbacks are answered at once, so onScan has already run when click returns.
  const cardScanner: CardScannerPlugin = {
    canScan: done => done(true),
    scan: (_, onCard) => onCard({ cardNumber: '4111', expiryMonth: month, expiryYear: year }),
  }
  vi.stubGlobal('nativeBridge', { plugins: { cardScanner } })
  const onScan = vi.fn()
  render(
    <Provider store={appStore}>
      <CardScanner onScan={onScan} />
    </Provider>,
  )
  screen.getByRole('button').click()
  expect(onScan).toHaveBeenCalledWith({ cardNumber: '4111', expiryMonth, expiryYear })
})
