import type { TextKey } from '@/i18n/dictionary'
import { localizeText } from '@/i18n/translate'
import { localStore } from '../storage/localStore'
import { getDescendantProp } from '../utils/values'

/** The message that the server doesn't answer: the bank's own from the last configuration, or the given text. */
export function serverUnavailableText(otherwise: TextKey = 'common/serverNotAvailable'): string {
  const text = getDescendantProp('appConfig.serverUnavailableMsg', localStore.get('configsCache'))
  return typeof text === 'string' && text ? text : localizeText(otherwise)
}
