// @vitest-environment jsdom
import { plugTestPorts } from '@test/ports'
import { renderPage } from '@test/renderPage'
import { fireEvent, screen } from '@testing-library/react'
import { beforeAll, expect, test, vi } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { updateData } from '@/core/data/fetchData'
import { loadAllTexts } from '@/i18n/dictionary'

import { KaskoCalculatorPage } from './KaskoCalculatorPage'

// The ports are plugged in before the texts are loaded, in case the loading relies on them.
beforeAll(async () => {
  plugTestPorts()
  await loadAllTexts()
})

const partner = 'https://kasko.example'

/**
 * Puts the settings into the store before the render. Fields in the argument override the
 * defaults, even when their value is undefined.
 */
function drawCalculator(more: object = {}) {
  // The test environment has no matchMedia of its own, so a fixed answer stands in.
  vi.stubGlobal('matchMedia', () => ({ matches: false }))
  // The address already carries an apikey, to show that the configured key replaces it and is not
  // added as a second one.
  const tarvikbankConfig = {
    kaskoUrl: `${partner}/?apikey=old`,
    kaskoApiKey: 'key',
    kaskoSizejsgUrl: `${partner}/size.js`,
    ...more,
  }
  updateData(dataIds.CONFIGS, { tarvikbankConfig })
  return renderPage(<KaskoCalculatorPage />)
}
const frame = () => screen.getByTitle<HTMLIFrameElement>('Калькулятор КАСКО')
const script = () => document.getElementById('resizeJs')

test.each(['load', 'error'] as const)(
  'the calculator shows after the "%s" of its script, which leaves with it',
  event => {
    // The script is not really run here, so a mock takes the place of the function it would
    // define.
    window.iFrameResize = vi.fn()
    document.documentElement.style.setProperty('--brand', '#0f23e1')
    const { unmount } = drawCalculator()
    expect(frame().src).toContain(`${partner}/?apikey=key&editor_console=&dataStylePrimaryColor=0F23E1&`)
    fireEvent.load(frame())
    // The frame has loaded but the script has not settled, so the calculator must still be hidden.
    expect(frame().className).toContain('hidden')
    fireEvent[event](script() ?? document.body)
    expect(frame().className).not.toContain('hidden')
    // The resizer is started after a load; after an error there is nothing to start, though the
    // frame is shown.
    expect(window.iFrameResize).toHaveBeenCalledTimes(event === 'load' ? 1 : 0)
    unmount()
    expect(script()).toBeNull()
  },
)

test('a script over plain http is not loaded, and only the calculator itself sizes the frame', () => {
  // The plain http address is refused, so no script is inserted and the frame's load alone reveals
  // it.
  drawCalculator({ kaskoSizejsgUrl: 'http://kasko.example/size.js' })
  fireEvent.load(frame())
  expect([script(), frame().className]).toEqual([null, 'kasko-frame'])

  // By default the message comes from the frame's window and the partner's origin; the second
  // argument spoils one of these.
  const post = (frameHeight: unknown, more: MessageEventInit = {}) =>
    fireEvent(
      window,
      new MessageEvent('message', { data: { frameHeight }, origin: partner, source: frame().contentWindow, ...more }),
    )
  // The one valid message comes first, so if any later one were accepted, the height would no
  // longer be 640px.
  post(640)
  post(1, { source: window })
  post(2, { origin: 'https://other.example' })
  // Negative, zero, infinite, textual and missing heights are refused even from the right sender.
  for (const height of [-3, 0, Infinity, '4', undefined]) post(height)
  expect(frame().style.height).toBe('640px')
})

test.each([undefined, 'javascript:alert(1)', 'http://kasko.example/'])('no frame for the address %s', kaskoUrl => {
  drawCalculator({ kaskoUrl })
  // Neither the frame nor the script may appear, because the page stops before it draws
  // CalculatorFrame.
  expect([screen.queryByTitle('Калькулятор КАСКО'), script()]).toEqual([null, null])
  expect(document.body.textContent).toMatch(/недоступ/)
})
