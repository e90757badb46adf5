import { cleanup, configure } from '@testing-library/react'
import { afterAll, afterEach, vi } from 'vitest'
import { rootReducer } from '@/app/rootReducer'
import { initStore } from '@/core/store/store'

// A busy machine takes its time: what is waited for may take longer than usual.
const patience = 30_000
const { waitFor } = vi
vi.waitFor = (check, options = patience) => waitFor(check, options)
configure({ asyncUtilTimeout: patience })

// Timers go with their page, as in a browser: what a test has left behind must not run when the page is gone.
const page = document.defaultView
if (page) {
  globalThis.setTimeout = page.setTimeout.bind(page)
  globalThis.clearTimeout = page.clearTimeout.bind(page)
  globalThis.setInterval = page.setInterval.bind(page)
  globalThis.clearInterval = page.clearInterval.bind(page)
}

const noServer = () => Promise.reject(new Error('This test has no server: call serveSandbox() of @test/bank'))

initStore({ reducer: rootReducer, server: { get: noServer, post: noServer, put: noServer, delete: noServer } })

afterEach(() => {
  cleanup()
  localStorage.clear()
  sessionStorage.clear()
})

// Code that arrives when its page is gone fails, and the whole run with it.
afterAll(() => vi.dynamicImportSettled())
