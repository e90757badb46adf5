// @vitest-environment jsdom
import { act, cleanup, render } from '@testing-library/react'
import type { ReactNode } from 'react'
import { afterEach, expect, test, vi } from 'vitest'
import { loadAllTexts } from './dictionary'
import { localize, Text, useTranslator } from './localize'
import { localeService } from './translate'

// The locale is shared by the whole module, so a test that switches it must not pass it on to the
// next one.
afterEach(() => {
  cleanup()
  localeService.setLocale('RU')
})

const html = (element: ReactNode) => render(element).container.innerHTML

function Placeholder() {
  const text = useTranslator()
  return <input placeholder={text('common/attention')} />
}

// This test has to come first: loaded texts stay loaded, and nothing here unloads them. The tests
// after it rely on that too.
test('a text that is still being loaded appears later by itself; a ready one is shown at once', async () => {
  const { container } = render(
    <>
      <Text k="common/attention" />
      <Placeholder />
      {localize.serverKey('Банк закрыт 24/7')}
      {localize('popup/error')}
    </>,
  )
  // The two texts still to be loaded are empty. The server's sentence has a slash, but it doesn't
  // begin like a key, so it isn't held back.
  expect(container.innerHTML).toBe(
    '<span></span><input placeholder=""><span>Банк закрыт 24/7</span><span>Ошибка</span>',
  )
  await act(loadAllTexts)
  expect(container.innerHTML).toContain('<span>Внимание</span><input placeholder="Внимание">')
})

test('texts follow the locale, unless they are bound to one', () => {
  const { container } = render(
    <>
      {localize('popup/error')}
      {localize.use({ id: 'RU' })('popup/error')}
    </>,
  )
  // English texts are the Russian ones in brackets, which shows that only the unbound element
  // followed the switch.
  act(() => localeService.setLocale('EN'))
  expect(container.innerHTML).toBe('<span>[Ошибка]</span><span>Ошибка</span>')
})

test('the forms of a text', () => {
  expect(html(localize.lines('common/timeoutError'))).toMatch(/^<div><p>[^<]+\.<\/p><p>[^<]+<\/p><\/div>$/)
  // An empty text makes no paragraphs and no `div`, while the plain form still makes its `span`.
  expect(html(localize.lines('app/footerText'))).toBe('')
  expect(html(localize('app/footerText'))).toBe('<span></span>')
  expect(html(localize.lowerCase('popup/error'))).toBe('<span>ошибка</span>')
  expect(html(localize.textPropsPrepare(['common/#', '17']))).toBe('<span>№&nbsp;17</span>')
  expect(html(localize.textPropsPrepare(<b>1</b>))).toBe('<b>1</b>')
  // Code 7 lies outside the list of two keys, so the fallback is shown.
  expect(html(localize.alias(['', 'common/#'], 'в конце')(7))).toBe('в конце')
})

test('markup comes from the dictionary only', () => {
  const console = vi.spyOn(globalThis.console, 'error')
  // The argument shows up as escaped text inside the dictionary's own `<b>`.
  expect(html(localize.xml('registration/registrationComplete', '<img src=x onerror=alert(1)>'))).toBe(
    '<span>Регистрация завершена.<br>Пользователь <b>&lt;img src=x onerror=alert(1)&gt;</b> зарегистрирован в Системе.</span>',
  )
  expect(html(localize.xml('common/bankTariffCommissionLink', 'https://tarvikbank.ru/?a=1&b="2"'))).toBe(
    '<span>Комиссия по <a class="a" href="https://tarvikbank.ru/?a=1&amp;b=&quot;2&quot;" target="_blank" rel="noopener noreferrer">тарифам</a> банка</span>',
  )
  // The link loses its address but its words stay.
  expect(html(localize.xml('common/bankTariffCommissionLink', 'javascript:alert(1)'))).not.toContain('href')
  // XML doesn't allow the character U+0000, so parsing fails and the text is shown without its
  // `<b>`.
  expect(html(localize.xml('registration/registrationComplete', 'ivan\u0000'))).toContain('Пользователь ivan')
  // React reports wrong property names through console.error, so this also checks that `class` was
  // passed on as `className`.
  expect(console).not.toHaveBeenCalled()
})
