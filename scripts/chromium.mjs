import { execFileSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { Refusal } from './packages.mjs'

const browsers = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']
/** Chromium without windows of its own. The journeys take two thirds of the time in it. */
const shell = 'chromium-headless-shell'
/** On a Mac and on Windows no browser is on the path. Every Windows has Edge. */
const places = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  'C:/Program Files/Google/Chrome/Application/chrome.exe',
  'C:/Program Files (x86)/Microsoft/Edge/Application/msedge.exe',
]

/** Where the first of these commands that is installed lies. */
export function onPath(names) {
  for (const name of names) {
    try {
      return execFileSync('which', [name], { encoding: 'utf8', stdio: ['ignore', 'pipe', 'ignore'] }).trim()
    } catch {}
  }
  return undefined
}

/** Gives CHROMIUM, an installed browser, or the first of these from Debian's packages where that is allowed. */
function find(names) {
  const found = process.env.CHROMIUM ?? onPath(names) ?? places.find(place => existsSync(place))
  if (found) return found
  if (process.getuid?.() === 0) {
    console.log('Installing Chromium…')
    const install = ['install', '-y', '-qq', '--no-install-recommends', names[0], 'fonts-liberation']
    try {
      execFileSync('apt-get', ['update', '-qq'], { stdio: 'ignore' })
      execFileSync('apt-get', install, { stdio: 'ignore' })
    } catch {}
    const installed = onPath(names)
    if (installed) return installed
  }
  throw new Refusal(`No Chromium found: install it (Debian: apt-get install ${names[0]}) or name its path in CHROMIUM.`)
}

/** For the journeys. */
export const findChromium = () => find([shell, ...browsers])

/** For measurements: what customers have. */
export const findWholeChromium = () => find(browsers)
