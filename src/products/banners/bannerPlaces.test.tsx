/*
 * Renders the banner components and the item slider on a routed page and checks what they show and
 * report. Records are put straight into the data store, which is reset before each test, and each
 * test then looks at the pictures, buttons or callbacks that result. The helpers for rendering,
 * for a published record and for reading picture names are shared by the tests.
 */
import { plugTestPorts } from '@test/ports'
import { renderRouted } from '@test/renderPage'
import { act, cleanup, screen } from '@testing-library/react'
import type { ReactNode } from 'react'
import { beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { resetData, updateData } from '@/core/data/fetchData'
import { loadAllTexts } from '@/i18n/dictionary'
import { navigation } from '@/platform/navigation'
import { BannersArea } from './BannersArea'
import { closeBanner } from './closedGrounds'
import { ItemSlider } from './ItemSlider'
import { MultiBanner } from './MultiBanner'

beforeAll(async () => {
  plugTestPorts()
  await loadAllTexts()
})
beforeEach(() => {
  resetData()
  apiClient.setToken('session')
})

/**
 * Moves to /main before rendering, because the records name the page "main" and a banner is shown
 * where its page equals the current path.
 */
const show = (children: ReactNode) => {
  act(() => navigation.move('/main'))
  return renderRouted(children)
}
/**
 * What a record needs to pass publishedBanners on /main in the wide layout; canClose adds the
 * close button. Tests override the area for another ground.
 */
const published = { isPublished: true, canClose: true, area: { code: 'icAllMiddle' }, pages: [{ code: 'main' }] }
/**
 * Reads the file names out of the addresses, whatever path stands before them, and counts pictures
 * hidden from assistive technology too.
 */
const files = () =>
  screen.queryAllByRole('img', { hidden: true }).map(picture => /\w+\.png/.exec(picture.getAttribute('src') ?? '')?.[0])

test('the pictures of a ground are shown in the bank’s order, until the customer closes them', () => {
  // Two pictures share priority 1, so that the test also shows that equal ones keep their given
  // order.
  const picture = (imgUrl: string, priority: number) => ({ imgUrl, priority })
  const imgUrls = [picture('c.png', 3), picture('a.png', 1), picture('b.png', 1)]
  updateData(dataIds.MULTI_BANNERS, { list: [{ ...published, id: '1', imgUrls }] })
  // The record belongs to the second ground, so the first finds nothing and the search goes on.
  show(<MultiBanner groundId={['mobMain', 'icAllMiddle']} />)
  expect(files()).toEqual(['a.png', 'b.png', 'c.png'])
  // One button is enough, as closing applies to the whole ground and not to a slide.
  act(() => screen.getAllByRole('button', { name: 'Закрыть', hidden: true })[0]?.click())
  expect(files()).toEqual([])
})

test('a slide gives way to the next in the time that the bank has set', () => {
  // Catches the animation of whichever element is moved, and is deleted at the end so that later
  // tests don't find it.
  const animate = vi.fn()
  Object.assign(Element.prototype, { animate })
  onTestFinished(() => void Reflect.deleteProperty(Element.prototype, 'animate'))
  vi.stubGlobal('matchMedia', () => ({ matches: false, addEventListener() {}, removeEventListener() {} }))
  const area = { code: 'icMainLeft' }
  const imgUrls = [{ imgUrl: 'a.png' }, { imgUrl: 'b.png' }]
  // The dots give the button that is clicked below, and 700 must come back as the duration of the
  // animation.
  updateData(dataIds.MULTI_BANNERS, { list: [{ ...published, id: '1', area, imgUrls, dots: true, speed: 700 }] })
  show(<MultiBanner groundId={area.code} />)
  const dot = screen.getByRole('button', { name: 'Слайд 2 из 2' })
  act(() => dot.click())
  expect(animate.mock.lastCall?.[1]).toMatchObject({ duration: 700 })
})

test('an area shows all banners of its ground, closed or not', () => {
  const banner = (id: string) => ({ ...published, id, imgUrl: `${id}.png` })
  updateData(dataIds.BANNERS, { list: [banner('a'), banner('b'), { ...banner('c'), area: { code: 'icMainLeft' } }] })
  // Closing is kept by ground, and the area shows "a" and "b" all the same; "c" is missing because
  // it belongs to another ground.
  closeBanner('icAllMiddle')
  show(<BannersArea groundId="icAllMiddle" />)
  expect(files()).toEqual(['a.png', 'b.png'])
})

test('a slider tells its form which item it shows, and leaves out what can’t be chosen', () => {
  const items = [{ id: 'other' }, { id: 'blocked', valid: false }, { id: 'first' }, { id: 'second' }]
  const onChange = vi.fn()
  const slider = (more: object) => (
    <ItemSlider label="Откуда" items={items} componentRenderer={({ id }) => <b>{id}</b>} {...more} />
  )
  // Of four items "other" is hidden by hideValue and "blocked" by valid, which leaves two. The
  // value "gone" matches neither, so the slider reports the first one left.
  const { container } = show(slider({ hideValue: 'other', value: 'gone', id: 'from', onChange }))
  expect(container.querySelectorAll('b')).toHaveLength(2)
  expect(onChange).toHaveBeenCalledExactlyOnceWith('first', 'from')
  cleanup()
  expect(show(slider({ items: [{ id: 'other' }], hideValue: 'other' })).container.innerHTML).toBe('')
})
