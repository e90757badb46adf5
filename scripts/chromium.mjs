import { execFileSync } from 'node:child_process'

// The first has no windows of its own, and the journeys take two thirds of the time in it.
const names = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

function onPath() {
  for (const name of names) {
    try {
      return execFileSync('which', [name], { encoding: 'utf8', stdio: ['ignore', 'pipe', 'ignore'] }).trim()
    } catch {}
  }
  return undefined
}

/** The browser for the journeys: CHROMIUM, one on the path, or Debian's package, installed where that is allowed. */
export function findChromium() {
  const found = process.env.CHROMIUM ?? onPath()
  if (found) return found
  if (process.getuid?.() === 0) {
    console.log('Installing Chromium…')
    try {
      execFileSync('apt-get', ['update', '-qq'], { stdio: 'ignore' })
      const packages = ['chromium-headless-shell', 'fonts-liberation']
      execFileSync('apt-get', ['install', '-y', '-qq', '--no-install-recommends', ...packages], { stdio: 'ignore' })
    } catch {}
    const installed = onPath()
    if (installed) return installed
  }
  throw new Error('No Chromium found: install it (Debian: apt-get install chromium) or name its path in CHROMIUM.')
}
