/*
 * Checks how a server's text turns into links and how a phone number is made fit to dial. The link
 * cases render a node and compare both its visible text and its addresses, so a lost character
 * fails as surely as a wrong link. The phone cases call dialledNumber directly.
 */
import { renderRouted } from '@test/renderPage'
import type { ReactNode } from 'react'
import { expect, test } from 'vitest'
import { dialledNumber } from './addresses'
import { Linkify, textLinkify } from './Linkify'

function linksOf(node: ReactNode) {
  const { container } = renderRouted(node)
  const links = [...container.querySelectorAll('a')].map(link => link.getAttribute('href'))
  return { text: container.textContent, links }
}

test.each([
  ['Пишите: name.surname@bank.ru.', ['mailto:name.surname@bank.ru']],
  ['a-b+c@mail.bank-24.online, спасибо', ['mailto:a-b+c@mail.bank-24.online']],
  ['почта@ и @имя', []],
  ['См. https://bank.ru/a?b=1&c=2#d.', ['https://bank.ru/a?b=1&c=2#d']],
  ['(HTTP://BANK.RU/a) и «https://bank.ru»', ['HTTP://BANK.RU/a', 'https://bank.ru']],
  ['https://ru.wikipedia.org/wiki/Банк_(мебель)', ['https://ru.wikipedia.org/wiki/Банк_(мебель)']],
  ['a@b.ru https://b.ru', ['mailto:a@b.ru', 'https://b.ru']],
  ['ftp://bank.ru и javascript:alert(1)', []],
  ['<b>тег</b>', []],
])('links in "%s"', (text, links) => {
  expect(linksOf(<Linkify>{text}</Linkify>)).toEqual({ text, links })
})

// The b element gives way to its content, while the a element is kept whole, so the address inside
// it is not linked a second time.
test('keeps links that are there already, and shows references as characters', () => {
  const message = (
    <Linkify>
      <b>
        {'Ошибка&nbsp;5 &lt;b&gt;'}
        <a href="#/help">a@b.ru</a>
      </b>
    </Linkify>
  )
  expect(linksOf(message)).toEqual({ text: 'Ошибка\u00a05 <b>a@b.ru', links: ['#/help'] })
})

// Empty stretches between tags take a number too: "text-4" lies between B and C, "text-6" after C.
// B has no href and so is keyed as text. C is keyed as a link, yet OutsideLink shows it as a span.
test('anchors of a server text become links to safe addresses, keyed by their number', () => {
  const text = 'Есть <a href="https://a.ru?x=1&amp;y=2">A</a>, <A\nclass="b">B</A><a href="javascript:alert(1)">C</a>'
  const element = textLinkify.replaceAnchors(text)
  expect(linksOf(element)).toEqual({ text: 'Есть A, BC', links: ['https://a.ru?x=1&y=2'] })
  expect(element && JSON.stringify(element, (name, value) => (name === '_owner' ? undefined : value))).toMatch(
    /text-0.*link-1.*text-2.*text-3.*text-4.*link-5.*text-6/,
  )
  // The given address replaces the one in each tag, so B and C become links as well.
  expect(linksOf(textLinkify.replaceAnchors(text, 'https://b.ru')).links).toHaveLength(3)
  expect(textLinkify.replaceAnchors('')).toBe('')
})

// "8 (800) 555-01-01" has eleven digits starting with 8, so its last ten follow +7. A leading plus
// keeps a foreign code, and "*100#" is under ten characters, so it passes untouched.
test.each([
  ['8 (800) 555-01-01', '+78005550101'],
  ['900 123-45-67', '+79001234567'],
  ['+7 495 123-45-67 доб. 123', '+74951234567'],
  ['+49 30 1234567', '+49301234567'],
  ['+375 29 123-45-67', '+375291234567'],
  ['*100#', '*100#'],
  ['', ''],
])('dials %s as %s', (phone, number) => {
  expect(dialledNumber(phone)).toBe(number)
})
