import { loadEnv, type Plugin } from 'vite'

const fileName = 'build-settings.js'
const prefix = 'CLIENT_'

/** CLIENT_BUILD_TYPE becomes buildType; "true" and "false" become truth values. */
export function buildSettingsOf(mode: string, folder: string): Record<string, string | boolean> {
  const settings = Object.entries(loadEnv(mode, folder, prefix)).map(([variable, value]) => {
    const name = variable
      .slice(prefix.length)
      .toLowerCase()
      .replace(/_([a-z])/g, (_, letter: string) => letter.toUpperCase())
    return [name, value === 'true' || value === 'false' ? value === 'true' : value]
  })
  return Object.fromEntries(settings)
}

/** Gives both pages the script with the settings, apart from the bundle, so that one bundle serves every build. */
export function buildSettingsPlugin(): Plugin {
  let script = ''
  return {
    name: 'build-settings',
    configResolved({ mode, envDir, root }) {
      script = `globalThis.buildSettings = ${JSON.stringify(buildSettingsOf(mode, envDir || root), null, 2)}\n`
    },
    configureServer({ middlewares }) {
      middlewares.use(`/${fileName}`, (_, response) => {
        response.setHeader('Content-Type', 'text/javascript; charset=utf-8')
        response.end(script)
      })
    },
    generateBundle() {
      if (this.environment.name === 'client') this.emitFile({ type: 'asset', fileName, source: script })
    },
  }
}
