import { realpathSync } from 'node:fs'
import { normalizePath, type Plugin, type Rollup } from 'vite'

/**
 * Code that is needed together, in the order in which a customer needs it. Each download contains the named files and
 * those of their imports that no earlier download has. Without this the bundler makes a file of every icon that two
 * pages share, and a browser loads only six files at a time.
 */
const downloads = {
  base: ['app/start/plugPorts.ts'],
  start: ['app/start/bootstrapMain.tsx'],
  entry: ['auth/login/entryCode.ts', 'products/banners/BannersArea.tsx'],
  customer: [
    'auth/session/signInWithPassword.ts',
    'auth/session/returnToLastPage.ts',
    'core/crypto/rsa.ts',
    'app/start/customerCode.ts',
  ],
  texts: ['i18n/texts/all.ts'],
  messaging: ['messaging/MessagingLayer.tsx', 'messaging/chat/openChat.ts'],
  home: ['app/shell/Frame.tsx', 'home/MainPage.tsx'],
}

/** What at least this many pages and windows share is one more download: fields, pickers and the like. */
const kit = { name: 'kit', minShareCount: 15, priority: 1 }

/** Vite adds it for older browsers. By itself it would be one more file that the start waits for. */
const polyfill = 'modulepreload-polyfill'

/** The build fails if one of the named files doesn't exist. */
export const downloadGroups = (sources: string) => [
  ...Object.entries(downloads).map(([name, files], index) => {
    const paths = files.map(file => normalizePath(realpathSync(`${sources}/${file}`)))
    const isWanted = (id: string) => paths.includes(id) || (name === 'base' && id.includes(polyfill))
    return { name, priority: 100 - index, test: isWanted }
  }),
  kit,
]

const runAtOnce = ['base', 'start']

/** What a customer needs for the sign-in and right after it, in this order. */
const later: readonly (keyof typeof downloads)[] = ['customer', 'texts', 'messaging', 'home']

/** Many customers are asked for a code when they sign in. A release may replace this window while they type. */
const codeWindow = 'app/windows/SigningDialog.tsx'

/** The chunk with its style sheets and all that it imports, but for what `known` has already. */
function addWithImports(bundle: Rollup.OutputBundle, file: string, known: Set<string>) {
  const chunk = bundle[file]
  if (known.has(file) || chunk?.type !== 'chunk') return
  known.add(file)
  for (const sheet of chunk.viteMetadata?.importedCss ?? []) known.add(sheet)
  for (const imported of chunk.imports) addWithImports(bundle, imported, known)
}

function laterFiles(bundle: Rollup.OutputBundle): readonly string[] {
  const filesOf = (name: string) => Object.keys(bundle).filter(file => file.startsWith(`assets/${name}-`))
  const ofStart = new Set(runAtOnce.flatMap(filesOf))
  const files = new Set([...ofStart, ...later.flatMap(filesOf)])
  const window = Object.values(bundle).find(
    one => one.type === 'chunk' && one.facadeModuleId?.endsWith(codeWindow) === true,
  )
  if (window) addWithImports(bundle, window.fileName, files)
  return [...files].filter(file => !ofStart.has(file))
}

/** Lists these files in the page, for `app/start/fetchAhead.ts`. */
export const laterFilesPlugin = (): Plugin => ({
  name: 'later-files',
  transformIndexHtml: {
    order: 'post',
    handler: (_, { bundle = {} }) =>
      laterFiles(bundle).map(file => ({
        tag: 'link',
        attrs: { rel: 'later', href: `/${file}` },
        // By itself Vite puts them before the charset, which browsers look for in the first 1,024 bytes only.
        injectTo: 'head',
      })),
  },
})

/**
 * Chromium compiles a script that begins with this comment whole, on another thread and while it arrives. Otherwise
 * the main thread stops to compile each function at its first call. It pays only where most of the code runs at once.
 */
export const compileHintsPlugin = (): Plugin => ({
  name: 'compile-hints',
  generateBundle: {
    // The comment counts only before all code, and Vite puts its list of preloads above a banner.
    order: 'post',
    handler(_, bundle) {
      for (const file of Object.values(bundle)) {
        if (file.type !== 'chunk' || !runAtOnce.includes(file.name)) continue
        file.code = `//# allFunctionsCalledOnLoad\n${file.code}`
      }
    },
  },
})
