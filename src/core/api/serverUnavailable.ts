import type { TextKey } from '@/i18n/dictionary'
import { localizeText } from '@/i18n/translate'
import { localStore } from '../storage/localStore'
import { getDescendantProp } from '../utils/values'

/** The bank's own words for a server that doesn't answer, as the last configuration gave them. */
export function serverUnavailableText(otherwise: TextKey = 'common/serverNotAvailable'): string {
  const text = getDescendantProp('appConfig.serverUnavailableMsg', localStore.get('configsCache'))
  return typeof text === 'string' && text ? text : localizeText(otherwise)
}
