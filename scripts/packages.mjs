import { execSync, spawn } from 'node:child_process'
import { accessSync, constants, statfsSync, statSync, utimesSync } from 'node:fs'
import { normalize } from 'node:path'
import { fileURLToPath } from 'node:url'

export const root = fileURLToPath(new URL('..', import.meta.url))

const fullDisk = 'The disk is full: make room and try again.'

const changed = path => statSync(`${root}/${path}`, { throwIfNoEntry: false })?.mtimeMs ?? 0

/**
 * Installs the packages when they are missing or older than the lock file. The build and the sandbox need the
 * development ones, which npm leaves out under NODE_ENV=production unless it is told.
 */
export function ensurePackages() {
  const installed = 'node_modules/.package-lock.json'
  if (changed('node_modules/hono') > 0 && changed(installed) >= changed('package-lock.json')) return
  console.log('Installing packages…')
  execSync('npm install --include=dev --no-audit --no-fund', { cwd: root, stdio: 'inherit' })
  if (changed(installed) === 0) throw new Refusal(`Some packages are missing. ${fullDisk}`)
  utimesSync(`${root}/${installed}`, new Date(), new Date())
}

const commands = {
  biome: '@biomejs/biome/bin/biome',
  tsc: 'typescript/bin/tsc',
  vite: 'vite/bin/vite.js',
  vitest: 'vitest/vitest.mjs',
}

/** Runs a package's command, and fails with its exit code. Windows can't start what lies in `node_modules/.bin`. */
export const run = (command, ...args) =>
  new Promise((resolve, reject) => {
    const child = spawn(process.execPath, [`${root}/node_modules/${commands[command]}`, ...args], {
      cwd: root,
      stdio: 'inherit',
    })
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

const neededSpace = 50_000_000

/** The tools that write here tell of a refusal with their own stacks, so it is found out before. */
function checkFolder(folder) {
  accessSync(folder, constants.W_OK)
  const { bavail, bsize } = statfsSync(folder)
  if (bavail * bsize < neededSpace) throw new Refusal(fullDisk)
}

/** What the machine refuses, in a sentence; undefined if the error is a fault of the project. */
function refusalOf(error) {
  if (error instanceof Refusal) return error.message
  if (error?.code === 'ENOSPC') return fullDisk
  if (!['EACCES', 'EPERM', 'EROFS'].includes(error?.code)) return undefined
  return `You may not write to ${normalize(error.path)}: get the right to, or take a copy of the project that is your own.`
}

/** Runs the work of a script. If a command fails, only its own message is shown. */
export async function task(work) {
  try {
    checkNode()
    checkFolder(root)
    ensurePackages()
    checkFolder(`${root}/node_modules`)
    await work()
  } catch (error) {
    if (error?.status === undefined) console.error(refusalOf(error) ?? error)
    process.exitCode = 1
  }
}
