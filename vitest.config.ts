import { availableParallelism } from 'node:os'
import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'
import { buildSettingsOf } from './scripts/buildSettings.ts'

const path = (name: string) => fileURLToPath(new URL(name, import.meta.url))

export default defineConfig({
  define: { 'globalThis.buildSettings': buildSettingsOf('development', path('.')) },
  resolve: { alias: { '@sandbox': path('sandbox'), '@test': path('test'), '@': path('src') } },
  test: {
    restoreMocks: true,
    unstubGlobals: true,
    expect: { poll: { timeout: 15_000 } },
    projects: [
      {
        extends: true,
        test: {
          name: 'client',
          sequence: { groupOrder: 0 },
          environment: 'node',
          // The bank counts its days by Moscow's clock. Tests about other zones set their own.
          env: { TZ: 'Europe/Moscow' },
          // Node's own localStorage would stay in place of the page's. Node 20 refuses a flag that it doesn't know.
          execArgv: ['--no-experimental-webstorage'].filter(flag => process.allowedNodeEnvironmentFlags.has(flag)),
          // test/page.ts gives each file a page and modules of its own.
          isolate: false,
          // They wait more than they work.
          maxWorkers: availableParallelism() + 2,
          // It keeps the page in which it was loaded, so it is loaded anew like our own code.
          server: { deps: { inline: ['@testing-library/user-event'] } },
          // A hung test still ends; a slow machine must not fail one.
          testTimeout: 120_000,
          hookTimeout: 120_000,
          // A test that passes only at the second try is named, and at a desk it fails at once.
          retry: process.env.CI ? 1 : 0,
          include: ['src/**/*.test.{ts,tsx}'],
          setupFiles: ['test/page.ts', 'test/setup.ts'],
        },
      },
      {
        extends: true,
        test: {
          name: 'sandbox',
          sequence: { groupOrder: 1 },
          environment: 'node',
          // Each test makes a bank of its own, so the code is loaded once for all.
          isolate: false,
          testTimeout: 120_000,
          include: ['sandbox/**/*.test.ts'],
        },
      },
      {
        extends: true,
        test: {
          name: 'journeys',
          sequence: { groupOrder: 2 },
          environment: 'node',
          include: ['e2e/*.test.ts'],
          // Each worker loads the sandbox once, not for each file.
          isolate: false,
          testTimeout: 180_000,
          hookTimeout: 180_000,
          maxWorkers: 5,
          // Other work on the machine may starve a browser once; what fails twice is a fault.
          retry: 1,
        },
      },
      {
        extends: true,
        test: {
          name: 'engines',
          sequence: { groupOrder: 3 },
          environment: 'node',
          include: ['e2e/engines/*.test.ts'],
          testTimeout: 180_000,
          hookTimeout: 180_000,
        },
      },
    ],
  },
})
