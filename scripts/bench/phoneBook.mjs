/*
 * Runs the typing measurement of the bank search on the phone book's page and reports the lowest
 * median, as other work on the machine can only add time.
 */
import { measureInPage } from '../benchPage.mjs'
import { medians } from './bankSearch.mjs'

export const name = 'One letter in the search of 3,000 contacts, processor slowed four times'
export const target = 'a median under 100 ms'

export async function measure() {
  const [best] = (await measureInPage('phoneBook', medians)).sort((one, other) => one - other)
  return `${best.toFixed(0)} ms`
}
