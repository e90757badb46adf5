/*
 * Clicks links in the document and checks whether the router, the phone's browser or the page's
 * own browser follows them.
 */
import { expect, test, vi } from 'vitest'
import { getState } from '@/core/store/store'
import { followLinks } from './openLink'

test('links in texts open the client’s pages in it, and on a phone all others in its browser', () => {
  const open = vi.fn()
  followLinks()
  const click = (address: string) => {
    document.body.innerHTML = `<a href="${address}"><b>Text</b></a>`
    // `dispatchEvent` returns false once the default is prevented, so true means that `followLink`
    // took the click over. The click starts on the inner `b`, so `closest` has to find the link.
    return !document.querySelector('b')?.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true }))
  }
  expect(click('/cards?item=5')).toBe(true)
  expect(getState().routing.location).toMatchObject({ pathname: '/cards', search: '?item=5' })
  vi.stubGlobal('nativeBridge', { isReady: true, plugins: { browser: { open } } })
  expect(click('#/main')).toBe(false)
  for (const address of ['https://bank.example/rates', 'tel:+78005553535', 'javascript:alert(1)']) {
    expect(click(address)).toBe(true)
  }
  expect(open.mock.calls).toEqual([
    ['https://bank.example/rates', '_system'],
    ['tel:+78005553535', '_system'],
  ])
})
