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
          environment: 'happy-dom',
          // A hung test still ends; a slow machine must not fail one.
          testTimeout: 120_000,
          hookTimeout: 120_000,
          environmentOptions: {
            happyDOM: {
              settings: {
                // A closed window is gone at once then.
                device: { prefersReducedMotion: 'reduce' },
                // No outside script runs here, and that is no news.
                handleDisabledFileLoadingAsSuccess: true,
              },
            },
          },
          include: ['src/**/*.test.{ts,tsx}'],
          setupFiles: ['test/setup.ts'],
        },
      },
      {
        extends: true,
        test: { name: 'sandbox', environment: 'node', include: ['sandbox/**/*.test.ts'], testTimeout: 120_000 },
      },
      {
        extends: true,
        test: {
          name: 'journeys',
          environment: 'node',
          include: ['e2e/**/*.test.ts'],
          testTimeout: 180_000,
          hookTimeout: 180_000,
          maxWorkers: 4,
          // Other work on the machine may starve a browser once; what fails twice is a fault.
          retry: 1,
        },
      },
    ],
  },
})
