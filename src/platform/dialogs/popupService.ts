import { isValidElement, type ReactElement, type ReactNode } from 'react'
import { idSequence } from '@/core/utils/idSequence'
import { localize } from '@/i18n/localize'
import { isHuawei, isIOS, isNative } from '../device/platform'
import { AppLoader } from '../loader/appLoader'
import { openLink } from '../openLink'
import { type NativeDialogOptions, nativeDialogs } from './nativeDialogs'
import { type PopupData, popupActions } from './popupSlice'

/** Texts may be keys of the dictionary, ready texts or elements. */
export interface PopupOptions
  extends NativeDialogOptions,
    Pick<PopupData, 'iconType' | 'customBody' | 'isVerticalButtons' | 'preventBubbling' | 'classModifiers'> {
  /** Called when an alert is closed by its cross, not by its button. */
  readonly onClose?: () => void
  /** Shows the phone's own dialog, if it has one. */
  readonly native?: boolean
}

/** A question names its button by what it does: "Удалить", not "ОК". */
export type Question = PopupOptions & Required<Pick<PopupOptions, 'confirm'>>

/** The ids of the dialogs, by the promises that their callers got. */
const ids = new WeakMap<Promise<unknown>, string>()

type Handlers = Pick<PopupData, 'onSuccess' | 'onFail'>

function show<Answer>(
  options: PopupOptions,
  defaults: PopupData,
  handlers: (resolve: (answer: Answer) => void, cancel: () => void) => Handlers,
): Promise<Answer> {
  const { iconType, customBody, isVerticalButtons, preventBubbling, classModifiers } = options
  const id = idSequence.next()
  const answer = new Promise<Answer>((resolve, reject) => {
    const data: PopupData = {
      ...defaults,
      ...handlers(resolve, () => reject(new Error('Cancelled'))),
      id,
      title: options.title || defaults.title,
      subTitle: options.subTitle || '',
      text: options.text || defaults.text,
      buttonSuccess: options.confirm || defaults.buttonSuccess,
      buttonFail: defaults.buttonFail && (options.cancel || defaults.buttonFail),
      iconType,
      customBody,
      isVerticalButtons,
      preventBubbling,
      classModifiers,
    }
    // A loader would cover the dialog.
    AppLoader.clearTheWay()
    popupActions.showPopup(data)
  })
  ids.set(answer, id)
  return answer
}

/** Alerts and questions to the customer. Dialogs are shown one at a time, in the order of the calls. */
export const popupService = {
  /** Resolves when the customer has closed it. */
  showAlert(options: PopupOptions = {}): Promise<true> {
    const native = options.native && nativeDialogs.showAlert(options)
    if (native) return native.then(() => true)
    const defaults = {
      title: localize('popup/alert/defaultTitle'),
      text: localize('popup/alert/defaultText'),
      buttonSuccess: localize('popup/alert/defaultConfirm'),
    }
    return show(options, defaults, resolve => ({
      onSuccess: () => resolve(true),
      onFail: () => {
        resolve(true)
        options.onClose?.()
      },
    }))
  },

  /**
   * Shows why the sign-in failed. A message with two links or more offers the app for each kind of phone: when the
   * alert is closed, the phone opens the link for its own kind.
   */
  async showAlertLogin({ iconType, classModifiers, ...options }: PopupOptions = {}): Promise<void> {
    await popupService.showAlert(options)
    const address = options.native ? undefined : linkForDevice(options.text)
    if (address && isNative()) openLink(address)
  },

  /** Rejects when the customer says no. */
  showConfirm(options: Question): Promise<true> {
    const native = options.native && nativeDialogs.showConfirm(options)
    if (native) return native.then(() => true)
    const defaults = {
      title: localize('popup/confirm/defaultTitle'),
      text: localize('popup/confirm/defaultText'),
      buttonSuccess: localize('popup/confirm/defaultConfirm'),
      buttonFail: localize('popup/confirm/defaultCancel'),
    }
    return show(options, defaults, (resolve, cancel) => ({ onSuccess: () => resolve(true), onFail: cancel }))
  },

  /** Asks like `showConfirm`, but resolves to false when the customer says no. */
  askYesOrNo: (options: Question): Promise<boolean> => popupService.showConfirm(options).catch(() => false),

  /** Resolves to the text that the customer has entered. Rejects when they cancel. */
  showPrompt(options: PopupOptions = {}): Promise<string> {
    const native = options.native && nativeDialogs.showPrompt(options)
    if (native) return native
    const defaults = {
      title: localize('popup/prompt/defaultTitle'),
      text: localize('popup/prompt/defaultText'),
      buttonSuccess: localize('popup/prompt/defaultConfirm'),
      buttonFail: localize('popup/prompt/defaultCancel'),
      input: true,
      value: options.value ?? '',
    }
    return show(options, defaults, (resolve, cancel) => ({ onSuccess: ({ value }) => resolve(value), onFail: cancel }))
  },

  /**
   * Closes the dialog whose call returned this promise, also while it waits for its turn. Its promise then never
   * settles. Does nothing if the dialog is closed already.
   */
  closePopup: (dialog: Promise<unknown>) => popupActions.closePopup(idOf(dialog)),

  /** Changes the dialog whose call returned this promise, such as the seconds of a countdown. */
  updatePopup: (dialog: Promise<unknown>, fields: PopupData) =>
    popupActions.updatePopup({ ...fields, id: idOf(dialog) }),

  onInput: (text: string) => popupActions.input(text),
}

const isLinkifiedText = (node: ReactNode): node is ReactElement<{ children?: ReactNode }> => isValidElement(node)
const isLink = (node: ReactNode): node is ReactElement<{ href?: string }> => isValidElement(node)

/** The keys of the links in a linkified text are "link-1", "link-3" and "link-5". */
function linkForDevice(text: ReactNode): string | undefined {
  const pieces = isLinkifiedText(text) ? [text.props.children].flat() : []
  const addressOf = (key: string) => pieces.filter(isLink).find(piece => piece.key === key)?.props.href
  const [first, second, third] = ['link-1', 'link-3', 'link-5'].map(addressOf)
  if (!first || !second) return undefined
  if (isIOS()) return second
  return (isHuawei() && third) || first
}

/** A phone's own dialog has no id. The empty one matches no dialog, so nothing is closed. */
const idOf = (dialog: Promise<unknown>): string => ids.get(dialog) ?? ''
