import { afterEach, expect, test, vi } from 'vitest'
import { createLayer, openLayer } from './layers'

const main = document.createElement('main')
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
  const close = openLayer(createLayer(false), () => undefined)
  meanwhile(opener)
  close()
  if (afterwards) {
    await vi.waitFor(() => expect(document.activeElement).toBe(opener))
    afterwards(opener)
  }
  await vi.waitFor(() => expect(document.activeElement).toBe(main))
})
