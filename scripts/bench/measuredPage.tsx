/*
 * Sets up the store and the texts and draws given content into the page, for pages in which a
 * measurement is run. `prepareClient` has to be awaited before `drawPage`, which hands the store
 * to the content.
 */
import type { ReactNode } from 'react'
import { createRoot } from 'react-dom/client'
import { Provider } from 'react-redux'
import { rootReducer } from '@/app/rootReducer'
import { apiClient } from '@/core/api/apiClient'
import { appStore, initStore } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'

/** The store and the texts, without the rest of the start. */
export async function prepareClient() {
  initStore({ reducer: rootReducer, server: apiClient })
  await loadAllTexts()
}

export function drawPage(content: ReactNode) {
  // Without an element `page` in the markup nothing is drawn, and no error is thrown.
  const page = document.getElementById('page')
  if (page) createRoot(page).render(<Provider store={appStore}>{content}</Provider>)
}
