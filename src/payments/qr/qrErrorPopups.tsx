/*
 * Turns a refused or unpayable code into a popup, and the customer's reply into the next step for
 * giveUpCode. Codes that isFpsCode accepts get their own popup, the others a general question. The
 * result has three cases: undefined stops, an object without a payload asks for the camera, and
 * one with a payload has that payload sent again.
 */
import type { ReactNode } from 'react'
import { globals } from '@/core/globals'
import { qrDocTypes } from '@/core/serverValues'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { SbpLogo } from '@/icons/brands/SbpLogo'
import { hostOf } from '@/navigation/deepLink/deepLinks'
import { popupService } from '@/platform/dialogs/popupService'
import { fpsFailureOf, type RecognitionAnswer } from './recognition'
import { returnToTSP } from './returnToTSP'

/** What the customer wants after a failure: nothing, the camera, or the same code sent again. */
type NextTry = { readonly payload?: unknown } | undefined

/**
 * Gives undefined for an empty list too, so that the callers fall back to their general text
 * instead of showing the question alone.
 */
const withQuestion = (messages: readonly string[] | undefined) =>
  messages?.length ? [...messages, localizeText('components/quittanceScanner/repeat')] : undefined

const ofFps = (lines: readonly ReactNode[] | undefined) =>
  ({
    iconType: 'error',
    title: localize('payments/fps/qr/title'),
    text: [...(lines?.length ? lines : [localize('fps/resultError')]), <SbpLogo key="logo" />],
  }) as const

const isSubscriptionLink = (link = '') => hostOf(link) === globals.subNspkHost

async function showFpsErrorConfirm(answer: RecognitionAnswer, link: string | undefined): Promise<NextTry> {
  // Messages of the payment system's own answer go before the outer ones, which are used only if
  // that field is undefined.
  const { messages = answer.messages, retry, qrPayload, redirectUrl } = fpsFailureOf(answer)
  // The retry text takes all messages as one argument, joined by line breaks, and is then split
  // into lines again. Trimming removes blank lines at the ends, for instance when there are no
  // messages.
  const lines = retry
    ? localizeText('fps/resultError_repeatQR', messages?.join('\n') ?? '')
        .trim()
        .split('\n')
    : messages
  // No question here: the customer goes back to the shop, and undefined keeps the caller from
  // scanning again.
  if (answer.docType === qrDocTypes.FPS_SUBSCRIPTION && isSubscriptionLink(link)) {
    await popupService.showAlert(ofFps(lines))
    await returnToTSP(redirectUrl)
    return undefined
  }
  const question = retry
    ? { ...ofFps(lines), confirm: localize('common/reload') }
    : { ...ofFps(withQuestion(lines)), confirm: localize('popup/answer/scan') }
  // If a retry comes without `qrPayload`, agreeing leads to the camera, as for a code that can't
  // be retried.
  return (await popupService.askYesOrNo(question)) ? { payload: retry ? qrPayload : undefined } : undefined
}

/**
 * Other types, FPS_AGREEMENT among them, get the general question. giveUpCode also closes the open
 * confirmation only for these two.
 */
export const isFpsCode = ({ docType }: RecognitionAnswer): boolean =>
  docType === qrDocTypes.FPS_QR || docType === qrDocTypes.FPS_SUBSCRIPTION

/** Tells why a code can't be paid, and asks what to do. */
export async function tellNotRecognised(answer: RecognitionAnswer, link?: string): Promise<NextTry> {
  if (isFpsCode(answer)) return showFpsErrorConfirm(answer, link)
  // openPayment passes an empty answer when a code has no page, and that ends in the general text.
  const text = withQuestion(answer.messages) ?? localize.lines('components/quittanceScanner/dataFetchError')
  const isWanted = await popupService.askYesOrNo({
    iconType: 'error',
    title: localize('common/attention'),
    text,
    confirm: localize('popup/answer/scan'),
  })
  return isWanted ? {} : undefined
}
