// @vitest-environment jsdom
import { render, waitFor } from '@testing-library/react'
import { expect, test } from 'vitest'
import { SafeHtml } from './SafeHtml'

/**
 * The sanitizer arrives by a dynamic import, so the span is empty at first. Markup that sanitizes
 * to nothing would never end this wait and would fail the test.
 */
async function shown(html: string) {
  const { container } = render(<SafeHtml html={html} as="span" />)
  await waitFor(() => expect(container.innerHTML).not.toBe('<span></span>'))
  return container.innerHTML.slice('<span>'.length, -'</span>'.length)
}

// Browsers drop a line break inside a URL, so "java\nscript:" still counts as a script address. An
// address within the client keeps its tab, while an outside one gets `target` and `rel`.
test.each([
  ['<p class="x">Ставка <b>7%</b><br>годовых</p>', '<p>Ставка <b>7%</b><br>годовых</p>'],
  ['а<script>alert(1)</script>б', 'аб'],
  ['<b onclick="alert(1)" style="position:fixed" id="a">в</b>', '<b>в</b>'],
  ['<img src=x onerror=alert(1)>г<svg onload=alert(1)></svg><iframe src="https://x.example"></iframe>', 'г'],
  ['<form action="https://x.example"><input name="pin">д</form>', 'д'],
  ['<a href="java\nscript:alert(1)">е</a>', '<a>е</a>'],
  ['<a href="data:text/html,x" target="_top">ж</a>', '<a>ж</a>'],
  ['<a href="#/cards">з</a>', '<a href="#/cards">з</a>'],
  [
    '<a href="https://x.example/?a=1&amp;b">и</a>',
    '<a href="https://x.example/?a=1&amp;b" target="_blank" rel="noopener noreferrer">и</a>',
  ],
])('%s', async (html, safe) => {
  expect(await shown(html)).toBe(safe)
})
