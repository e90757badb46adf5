import { render } from '@testing-library/react'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'
import { appStore } from '@/core/store/store'

/** The text of an element as the customer reads it, with blanks between its paragraphs. */
export function shownText(node: ReactNode): string {
  const { container, unmount } = render(<Provider store={appStore}>{node}</Provider>)
  for (const paragraph of container.querySelectorAll('p')) paragraph.append(' ')
  const text = (container.textContent ?? '').replaceAll('\u00a0', ' ').trim()
  unmount()
  return text
}
