/*
 * Checks which of its forms the loader takes for a theme and a path: a skeleton, nothing or a
 * text.
 */
import { renderPage } from '@test/renderPage'
import type { ComponentProps } from 'react'
import { describe, expect, it } from 'vitest'
import { Loader } from './Loader'

const show = (properties: ComponentProps<typeof Loader>, path = '/') =>
  renderPage(<Loader {...properties} />, path).container

describe('the loader', () => {
  it.each([
    ['.skeleton-content', { text: 'unseen' }, '/'],
    ['.skeleton-content', { themeLoader: 'content' }, '/'],
    ['.skeleton-header', { themeLoader: 'header' }, '/main?from=1'],
  ])('is %s for %o at %s', (selector, properties, path) => {
    const container = show(properties, path)
    // The skeletons hold no text, so a given `text` must not appear with them.
    expect(container.querySelector(selector)).not.toBeNull()
    expect(container.textContent).toBe('')
  })

  it.each([
    [{ themeLoader: 'header' }, '/main/'],
    [{ themeLoader: 'hide' }, '/main'],
  ])('is nothing for %o at %s', (properties, path) => {
    // The path has to match exactly: "/main/" gets no header skeleton, while a query after "/main"
    // does no harm.
    expect(show(properties, path).childElementCount).toBe(0)
  })

  it('is a text for any other theme', () => {
    // The loader's own modifiers come before the given one.
    const block = show({ themeLoader: 'text', classModifiers: 'operations' }).firstElementChild
    expect(block?.className).toBe('info-text info-text--loader info-text--with-animation info-text--operations')
    expect(block?.textContent).toBe('Информация загружается...')
  })
})
