/*
 * Starts Vite's development server on PORT, or on 8080 if it is unset; an empty PORT is refused.
 */
import { Refusal, run, task } from './packages.mjs'

await task(() => {
  const port = process.env.PORT ?? '8080'
  if (!/^\d+$/.test(port) || Number(port) > 65_535) throw new Refusal(`PORT is a number up to 65535, not "${port}".`)
  return run('vite', '--port', port)
})
