/*
 * Runs the translation functions against the real dictionary with a few local texts laid over it.
 * The table covers lookup and placeholders, and the later tests cover escaping, duplicate
 * messages, the stored locale and the tables of server codes. The stored locale and the local map
 * are shared by the tests, so a text added or a locale set in one of them can be seen by those
 * after it.
 */
import { beforeAll, describe, expect, test, vi } from 'vitest'
import { getState } from '@/core/store/store'
import { dayjs } from './dates/dayjs'
import { loadAllTexts } from './dictionary'
import type { LocaleId } from './locale'
import {
  addLocalMap,
  localeService,
  localizeServerKey,
  localizeText,
  type TextArg,
  translate,
  translateMarkup,
} from './translate'

beforeAll(async () => {
  // The texts must be loaded first, because `addLocalMap` looks each key up in the dictionary to
  // report duplicates.
  await loadAllTexts()
  vi.spyOn(console, 'debug').mockReturnValue()
  // The empty text for "popup/success" checks the fallback: an empty local text counts as missing,
  // so the dictionary's "Успешно" is still found.
  addLocalMap({
    'test/same': '%s0 %s',
    'test/bare': '%r, %r1',
    'test/history': '%r1 %m0',
    'popup/success': '',
    'popup/close': 'Скрыть',
  })
})

// Each row gives the locale, key, arguments and result. In "%s0 %s" the numbered placeholder does
// not advance the running count, so both take argument 0 and give "a a". A text reached through
// "%r" is resolved without arguments, which is why "common/#" keeps its "%s" there. Zero inserts
// nothing, and "$&" stays literal because the replacement comes from a function. "constructor"
// must come back as a key, not as a member inherited by an object.
test.each<[LocaleId | null, string | null, TextArg[], string | null]>([
  [null, 'popup/error', [], null],
  ['RU', '', [], null],
  ['RU', 'popup/error', [], 'Ошибка'],
  ['EN', 'popup/error', [], '[Ошибка]'],
  ['EN', 'cards/scan/lang', [], 'en'],
  ['RU', 'no/such/key %s', ['a'], 'no/such/key %s'],
  ['RU', 'constructor', [], 'constructor'],
  ['RU', 'app/footerText', [], ''],
  ['EN', 'app/footerText', [], ''],
  ['RU', 'common/#', [], '№\u00a0%s'],
  ['RU', 'common/#', [17], '№\u00a017'],
  ['RU', 'common/#', [0], '№\u00a0'],
  ['RU', 'common/#', ['$& %s'], '№\u00a0$& %s'],
  ['RU', 'deposits/offer/percent', ['7.5'], '7.5%'],
  ['RU', 'test/same', ['a', 'b'], 'a a'],
  ['RU', 'test/bare', ['popup/error', 'как есть'], 'Ошибка, как есть'],
  ['EN', 'test/bare', ['popup/error'], '[Ошибка], '],
  ['RU', 'test/history', ['', 'common/#'], '№\u00a0%s %m0'],
  ['RU', 'popup/success', [], 'Успешно'],
  ['EN', 'popup/close', [], 'Скрыть'],
])('%s %j with %j gives %j', (localeId, key, args, text) => {
  expect(translate(localeId, key, args)).toBe(text)
})

test('in markup everything but the dictionary is escaped', () => {
  expect(translateMarkup('RU', 'registration/registrationComplete', ['<i>&"'])).toContain('<b>&lt;i&gt;&amp;&quot;</b>')
  // The first argument names a dictionary text, so its markup survives. The second has no text, so
  // it is inserted as an escaped key.
  expect(translateMarkup('RU', 'test/bare', ['registration/registrationComplete', '<i>'])).toMatch(
    /<br \/>.*, &lt;i&gt;$/,
  )
  expect(translateMarkup('RU', '<script>')).toBe('&lt;script&gt;')
})

test('a text laid over another one is reported to developers', () => {
  const debug = vi.spyOn(console, 'debug').mockReturnValue()
  addLocalMap({ 'test/twice': 'раз', 'popup/warning': 'Осторожно' })
  addLocalMap({ 'test/twice': 'два' })
  expect(translate('EN', 'test/twice')).toBe('два')
  // The first call reports just the key known to the dictionary, and the second just the key that
  // is already in the local map.
  expect(debug.mock.calls).toEqual([
    ["Duplicate key 'popup/warning' in resourceMap. Old value: 'Предупреждение'"],
    ["Duplicate key 'test/twice' in localMap. Old value: 'раз'"],
  ])
})

describe('the locale', () => {
  test('is stored, held by the state and used for dates and plain texts', () => {
    expect(localizeText('popup/error')).toBe('Ошибка')
    localeService.setLocale('EN')
    expect(getState().locale.id).toBe('EN')
    expect(dayjs.locale()).toBe('en')
    expect(localizeText('popup/error')).toBe('[Ошибка]')
    expect(localizeText.plain({ id: 'RU' }, 'popup/error')).toBe('Ошибка')

    // With `false` the state changes but the store does not. `localizeText` reads the store, so it
    // still answers in English.
    localeService.setLocale('RU', false)
    expect(getState().locale.id).toBe('RU')
    expect(localizeText('popup/error')).toBe('[Ошибка]')
  })

  test('stays when nothing or nonsense is stored', () => {
    // An unreadable stored value makes `localizeText` fall back to RU. Neither call below passes
    // `isLocaleId`, so the state keeps the locale it had.
    localStorage.setItem('locale', '{"broken')
    localeService.setLocale(undefined)
    localeService.setLocale('XX')
    expect(getState().locale.id).toBe('RU')
    expect(localizeText('popup/error')).toBe('Ошибка')
  })
})

// The expected error makes the type check fail if unknown keys are ever accepted. At run time such
// a key is returned itself.
test('a key without a text does not compile', () => {
  // @ts-expect-error
  expect(localizeText('no/such/key')).toBe('no/such/key')
})

test('codes of the server are looked up in a table', () => {
  // An entry with an empty key gives the fallback just like a missing one. "toString" must not
  // reach an inherited function.
  const status = localizeText.alias({ ok: 'popup/success', none: '' }, 'неизвестно')
  expect([status('ok'), status('none'), status('toString'), status(undefined)]).toEqual([
    'Успешно',
    'неизвестно',
    'неизвестно',
    'неизвестно',
  ])
  // The list holds the codes of the table, including one that has no text of its own.
  expect(status.list).toEqual(['ok', 'none'])
  // In an array the code is the index: 1 finds "common/#", and 5 fills its placeholder.
  expect(localizeText.alias(['', 'common/#'])(1, 5)).toBe('№\u00a05')
  expect(localizeText.alias(['', 'common/#'])(0)).toBe('')
  expect(localizeServerKey('Сервис закрыт на 5%')).toBe('Сервис закрыт на 5%')
})
