import { cleanup, configure, screen, within } from '@testing-library/react'
import { afterAll, afterEach, vi } from 'vitest'
import { rootReducer } from '@/app/rootReducer'
import { shareDrafts } from '@/app/start/drafts'
import { initStore } from '@/core/store/store'
import { openFirstPage } from '@/core/utils/timing/firstPage'

// On a busy machine the usual time limits for waiting are too short.
const patience = 30_000
const { waitFor } = vi
vi.waitFor = (check, options = patience) => waitFor(check, options)
configure({ asyncUtilTimeout: patience })

// It keeps the page in which it was loaded.
Object.assign(screen, within(document.body))

const noServer = () => Promise.reject(new Error('This test has no server: call serveSandbox() of @test/bank'))

// The page's own would ask the network, and complain when the page goes.
globalThis.fetch = noServer
initStore({ reducer: rootReducer, server: { get: noServer, post: noServer, put: noServer, delete: noServer } })
shareDrafts()
openFirstPage()

afterEach(() => {
  cleanup()
  localStorage.clear()
  sessionStorage.clear()
})

// Code that is loaded after the end of its page would fail the whole run, so wait for it.
afterAll(() => vi.dynamicImportSettled())
