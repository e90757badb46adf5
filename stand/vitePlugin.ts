/*
 * Runs the stand as a middleware of Vite, so the client and its API share one origin.
 */
import { getRequestListener } from '@hono/node-server'
import type { Plugin } from 'vite'

/** Answers `/api` in the development server. */
export function standPlugin(): Plugin {
  return {
    name: 'stand',
    async configureServer(server) {
      // Loading through Vite lets it transform the TypeScript and resolve the project's aliases,
      // which Node's own import wouldn't.
      const { createStand } = await server.ssrLoadModule('/stand/createStand.ts')
      const answer = getRequestListener(createStand().app.fetch)
      server.middlewares.use((request, response, next) => {
        if (request.url?.startsWith('/api/')) answer(request, response)
        else next()
      })
    },
  }
}
