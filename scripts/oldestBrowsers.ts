import oldest from './oldestBrowsers.json' with { type: 'json' }

const browsers = Object.entries(oldest).map(([name, version]) => name + version)

/** For Vite, which knows Yandex Browser as the Chrome inside it. */
export const buildTarget = browsers.filter(name => !name.startsWith('yandex'))

/** Both pages name them to `start-guard.js`, as %OLDEST_BROWSERS%. */
export const pageConstants = { 'import.meta.env.OLDEST_BROWSERS': JSON.stringify(browsers.join(' ')) }
