import { getRequestListener } from '@hono/node-server'
import type { Plugin } from 'vite'

/** Answers `/api` in the development server. */
export function sandboxPlugin(): Plugin {
  return {
    name: 'sandbox',
    async configureServer(server) {
      const { createSandbox } = await server.ssrLoadModule('/sandbox/createSandbox.ts')
      const answer = getRequestListener(createSandbox().app.fetch)
      server.middlewares.use((request, response, next) => {
        if (request.url?.startsWith('/api/')) answer(request, response)
        else next()
      })
    },
  }
}
