import { run, task } from './packages.mjs'

await task(() => run('vite', '--port', process.env.PORT ?? '8080'))
