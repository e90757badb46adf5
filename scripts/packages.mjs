import { execFileSync, spawn } from 'node:child_process'
import { statSync, utimesSync } from 'node:fs'
import { fileURLToPath } from 'node:url'

export const root = fileURLToPath(new URL('..', import.meta.url))

const changed = path => statSync(`${root}/${path}`, { throwIfNoEntry: false })?.mtimeMs ?? 0

/**
 * Installs the packages when they are missing or older than the lock file. The build and the sandbox need the
 * development ones, which npm leaves out under NODE_ENV=production unless it is told.
 */
export function ensurePackages() {
  const installed = 'node_modules/.package-lock.json'
  if (changed('node_modules/hono') > 0 && changed(installed) >= changed('package-lock.json')) return
  console.log('Installing packages…')
  execFileSync('npm', ['install', '--include=dev', '--no-audit', '--no-fund'], { cwd: root, stdio: 'inherit' })
  utimesSync(`${root}/${installed}`, new Date(), new Date())
}

/** Runs a package's command, and fails with its exit code. */
export const run = (command, ...args) =>
  new Promise((resolve, reject) => {
    const child = spawn(`${root}/node_modules/.bin/${command}`, args, { cwd: root, stdio: 'inherit' })
    child.on('error', reject)
    child.on('close', status => (status === 0 ? resolve() : reject({ status })))
  })

/** A failure that its message explains. */
export class Refusal extends Error {}

/** The oldest releases that the packages run on. */
function checkNode() {
  const [major, minor] = process.versions.node.split('.').map(Number)
  const isNewEnough = major === 20 ? minor >= 19 : major === 22 ? minor >= 12 : major > 22
  if (!isNewEnough) throw new Refusal(`Node.js 20.19, or 22.12 and newer, is needed: this is ${process.versions.node}.`)
}

/** Runs the work of a script. If a command fails, only its own message is shown. */
export async function task(work) {
  try {
    checkNode()
    ensurePackages()
    await work()
  } catch (error) {
    if (error instanceof Refusal) console.error(error.message)
    else if (error?.status === undefined) console.error(error)
    process.exitCode = 1
  }
}
