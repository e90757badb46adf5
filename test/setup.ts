import { configure } from '@testing-library/react'
import { afterEach, vi } from 'vitest'
import { rootReducer } from '@/app/rootReducer'
import { initStore } from '@/core/store/store'

// A busy machine takes its time: what is waited for may take longer than usual.
const patience = 15_000
const { waitFor } = vi
vi.waitFor = (check, options = patience) => waitFor(check, options)
configure({ asyncUtilTimeout: patience })

const noServer = () => Promise.reject(new Error('This test has no server: call serveStand() of @test/bank'))

initStore({ reducer: rootReducer, server: { get: noServer, post: noServer, put: noServer, delete: noServer } })

afterEach(() => {
  localStorage.clear()
  sessionStorage.clear()
})
