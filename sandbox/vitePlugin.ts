/*
 * Lets Vite's development server answer the API itself, with a bank that is loaded at the first
 * request and kept for the next ones.
 */
import { getRequestListener } from '@hono/node-server'
import { normalizePath, type Plugin } from 'vite'

/** Answers `/api` in the development server. A change of the bank's code opens a new bank. */
export function sandboxPlugin(): Plugin {
  return {
    name: 'sandbox',
    configureServer(server) {
      const open = async () => {
        const { createSandbox } = await server.ssrLoadModule('/sandbox/createSandbox.ts')
        return getRequestListener(createSandbox().app.fetch)
      }
      let bank: ReturnType<typeof open> | undefined
      // Only forgets the bank; the next request opens another, without the changes made in the old
      // one.
      server.watcher.on('change', file => {
        if (normalizePath(file).startsWith(`${server.config.root}/sandbox/`)) bank = undefined
      })
      server.middlewares.use((request, response, next) => {
        if (!request.url?.startsWith('/api/')) return next()
        // The promise is kept, not its result, so requests that arrive together share one bank.
        bank ??= open()
        bank.then(answer => answer(request, response)).catch(next)
      })
    },
  }
}
