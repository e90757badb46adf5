import { afterEach } from 'vitest'
import { rootReducer } from '@/app/rootReducer'
import { initStore } from '@/core/store/store'

const noServer = () => Promise.reject(new Error('This test has no server: call serveStand() of @test/bank'))

initStore({ reducer: rootReducer, server: { get: noServer, post: noServer, put: noServer, delete: noServer } })

afterEach(() => {
  localStorage.clear()
  sessionStorage.clear()
})
