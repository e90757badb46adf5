import { globals } from '@/core/globals'
import { isNative } from './platform'

const numbersOf = (version: string) => version.split('.').map(part => Number.parseInt(part, 10) || 0)

/** Whether this is the phone's app, in the version that the bank requires for a feature or a later one. */
export function nativeAndAppVersion(required: string | undefined): boolean {
  if (!required || !isNative()) return false
  const own = numbersOf(globals.productVersion)
  const differences = numbersOf(required).map((number, place) => (own[place] ?? 0) - number)
  const firstDifference = differences.find(difference => difference !== 0) ?? 0
  return firstDifference >= 0
}
