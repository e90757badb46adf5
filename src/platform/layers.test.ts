/*
 * Checks where the focus goes when a window closes, and what is inert while it is open. The first
 * test changes the opener before, during or after the window's life and expects `main` to end up
 * with the focus. The second compares two children of the body.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { createLayer, openLayer } from './layers'

const main = document.createElement('main')
// Lets a script focus `main`; without a tabindex its `focus()` would do nothing.
main.tabIndex = -1
afterEach(() => main.remove())

type Change = (opener: HTMLButtonElement) => void
const nothing: Change = () => undefined

test.each<[string, { readonly before?: Change; readonly meanwhile?: Change; readonly afterwards?: Change }]>([
  ['had no focus', { before: opener => opener.blur() }],
  [
    'is disabled by now',
    {
      meanwhile(opener) {
        opener.disabled = true
      },
    },
  ],
  ['goes a moment later', { afterwards: opener => opener.remove() }],
  [
    'is disabled a moment later',
    {
      afterwards(opener) {
        opener.disabled = true
      },
    },
  ],
])('the page gets the focus of a window whose opener %s', async (_, changes) => {
  const { before = nothing, meanwhile = nothing, afterwards } = changes
  const opener = document.createElement('button')
  main.replaceChildren(opener)
  document.body.append(main)
  opener.focus()
  before(opener)
  // `createLayer` notes the focused element, so `before` has to run first.
  const close = openLayer(createLayer(false), () => undefined)
  meanwhile(opener)
  close()
  if (afterwards) {
    await vi.waitFor(() => expect(document.activeElement).toBe(opener))
    afterwards(opener)
  }
  // The focus is given back from a timer after `close()`, so it can't be checked at once.
  await vi.waitFor(() => expect(document.activeElement).toBe(main))
})

test("a window covers the page, but not what isn't the client's own", () => {
  const [page, chat] = [document.createElement('div'), document.createElement('aside')]
  // `coverPage` finds the page by this id, while the `aside` matches none of its selectors.
  page.id = 'application'
  document.body.append(page, chat)
  const close = openLayer(createLayer(false), () => undefined)
  const isInert = () => [page, chat].map(element => element.hasAttribute('inert'))
  expect(isInert()).toEqual([true, false])
  close()
  expect(isInert()).toEqual([false, false])
  page.remove()
  chat.remove()
})
