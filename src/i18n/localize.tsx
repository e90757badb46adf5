import { isValidElement, type ReactElement, type ReactNode, useMemo } from 'react'
import type { TextKey } from './dictionary'
import type { Locale, LocaleId } from './locale'
import { readMarkup } from './markup'
import { useShownTexts } from './shownTexts'
import {
  addLocalMap,
  type Code,
  hasText,
  type KeysByCode,
  keyFinder,
  localizeText,
  type TextArg,
  type Translator,
  translate,
  translateMarkup,
} from './translate'

/** What components take for a label, a tip or an error: a key, a key with its arguments or a ready element. */
export type TextLike = TextKey | readonly [key: TextKey, ...args: TextArg[]] | ReactElement | null | undefined | false

/** Turns a translated text into what is shown. */
export type TextPreparer = (text: string | null, key: string) => ReactNode

interface LocalizedTextProps {
  readonly get: string
  readonly subs?: readonly TextArg[] | null
  readonly preparer?: TextPreparer
  /** Keeps the text in this locale whatever the current one is. */
  readonly locale?: Locale
}

const inSpan: TextPreparer = text => <span>{text}</span>

const inLowerCase: TextPreparer = text => <span>{text?.toLowerCase()}</span>

const inParagraphs: TextPreparer = text =>
  text && (
    <div>
      {text.split('\n').map((line, number) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a line is known by its number only
        <p key={number}>{line}</p>
      ))}
    </div>
  )

/** Whether the text of a key is still being loaded. A ready text from the server is not a key, and is shown at once. */
const isLoading = (localeId: LocaleId, key: string, complete: boolean) =>
  !complete && /^[\w-]+\/\S/.test(key) && !hasText(localeId, key)

export function LocalizedText({ get: key, subs, preparer = inSpan, locale }: LocalizedTextProps) {
  const shown = useShownTexts()
  const { id } = locale ?? shown.locale
  return preparer(isLoading(id, key, shown.complete) ? null : translate(id, key, subs ?? []), key)
}

function LocalizedMarkup({ get: key, subs }: LocalizedTextProps) {
  const { locale, complete } = useShownTexts()
  return isLoading(locale.id, key, complete) ? null : readMarkup(translateMarkup(locale.id, key, subs ?? []))
}

interface TextProps {
  readonly k: TextKey
  readonly args?: readonly TextArg[]
}

/** A text of the dictionary: `<Text k="common/#" args={[17]} />`. */
export const Text = ({ k, args }: TextProps) => <LocalizedText get={k} subs={args} />

/** A translator to plain text, such as for attributes. It is a new function when the locale changes. */
export function useTranslator(): Translator {
  const shown = useShownTexts()
  return useMemo(() => {
    const { id } = shown.locale
    return (key, ...args) => (isLoading(id, key, shown.complete) ? '' : (translate(id, key, args) ?? ''))
  }, [shown])
}

type ElementMaker = (key: TextKey, ...args: readonly TextArg[]) => ReactElement

const prepared =
  (preparer: TextPreparer): ElementMaker =>
  (key, ...subs) => <LocalizedText get={key} subs={subs} preparer={preparer} />

const element: ElementMaker = (key, ...subs) => <LocalizedText key={key} get={key} subs={subs} />

function textPropsPrepare(value: TextLike): ReactNode {
  if (!value || isValidElement(value)) return value
  return typeof value === 'string' ? element(value) : element(...value)
}

function alias(map: KeysByCode, fallback?: ReactNode) {
  const keyOf = keyFinder(map)
  return (code: Code, ...args: readonly TextArg[]): ReactNode => {
    const key = keyOf(code)
    return key ? element(key, ...args) : fallback
  }
}

/** Makes an element that shows the text of a key in the current locale. */
export const localize = Object.assign(element, {
  /** A key or a ready text that the server sent. */
  serverKey: (text: string, ...subs: readonly TextArg[]) => <LocalizedText key={text} get={text} subs={subs} />,
  plain: localizeText.plain,
  /** Reads the dictionary's text as markup; arguments stay text. */
  xml: ((key, ...subs) => <LocalizedMarkup get={key} subs={subs} />) satisfies ElementMaker,
  lines: prepared(inParagraphs),
  lowerCase: prepared(inLowerCase),
  use:
    (locale: Locale): ElementMaker =>
    (key, ...subs) => <LocalizedText get={key} subs={subs} locale={locale} />,
  textPropsPrepare,
  alias,
  addRes: addLocalMap,
})
