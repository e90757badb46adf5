/*
 * Takes a code from the camera, a link or a choice to the page that pays it, or to a popup that
 * tells why it can't be paid. A scan runs through processScan, recognizeQr and openPayment; a link
 * enters at the second step and a choice at the third. Failures go through giveUpCode or
 * offerNewScan, which may start the path again.
 */
import { confirmSteps } from '@/confirmation/flow/confirmSteps'
import { apiClient } from '@/core/api/apiClient'
import { takeTurns } from '@/core/api/quietRequest'
import { qrDocTypes } from '@/core/serverValues'
import { getState } from '@/core/store/store'
import { allowsFps, unwrapped } from '@/documents/charges/chargeRecords'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { isClosedPage } from '@/navigation/closedPages'
import { isNative } from '@/platform/device/platform'
import { scanner } from '@/platform/device/scanner'
import { popupService } from '@/platform/dialogs/popupService'
import { whileLoading } from '@/platform/loader/whileLoading'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
import { keptCode } from './keptCode'
import { isFpsCode, tellNotRecognised } from './qrErrorPopups'
import { type QrRecognitionResult, qrPaymentActions } from './qrPaymentSlice'
import { choicesOf, paymentAddressOf } from './qrRouting'
import { prepareScannedCode, type RecognitionAnswer, recognised } from './recognition'

/**
 * Shared by recognizeQr and openPayment, so a newer scan or choice also overrides an older one
 * that is waiting in the other function.
 */
const takeTurn = takeTurns()

/** Closes the confirmation of an earlier payment, unless it waits for the bank's answer. */
function closeDialog() {
  const { visible, operationInProgress, params, response } = getState().confirmation
  if (visible && !operationInProgress) confirmSteps.giveUp(params, response)
}

async function offerNewScan(title: TextKey, text: TextKey) {
  const question = { title: localize(title), text: localize.lines(text), confirm: localize('popup/answer/scan') }
  if (await popupService.askYesOrNo(question)) await processScan()
}

async function giveUpCode(answer: RecognitionAnswer, link?: string) {
  // The reply is awaited first, so an earlier confirmation stays open until the customer has
  // answered.
  const next = await tellNotRecognised(answer, link)
  if (isFpsCode(answer)) closeDialog()
  // The link goes along with the payload, so a repeated link still opens its page as a link.
  if (next?.payload) await recognizeQr(next.payload, link)
  else if (next) await processScan()
}

/** Moves to the page that pays a code, which fills itself from the stored result. */
async function openPayment(code: QrRecognitionResult, way: Parameters<typeof paymentAddressOf>[1]) {
  const isNewest = takeTurn()
  const address = await whileLoading(paymentAddressOf(code, way))
  // Finding the address may wait for the budget's accounts. If something newer has started
  // meanwhile, the modal and the page are left to it.
  if (!isNewest()) return
  if (getState().modal.isOpen) modalActions.closeModal()
  if (!address) return giveUpCode({})
  if (isClosedPage(address)(getState())) {
    return void popupService.showAlert({ text: localize('components/quittanceScanner/notPayable') })
  }
  // Saved before the move, because ScannedCode takes an empty record for one lost by a reload and
  // reads the code again.
  qrPaymentActions.saveData(code)
  navigation.move(address)
}

async function recognizeQr(rawQR: unknown, link?: string): Promise<void> {
  const isNewest = takeTurn()
  const request = apiClient.post<RecognitionAnswer>('v1/qr/recognize', { data: { rawQR } })
  // A failed request becomes undefined, which keeps it apart from an answer in which the bank
  // refuses the code.
  const answer = await whileLoading(request).catch(() => undefined)
  if (!isNewest()) return
  if (!answer) return offerNewScan('common/attention', 'common/componentRuntimeError')
  if (answer.result !== true) return giveUpCode(answer, link)
  closeDialog()
  // Kept only once the bank has accepted it, so a refused code doesn't replace the one kept
  // before.
  keptCode.keep(rawQR)
  const code = recognised(answer)
  // Only the first charge decides on the SBP popup, and the code is stored before it opens. The
  // choice popup is handed the code instead, and openPayment stores it later. A single choice
  // needs no popup, as the routing takes the first one by itself.
  const [charge] = code.docType === qrDocTypes.CHARGE ? (code.external ?? []) : []
  if (charge && allowsFps(unwrapped(charge).fpsCheckCode)) {
    qrPaymentActions.saveData(code)
    modalActions.setData({ product: 'SINGLE_QR_FPS' })
  } else if (choicesOf(code).length > 1) modalActions.setData({ product: 'SINGLE_QR', barcodeData: code })
  else await openPayment(code, { byLink: link !== undefined })
}

/**
 * Compared by strict equality, so a rejection with any other value leads to the offer of a new
 * scan.
 */
const cameraRefusals: readonly unknown[] = [
  scanner.BARCODE_ILLEGAL_ACCESS_STRING_ANDROID,
  scanner.BARCODE_ILLEGAL_ACCESS_STRING_IOS,
]

let isScanning = false

async function processScan(): Promise<void> {
  if (!isNative()) return void popupService.showAlert({ text: localize('components/quittanceScanner/needsApp') })
  if (isScanning) return
  isScanning = true
  // Both outcomes are brought to one shape, so the flag below is cleared after a rejection too.
  const { text, format, cancelled, failure } = await whileLoading(scanner.scan()).then(
    result => ({ ...result, failure: undefined }),
    (failure: unknown) => ({ text: undefined, format: undefined, cancelled: false, failure }),
  )
  // Cleared before the code is recognised, since the popups that follow may call processScan
  // again.
  isScanning = false
  if (cancelled) return
  if (text) await recognizeQr(prepareScannedCode(text, format))
  else if (cameraRefusals.includes(failure))
    await popupService.showAlert({ text: localize('components/quittanceScanner/qrRecognitionAccessErrorText') })
  else await offerNewScan('popup/error', 'components/quittanceScanner/incorrectQRRepeat')
}

/** Every payment by code starts here. The bank reads the code, never the client. */
export const qrPaymentService = {
  /** Opens the camera. Ends when the page of the payment opens, or the customer gives up. */
  processScan,
  /** Starts the payment of a link of the Faster Payments System that has opened the app. */
  openLink: (link: string) => recognizeQr(link, link),
  /** Continues with the service or the bill that the customer has chosen. */
  payChoice: (code: QrRecognitionResult, chosenId: string) => openPayment(code, { chosenId }),
}
