/*
 * Puts the client's files and the stand behind one HTTP server and resolves once it listens. The
 * order of registration matters: compression wraps the rest, and the static files come after the
 * routes of the stand.
 */
import { createServer } from 'node:http'
import { getRequestListener } from '@hono/node-server'
import { serveStatic } from '@hono/node-server/serve-static'
import { Hono } from 'hono'
import { compress } from 'hono/compress'
import { createStand, type Stand } from './createStand'

/** Serves the built client and the stand on one port; port 0 takes a free one. */
export async function serveStand(port: number, stand: Stand = createStand(), folder = 'dist/client') {
  const site = new Hono()
  site.use(compress())
  site.route('/', stand.app)
  site.use(serveStatic({ root: folder }))
  const server = createServer(getRequestListener(site.fetch))
  // A taken port is reported by an `error` event and not thrown, so the promise listens for it to
  // reject.
  await new Promise<void>((resolve, reject) => server.once('error', reject).listen(port, resolve))
  const address = server.address()
  // For port 0 the real number is known only once the server listens.
  const url = `http://localhost:${typeof address === 'object' ? address?.port : port}/`
  const close = () => {
    // Open connections would keep the callback of `close` waiting, so they are cut first.
    server.closeAllConnections()
    return new Promise(resolve => server.close(resolve))
  }
  return { url, stand, close }
}
