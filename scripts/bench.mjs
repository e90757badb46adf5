/*
 * Imports the chosen measurements one after another, so that they don't compete for the processor,
 * and prints what each one returns.
 */
import { readdirSync } from 'node:fs'
import { findWholeChromium } from './chromium.mjs'
import { Refusal, root, task } from './packages.mjs'

/** Runs every measurement of the folder `bench`, or those whose file names hold the given words. */
await task(async () => {
  // Set before the imports below, so that the measurements find the browser.
  process.env.CHROMIUM = findWholeChromium()
  const wanted = process.argv.slice(2)
  const files = readdirSync(`${root}/scripts/bench`).filter(
    file => file.endsWith('.mjs') && (wanted.length === 0 || wanted.some(word => file.includes(word))),
  )
  if (files.length === 0) throw new Refusal(`No file of scripts/bench has "${wanted.join('" or "')}" in its name.`)
  for (const file of files) {
    const { name, measure, target } = await import(`./bench/${file}`)
    try {
      console.log(`${name}: ${await measure()}${target ? ` (to reach: ${target})` : ''}`)
    } catch (error) {
      console.error(`${name}: failed (${file})`, error)
      // Marks the run as failed without stopping it, so the remaining measurements still run.
      process.exitCode = 1
    }
  }
})
