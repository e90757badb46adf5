/*
 * Drives the real router history and store, then compares the rendered page, the browser's address
 * and `routing.location`. The first group shares one browser history, so each test begins with a
 * push to `/`, and step counts are compared with a value taken beforehand. The second group checks
 * the pure address helpers, which need no such setup.
 */
import { renderRouted } from '@test/renderPage'
import { act } from '@testing-library/react'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { getState } from '@/core/store/store'
import { RoutedPage } from '@/navigation/RoutedPage'
import { hasReturned, historyStep } from './browserSteps'
import { linkClick, navigation } from './navigation'
import { routerHistory } from './routerHistory'
import { transitionIndicators } from './transitionIndicators'
import {
  formatUrlWithQuery,
  getPathnameFromInnerLink,
  getQueryParamFromLocation,
  makeRedirectPathname,
  parseQueryStringFromLocation,
} from './urlHelpers'

describe('moving', () => {
  beforeEach(() => routerHistory.push('/'))

  it('changes the page, the address and the state together', () => {
    const { unmount } = renderRouted(
      <RoutedPage
        pages={[
          { path: '/cards', element: 'Мои карты' },
          { path: '/main', element: 'Главная' },
        ]}
      />,
    )
    act(() => navigation.move('/cards?item=5'))
    expect(document.body.textContent).toBe('Мои карты')
    expect(window.location.hash).toBe('#/cards?item=5')
    expect(getState().routing.location).toMatchObject({ pathname: '/cards', search: '?item=5' })
    act(() => navigation.move('/main'))
    expect(document.body.textContent).toBe('Главная')
    unmount()
  })

  it('leads back once to the page that the end of a session has closed', () => {
    // The redirect lies between two visits to the same address: `push(page)`, a push of `/` with
    // the page in `redirect`, then `replace(page)` over that step. This counts as a return, while
    // reaching the page again by way of `/main` doesn't.
    const page = '/paymentMyself?to=card-4417'
    routerHistory.push(page)
    routerHistory.push(makeRedirectPathname(getState().routing.location, '/'))
    routerHistory.replace(page)
    expect(hasReturned()).toBe(true)
    routerHistory.push('/main')
    routerHistory.push(page)
    expect(hasReturned()).toBe(false)
  })

  it('counts the steps that the browser makes by itself, such as for a link', () => {
    const before = historyStep()
    // `pushState` fires no `popstate`, so the test sends it. The null state carries no key, yet
    // the location must end up with one of 32 characters, not the fallback `default`.
    history.pushState(null, '', '#/deposits')
    window.dispatchEvent(new PopStateEvent('popstate'))
    expect(historyStep()).toBe(before + 1)
    expect(getState().routing.location).toMatchObject({ pathname: '/deposits', key: expect.stringMatching(/^\w{32}$/) })
  })

  it('tells the fraud protection of the client’s own moves', () => {
    const turnTrigger = vi.spyOn(transitionIndicators, 'turnTrigger')
    // Starting from `/`, the first move counts; the second leads to the address already open, and
    // `/` is exempt, so one call remains.
    for (const path of ['/cards', '/cards', '/'] as const) navigation.move(path)
    expect(turnTrigger).toHaveBeenCalledOnce()
  })

  it('changes the query without a new step', () => {
    const steps = history.length
    navigation.pushQuery('/cards', 'item=7')
    expect(window.location.hash).toBe('#/cards?item=7')
    expect(history.length).toBe(steps)
  })

  it('leaves a detail window by one step back or for the main page', () => {
    // `goBackModal` calls `goBack` through the `navigation` object, so the mock catches it and the
    // browser takes no real step back.
    const goBack = vi.spyOn(navigation, 'goBack').mockReturnValue(undefined)
    const location = { search: '?item=5' }
    navigation.goBackModal(location)
    navigation.goBackModal({ search: '?docid=5' }, {})
    expect(goBack).not.toHaveBeenCalled()
    navigation.goBackModal(location, {})
    expect(goBack).toHaveBeenCalledOnce()
    navigation.goBackModal(location, {}, true)
    expect(getState().routing.location.pathname).toBe('/main')
  })

  it('follows a link after its own action', () => {
    const preventDefault = vi.fn()
    const place = vi.fn(() => getState().routing.location.pathname)
    linkClick({ preventDefault }, '/news', place, { routePrevent: true })
    expect(preventDefault).toHaveBeenCalled()
    expect(place).toHaveReturnedWith('/')
    expect(getState().routing.location.pathname).toBe('/news')
  })
})

describe('addresses', () => {
  it.each([
    ['?item=5&x=1', 'item', '5', '5'],
    ['item=5&x=1', 'item', '5', null],
    ['?docid=5', 'id', null, null],
    ['docid=5', 'id', null, null],
    ['?item=&x=1', 'item', null, ''],
    ['?to=%D1%8F#top', 'to', 'я#top', '%D1%8F'],
    ['?to=100%', 'to', '100%', '100%'],
  ])('in "%s" the parameter "%s" is %s, or %s as written', (text, name, decoded, written) => {
    // Decoding accepts a name at the very start of a text, needs a value of at least one character
    // and reads past `#`. Reading as written needs `?` or `&` before the name, allows an empty
    // value and stops at `#`.
    expect(getQueryParamFromLocation(text, name)).toBe(decoded)
    expect(getQueryParamFromLocation({ search: text }, name, false)).toBe(written)
  })

  it('lead back after a sign-in', () => {
    // The plus is written as `%2B`, since `URLSearchParams` would read a bare one as a space.
    const address = makeRedirectPathname({ pathname: '/cards', search: '?item=5&q=a+b' }, '/')
    expect(address).toBe('/?redirect=%2Fcards%3Fitem%3D5%26q%3Da%2Bb')
    const { search } = getPathnameFromInnerLink(address)
    expect(parseQueryStringFromLocation({ search })).toEqual({ redirect: '/cards?item=5&q=a+b' })
    expect(makeRedirectPathname({ pathname: null }, '/')).toBe('/')
    expect(parseQueryStringFromLocation({ search: '?' })).toBeUndefined()
  })

  it('take only the parameters that are set', () => {
    expect(formatUrlWithQuery('/pay', { sum: 0, name: 'Анна', note: '' })).toBe('/pay?name=%D0%90%D0%BD%D0%BD%D0%B0')
    expect(formatUrlWithQuery('/pay')).toBe('/pay?')
    expect(getPathnameFromInnerLink('cards?item=5')).toEqual({ pathname: '/cards', search: '?item=5' })
    // This can't be parsed even with a base address, so the fallback is returned.
    expect(getPathnameFromInnerLink('http://')).toEqual({ pathname: '/', search: '' })
  })
})
