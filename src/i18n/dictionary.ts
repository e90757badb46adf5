import { type LocaleId, localeConstants } from './locale'
import type allTexts from './texts/all'
import startTexts from './texts/start'

/** A key of the dictionary. A key that has no text does not compile. */
export type TextKey = keyof typeof startTexts | keyof typeof allTexts

type Texts = Readonly<Record<string, string>>

let russian: readonly Texts[] = [startTexts]
let loading: Promise<void> | undefined
const listeners = new Set<() => void>()

/** Fetches the texts of the signed-in pages, once. After a failure the next call tries again. */
export function loadAllTexts(): Promise<void> {
  loading ??= import('./texts/all').then(
    ({ default: texts }) => {
      russian = [startTexts, texts]
      for (const listener of listeners) listener()
    },
    error => {
      loading = undefined
      throw error
    },
  )
  return loading
}

/** Lets code wait for the texts that it shows: without them its fields and buttons would have no names. */
export const withAllTexts =
  <Code>(load: () => Promise<Code>) =>
  async (): Promise<Code> => {
    const [code] = await Promise.all([load(), loadAllTexts()])
    return code
  }

export const allTextsLoaded = () => russian.length > 1

export function onTextsLoaded(listener: () => void): () => void {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

/** There are no English texts yet: they are the Russian ones in brackets, except the card scanner's language code. */
function inEnglish(key: string, text: string): string {
  if (key === 'cards/scan/lang') return 'en'
  return text && `[${text}]`
}

export function dictionaryText(localeId: LocaleId, key: string): string | undefined {
  const text = russian.find(texts => Object.hasOwn(texts, key))?.[key]
  return text !== undefined && localeId === localeConstants.locale.EN ? inEnglish(key, text) : text
}
