/*
 * Derives the visible catalogue from three parts of the store and offers a word test for text
 * searches. The selector filters before it marks trust, so only the remaining services are copied.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import { folded } from '@/core/utils/search/search'
import type { ServiceRecord } from '@/payments/providers/serviceRecords'

/** The providers of the chosen region and kind. Trusted ones are marked. */
export const catalogueServicesSelector = createSelector(
  [selectData(dataIds.SERVICES), selectData(dataIds.TRUSTED_RECIPIENTS), (state: RootState) => state.services],
  (services, trusted, { regionId, autoPayment }): readonly ServiceRecord[] => {
    // If two entries share a `serviceId`, the later one wins.
    const trustOf = new Map(trusted.map(entry => [entry.serviceId, entry]))
    return services
      .filter(service => !regionId || service.regions?.includes(regionId))
      .filter(service => !autoPayment || service.autoPayment === true)
      .map(service => ({
        ...service,
        isTrusted: trustOf.has(service.id),
        isTrustedConfirmed: trustOf.get(service.id)?.confirmed,
      }))
  },
)

/** Whether the text contains every word. */
export function holdsAll(words: readonly string[], text = ''): boolean {
  // Only the text is folded here, so callers must pass words that are folded already. An empty
  // list of words matches any text.
  const searched = folded(text)
  return words.every(word => searched.includes(word))
}
