import type { ReactElement } from 'react'
import { Text as AnyText, useTranslator as useAnyTranslator } from './localize'
import type startTexts from './texts/start'
import type { TextArg } from './translate'

/** A key of `texts/start.ts`. All other texts are loaded after the sign-in page has been drawn. */
export type StartText = keyof typeof startTexts

interface StartTextProps {
  readonly k: StartText
  readonly args?: readonly TextArg[]
}

/** `Text` for what the sign-in page draws: a key of another file does not compile. */
export const Text: (props: StartTextProps) => ReactElement = AnyText

/** `useTranslator` for what the sign-in page draws: a key of another file does not compile. */
export const useTranslator: () => (key: StartText, ...args: readonly TextArg[]) => string = useAnyTranslator
