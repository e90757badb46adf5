import type { ReactNode } from 'react'
import type { TextKey } from '@/i18n/dictionary'
import { isLocaleId, type LocaleId } from '@/i18n/locale'
import { currentLocaleId, localizeText } from '@/i18n/translate'
import { nativePlugins } from '../device/nativeBridge'

export interface NativeDialogOptions {
  readonly title?: ReactNode
  readonly subTitle?: ReactNode
  readonly text?: ReactNode
  readonly confirm?: ReactNode
  readonly cancel?: ReactNode
  /** The label of a third button. */
  readonly other?: string
  readonly value?: string
  /** The language of the default texts. */
  readonly locale?: LocaleId
}

const cancelled = () => new Error('Cancelled')

/** System dialogs can only show text. In place of an element they show the default text. */
function texts({ locale }: NativeDialogOptions) {
  const translate = localizeText.plain({ id: isLocaleId(locale) ? locale : currentLocaleId() })
  return (wanted: ReactNode, fallback: TextKey): string => {
    const lines = Array.isArray(wanted) ? wanted.filter(line => typeof line === 'string').join('\n') : wanted
    return typeof lines === 'string' && lines ? lines : translate(fallback)
  }
}

const withSubTitle = (title: string, { subTitle }: NativeDialogOptions) =>
  typeof subTitle === 'string' && subTitle ? `${title} ${subTitle}` : title

/** The phone's own dialogs, for questions before the client's pages are shown. They return null without a plug-in. */
export const nativeDialogs = {
  showAlert(options: NativeDialogOptions = {}): Promise<void> | null {
    const { notification } = nativePlugins()
    if (!notification?.alert) return null
    const text = texts(options)
    return notification
      .alert(
        text(options.text, 'popup/alert/defaultText'),
        withSubTitle(text(options.title, 'popup/alert/defaultTitle'), options),
        text(options.confirm, 'popup/alert/defaultConfirm'),
      )
      .then(() => undefined)
  },

  showConfirm(options: NativeDialogOptions = {}): Promise<void> | null {
    const title = withSubTitle(texts(options)(options.title, 'popup/confirm/defaultTitle'), options)
    return (
      confirm(options, title)?.then(button => {
        if (button !== 1) throw cancelled()
      }) ?? null
    )
  },

  /** Resolves with true for the third button. */
  showCustomConfirm(options: NativeDialogOptions = {}): Promise<true | undefined> | null {
    const title = texts(options)(options.title, 'popup/confirm/defaultTitle')
    return (
      confirm(options, title, options.other)?.then(button => {
        if (button === 3 && options.other) return true
        if (button !== 1) throw cancelled()
        return undefined
      }) ?? null
    )
  },

  showPrompt(options: NativeDialogOptions = {}): Promise<string> | null {
    const { notification } = nativePlugins()
    if (!notification?.prompt) return null
    const text = texts(options)
    return notification
      .prompt(
        text(options.text, 'popup/prompt/defaultText'),
        withSubTitle(text(options.title, 'popup/prompt/defaultTitle'), options),
        [text(options.confirm, 'popup/prompt/defaultConfirm'), text(options.cancel, 'popup/prompt/defaultCancel')],
        options.value ?? '',
      )
      .then(answer => {
        if (answer.button !== 1) throw cancelled()
        return answer.text
      })
  },
}

function confirm(options: NativeDialogOptions, title: string, other?: string): Promise<number> | undefined {
  const text = texts(options)
  const buttons = [
    text(options.confirm, 'popup/confirm/defaultConfirm'),
    text(options.cancel, 'popup/confirm/defaultCancel'),
  ]
  return nativePlugins().notification?.confirm?.(
    text(options.text, 'popup/confirm/defaultText'),
    title,
    other ? [...buttons, other] : buttons,
  )
}
