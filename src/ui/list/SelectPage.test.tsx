/*
 * Renders the pager against the real app store and compares its buttons and dots, flattened to one
 * string, with the expected line. Each case is drawn twice, wide and then narrow, by switching
 * `mobile` in the shared store. That state outlives a test, so each test sets the width before it
 * renders.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { beforeAll, describe, expect, it, vi } from 'vitest'
import { appActions } from '@/core/session/appSlice'
import { appStore, getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { SelectPage } from './SelectPage'

/**
 * Takes a page counted from 1 and passes its offset: page 3 becomes 20. The texts come in document
 * order, an icon button gives its label, and the current page stands in brackets.
 */
function show(count: number, page: number, limit = 3, onChange = vi.fn()) {
  const { container } = render(
    <Provider store={appStore}>
      <SelectPage count={count} value={(page - 1) * 10} pageSize={10} limit={limit} onChange={onChange} />
    </Provider>,
  )
  const texts = [...container.querySelectorAll('button, .ryx-pages__dots')].map(element => {
    const text = element.textContent || element.querySelector('svg')?.getAttribute('aria-label')
    return element.getAttribute('aria-current') ? `[${text}]` : text
  })
  return { text: texts.join(' '), onChange }
}

/**
 * Keeps the rest of the device info. `native` also makes the pager narrow, so the wide cases hold
 * only while it is false.
 */
const setNarrow = (mobile: boolean) => appActions.setDeviceInfo({ ...getState().app, mobile })

beforeAll(loadAllTexts)

describe('the pages of a list', () => {
  it.each([
    [1000, 1, '[1] 2 3 … 100 Следующая', '[1] 2 3 … В конец'],
    [1000, 2, 'В начало [2] 3 4 … 100 Следующая', 'В начало … [2] 3 4 … В конец'],
    [1000, 3, 'В начало 2 [3] 4 … 100 Следующая', 'В начало … 2 [3] 4 … В конец'],
    [1000, 4, 'В начало … 3 [4] 5 … 100 Следующая', 'В начало … 3 [4] 5 … В конец'],
    [1000, 98, 'В начало … 97 [98] 99 100', 'В начало … 97 [98] 99 … В конец'],
    [1000, 99, 'В начало … 97 98 [99] 100', 'В начало … 97 98 [99] … В конец'],
    [1000, 100, 'В начало … 97 98 99 [100]', 'В начало … 98 99 [100]'],
    [50, 1, '[1] 2 3 … 5 Следующая', '[1] 2 3 … В конец'],
    [50, 2, 'В начало [2] 3 4 5 Следующая', 'В начало … [2] 3 4 … В конец'],
    [50, 3, 'В начало 2 [3] 4 5', 'В начало … 2 [3] 4 … В конец'],
    [40, 1, '[1] 2 3 4 Следующая', '[1] 2 3 4'],
    [40, 2, '1 [2] 3 4', '1 [2] 3 4'],
    [25, 2, '1 [2] 3', '1 [2] 3'],
    [10, 1, '', ''],
    [0, 1, '', ''],
  ])('%i rows at page %i', (count, page, wide, narrow) => {
    setNarrow(false)
    expect(show(count, page).text).toBe(wide)
    // Unmounts the wide pager first, or it would redraw when the store changes.
    cleanup()
    setNarrow(true)
    expect(show(count, page).text).toBe(narrow)
  })

  it('reports the offset of a chosen page, and nothing for the current one', () => {
    setNarrow(true)
    const { onChange } = show(50, 2)
    fireEvent.click(screen.getByText('2'))
    expect(onChange).not.toHaveBeenCalled()
    // The click on the icon bubbles to its button. Five pages of ten rows put the last one at
    // offset 40.
    fireEvent.click(screen.getByLabelText('В конец'))
    expect(onChange).toHaveBeenCalledWith(40)
  })

  it('shows as many links as `limit` allows', () => {
    setNarrow(false)
    expect(show(30, 1, 10).text).toBe('[1] 2 3')
  })
})
