/*
 * Builds each script of the list on its own and serves it at its address in development, or adds
 * it to the client's build as a file. Both ways go through `buildScript`, which returns the code
 * as text.
 */
import { build, type Plugin } from 'vite'

/** What a phone's shell or an outside service would bring: each is one script apart from the client's. */
const standIns = [
  { fileName: 'native-bridge.js', address: '/native-bridge.js', entry: 'sandbox/phone/bridge.ts' },
  { fileName: 'maps.js', address: '/maps/2.1/', entry: 'sandbox/map/script/main.ts' },
  { fileName: 'webim/js/button.js', address: '/webim/js/button.js', entry: 'sandbox/messaging/chat/webimWidget.ts' },
  { fileName: 'livetex/widget.js', address: '/livetex/widget.js', entry: 'sandbox/messaging/chat/livetexWidget.ts' },
]

/**
 * Nothing is written to disk, and the project's own Vite configuration stays out of this nested
 * build.
 */
async function buildScript(root: string, entry: string): Promise<string> {
  const built = await build({
    root,
    configFile: false,
    logLevel: 'warn',
    build: { write: false, lib: { entry, formats: ['iife'], name: 'standIns' } },
  })
  // Vite may return one result or an array, and a watcher has no `output`; the code of the first
  // chunk counts.
  return [built].flat().flatMap(result => ('output' in result ? result.output[0].code : []))[0] ?? ''
}

export function standInsPlugin(): Plugin {
  return {
    name: 'stand-ins',
    configureServer({ middlewares, config }) {
      for (const { address, entry } of standIns) {
        // Built anew at each request, so a reload shows saved changes. A failed build goes to
        // `next` as an error.
        middlewares.use(address, (_, response, next) => {
          response.setHeader('Content-Type', 'text/javascript; charset=utf-8')
          buildScript(config.root, entry).then(script => response.end(script), next)
        })
      }
    },
    async generateBundle() {
      const { name, config } = this.environment
      // The hook runs for each environment that is built.
      if (name !== 'client') return
      for (const { fileName, entry } of standIns) {
        this.emitFile({ type: 'asset', fileName, source: await buildScript(config.root, entry) })
      }
    },
  }
}
