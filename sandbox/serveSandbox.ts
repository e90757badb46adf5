import { readFile } from 'node:fs/promises'
import { createServer } from 'node:http'
import { getRequestListener } from '@hono/node-server'
import { serveStatic } from '@hono/node-server/serve-static'
import { Hono, type MiddlewareHandler } from 'hono'
import { compress } from 'hono/compress'
import { createSandbox, type Sandbox } from './createSandbox'

/** The origin of the maps service that a build's settings name. */
async function mapsOriginOf(folder: string): Promise<string> {
  const settings = await readFile(`${folder}/build-settings.js`, 'utf8').catch(() => '')
  return /"mapsHost": "(https:\/\/[\w.:-]+)/.exec(settings)?.[1] ?? ''
}

/** Scripts only from files of our own and of the maps service; pictures and frames also from the bank's partners. */
const contentPolicy = (mapsOrigin: string) =>
  [
    `default-src 'self' ${mapsOrigin}`.trim(),
    "style-src 'self' 'unsafe-inline'",
    "img-src 'self' https: data: blob:",
    "font-src 'self' data:",
    "frame-src 'self' https:",
    "form-action 'self'",
    "object-src 'none'",
    "base-uri 'none'",
    "frame-ancestors 'self'",
  ].join('; ')

const pageHeaders =
  (policy: string): MiddlewareHandler =>
  async (context, next) => {
    await next()
    context.header('X-Content-Type-Options', 'nosniff')
    context.header('Referrer-Policy', 'same-origin')
    context.header('Content-Security-Policy', policy)
    // The names of these files contain a hash of their content.
    const isImmutable = context.req.path.startsWith('/assets/') && context.res.ok
    context.header('Cache-Control', isImmutable ? 'public, max-age=31536000, immutable' : 'no-cache')
  }

/** Serves the built client and the sandbox on one port; port 0 takes a free one. */
export async function serveSandbox(port: number, sandbox: Sandbox = createSandbox(), folder = 'dist/client') {
  const host = process.env.HOST ?? '127.0.0.1'
  const site = new Hono()
  site.use(compress())
  site.route('/', sandbox.app)
  site.use('/assets/*', sandbox.faults.middleware)
  site.use(pageHeaders(contentPolicy(await mapsOriginOf(folder))))
  site.get('/maps/2.1/', serveStatic({ path: `${folder}/maps.js` }))
  site.use(serveStatic({ root: folder, precompressed: true }))
  const server = createServer(getRequestListener(site.fetch))
  await new Promise<void>((resolve, reject) => server.once('error', reject).listen(port, host, resolve))
  const address = server.address()
  const url = `http://${host === '0.0.0.0' ? '127.0.0.1' : host}:${typeof address === 'object' ? address?.port : port}/`
  const close = () => {
    server.closeAllConnections()
    return new Promise(resolve => server.close(resolve))
  }
  return { url, sandbox, close }
}
