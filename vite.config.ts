/*
 * Configures Vite for a browser build with two HTML entries and a server build for Node 20. Both
 * share the plugins, aliases and constants; only the build options differ.
 */
import { fileURLToPath } from 'node:url'
import react from '@vitejs/plugin-react'
import { defineConfig } from 'vite'
import { sandboxPlugin } from './sandbox/vitePlugin.ts'
import { buildSettingsPlugin } from './scripts/buildSettings.ts'
import { compileHintsPlugin, downloadGroups, laterFilesPlugin } from './scripts/downloads.ts'
import { hotStatePlugin } from './scripts/hotState.ts'
import { buildTarget, pageConstants } from './scripts/oldestBrowsers.ts'
import { pagePolicyPlugin } from './scripts/pagePolicy.ts'
import { standInsPlugin } from './scripts/standIns.ts'

/**
 * Resolves against this module's URL, so the result doesn't depend on the directory Vite is
 * started from.
 */
const path = (name: string) => fileURLToPath(new URL(name, import.meta.url))

export default defineConfig(({ isSsrBuild }) => ({
  plugins: [
    react(),
    buildSettingsPlugin(),
    compileHintsPlugin(),
    laterFilesPlugin(),
    standInsPlugin(),
    pagePolicyPlugin(),
    hotStatePlugin(),
    sandboxPlugin(),
  ],
  resolve: { alias: { '@sandbox': path('sandbox'), '@test': path('test'), '@': path('src') } },
  define: pageConstants,
  build: isSsrBuild
    ? { target: 'node20', copyPublicDir: false }
    : {
        outDir: 'dist/client',
        target: buildTarget,
        manifest: true,
        rolldownOptions: {
          input: { index: path('index.html'), phone: path('phone.html') },
          output: { codeSplitting: { groups: downloadGroups(path('src')) } },
        },
      },
}))
