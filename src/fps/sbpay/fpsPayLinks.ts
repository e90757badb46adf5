/*
 * Links accounts to SBPay, checks whether a link still exists and unlinks accounts. Linking takes
 * its intent through endIntent, posts once and then returns the customer to SBPay with the
 * outcome. Unlinking goes through the confirmation flow and asks the bank about the link just
 * before it builds the document. Both refresh the cached links afterwards, which also updates the
 * menus.
 */
import type { ConfirmationRequest, ConfirmationResponse } from '@/confirmation/records'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { withQuery } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { documentSteps, fpsPayStates } from '@/core/serverValues'
import { DocType } from '@/documents/documentTypes'
import { localize } from '@/i18n/localize'
import { initRoutes } from '@/navigation/routeInit'
import { popupService } from '@/platform/dialogs/popupService'
import { whileLoading } from '@/platform/loader/whileLoading'
import { endIntent, FAILED_STATUS, goToFPSPayApp, SUCCESS_STATUS } from './fpsPayRedirect'

/** An account that is linked to SBPay, directly or through one of its cards. */
export interface FpsPayLink {
  readonly linkId?: string
  readonly accountNumber?: string
  readonly productType?: string
  /** The number of the card. */
  readonly productNumber?: string
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly FPS_PAY_LINKED_ACCOUNTS: readonly FpsPayLink[]
  }
}

/** Reads the links again and updates the menus, which have the page only while there are links. */
const refreshLinks = () => void fetchData([{ id: dataIds.FPS_PAY_LINKED_ACCOUNTS, forced: true }]).then(initRoutes)

/**
 * Everything is optional, so an empty object can stand for a request that failed.
 */
interface LinkAnswer {
  readonly result?: boolean
  readonly messages?: readonly string[]
  readonly model?: { readonly tokenIntentChallengeValue?: string; readonly returnUrlToSBPay?: string }
}

export interface LinkValues {
  readonly product: string
  readonly fpsAgreement: boolean
}

export async function linkToFpsPay(tokenIntentId: string, { product, fpsAgreement }: Partial<LinkValues>) {
  // Claims the intent before anything is awaited, so the second of two quick taps stops here and
  // doesn't post again.
  if (!endIntent(tokenIntentId)) return
  const request = apiClient.post<LinkAnswer>('v1/fps/pay/link', { data: { product, tokenIntentId, fpsAgreement } })
  // A failed request becomes an empty answer, and the code goes on: SBPay still gets a failure,
  // with the original token.
  const { result, messages, model } = await whileLoading(request).catch((): LinkAnswer => ({}))
  refreshLinks()
  // The consent is given along with the link, so the user's data is read again, but only if both
  // the link and the consent went through.
  if (result && fpsAgreement) void fetchData([{ id: dataIds.USER, forced: true }])
  // Awaited, so that the customer can read the reason before SBPay is opened.
  if (!result && messages?.length) await popupService.showAlert({ title: localize('popup/message'), text: messages[0] })
  // The challenge value from the bank replaces the token in the return address if there is one;
  // otherwise the token of the intent is used.
  goToFPSPayApp(result ? SUCCESS_STATUS : FAILED_STATUS, model?.tokenIntentChallengeValue || tokenIntentId, model)
}

/** Whether the account is still linked. If not, the customer is told. False also if the request fails. */
export async function checkLinked(accountNumber: string | undefined): Promise<boolean> {
  const address = withQuery('v1/fps/pay/getLinkedAccounts', { states: fpsPayStates.LINKED })
  const answer = await whileLoading(apiClient.get<{ readonly accounts?: readonly FpsPayLink[] }>(address)).catch(
    () => undefined,
  )
  if (answer?.accounts?.some(link => link.accountNumber === accountNumber)) return true
  // Without an answer nothing is known about the link, so the customer isn't told that it is gone.
  if (answer) void popupService.showAlert({ text: localize('fps/disconnectFPSPay/stateAlert') })
  return false
}

/**
 * The status of the request comes first, and that of the answer is used when the request has none.
 * Statuses other than declined and processed give null, so there is no stamp text.
 */
function unlinkStampText(answer: ConfirmationResponse, { status = answer.status }: ConfirmationRequest) {
  if (status === documentSteps.DECLINED) return localize('fps/disconnectFPSPay/status/declined')
  return status === documentSteps.PROCESSED ? localize('fps/disconnectFPSPay/status/processed') : null
}

export const unlinkFromFpsPay = ({ linkId, accountNumber }: FpsPayLink, comment?: string, onDone?: () => void) =>
  sendDocument({
    operationId: DocType.fpsPayUnlink,
    operationType: 'service',
    title: localize('fps/disconnectFPSPay/application/title'),
    successText: localize('fps/disconnectFPSPay/title/timeout'),
    successTextDone: localize('fps/disconnectFPSPay/title/processed'),
    successTextFail: localize('fps/disconnectFPSPay/title/declined'),
    successTextTimeout: localize('fps/disconnectFPSPay/title/timeout'),
    waitForFinalStatusUpdate: true,
    getStampText: unlinkStampText,
    staysOnPage: true,
    form: null,
    // The link is checked again here, as it may have been removed while the form was open. If it
    // is gone or the check fails, there is no document. An empty comment is left out.
    build: async () => ((await checkLinked(accountNumber)) ? { linkId, comment: comment || undefined } : undefined),
    send: data => apiClient.post('v1/fps/pay/unlink', { data }),
    onDoubt: refreshLinks,
    // The refresh isn't awaited, so onDone can return to the list before the new links arrive. In
    // doubt the links are refreshed too, but onDone isn't called.
    onSuccess() {
      refreshLinks()
      onDone?.()
    },
  })
