import type { Plugin } from 'vite'

/**
 * Tells each file's name while it loads in the development server: the handlers that it registers take the place of
 * those from before it was saved.
 */
export const hotStatePlugin = (): Plugin => ({
  name: 'hot-state',
  apply: 'serve',
  transform(code, id) {
    const [file = ''] = id.split('?')
    if (!/\/src\/.*\.tsx?$/.test(file)) return undefined
    return { code: `globalThis.loadingFile = { name: ${JSON.stringify(file)} };${code}`, map: null }
  },
})
