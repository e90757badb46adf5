/*
 * Holds the form of the consent to debit requests from other banks, compares it with the consent
 * it started from, and sends it. prepareData turns the stored consent into form values, a snapshot
 * of such values is kept in the slice, and isConsentUnchanged measures the current form against
 * it. sendPullConsent works from the values it is given, so it serves both the form and a consent
 * proposed by a link, and has the stored applications fetched again afterwards.
 */
import { getStampText } from '@/confirmation/documentStatusHelpers'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { declareSlice } from '@/core/store/slice'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { DocType } from '@/documents/documentTypes'
import { findByIdOrExtId } from '@/documents/lookups'
import { declareForm } from '@/forms/state/declareForm'
import { localize } from '@/i18n/localize'
import { carriedConsent, fetchConsent } from '@/payments/fpsConsent/fpsAgreement'
import { popupService } from '@/platform/dialogs/popupService'
import { fpsBanksSelector } from '@/products/banks/fpsBanks'
import type { PullConsent } from './me2mePullUtils'

export interface ConsentValues {
  readonly agreed: boolean
  readonly source: string
  /** The system's ids of the banks. */
  readonly banks: readonly string[]
  readonly fpsAgreement?: boolean
}

/** The consent to transfers that the customer's other banks ask for, as it was when its form was filled in. */
export interface PullConsentState {
  readonly initialSnapshot: ConsentValues | null
}

declare module '@/core/store/state' {
  interface RootState {
    readonly Me2MePullRequestPage: PullConsentState
  }
}

export const me2mePullRequestActions = declareSlice('Me2MePullRequestPage', 'ME2ME_PULL_REQUEST.', {
  setInitialSnapshot: (_, initialSnapshot: ConsentValues) => ({ initialSnapshot }),
})

export const consentForm = declareForm<ConsentValues>('Me2MePullRequestForm')
export const askingBanks = 'ME2MEPULLReceiver'

/** Banks that can no longer ask for money are left out. */
export function prepareData({ agreed, bankIds, fromId = '' }: PullConsent, state: RootState): ConsentValues {
  // An id without a matching bank, or a bank without an extId, yields an empty array, which
  // flatMap drops from the result.
  const banks = bankIds.flatMap(id => findByIdOrExtId(id, fpsBanksSelector(state, askingBanks))?.extId ?? [])
  return { agreed, source: fromId, banks }
}

/**
 * The order of the banks does not matter: A, B equals B, A, since the lengths agree and each bank
 * is found in the snapshot. Before a snapshot is set the comparison of lengths fails, so the form
 * counts as changed.
 */
export function isConsentUnchanged(state: RootState): boolean {
  const was = state.Me2MePullRequestPage.initialSnapshot
  const { agreed, source, banks = [] } = consentForm.values(state)
  const hasSameBanks = banks.length === was?.banks.length && banks.every(id => was.banks.includes(id))
  return hasSameBanks && agreed === was?.agreed && source === was?.source
}

/** The link to the bank's fees, which is shown with a consent that a link has proposed. */
export function commissionLink(state: RootState) {
  const link = selectData(dataIds.CONFIGS)(state).commissionConfig?.commissionDescriptionHref
  return link ? { link } : undefined
}

/** Gives, changes or withdraws the consent. `byLink` is the parameter "isCustomUrl" of a link's address. */
export async function sendPullConsent(values: Partial<ConsentValues>, byLink?: string): Promise<void> {
  // A missing agreed counts as a withdrawal, and so leads to the warning below.
  const { agreed = false, source, banks = [] } = values
  const warning = {
    title: localize('popup/alert/defaultTitle'),
    text: localize('fps/me2me/clearDataWarning'),
    confirm: localize('common/delete'),
  }
  // Only a withdrawal has to be confirmed. If the customer says no, the function ends without
  // sending anything.
  if (!agreed && !(await popupService.askYesOrNo(warning))) return

  const state = getState()
  // The agreement is looked up only for a consent from a link; each falsy result becomes
  // undefined, so the field has no value in the document.
  const fpsAgreement = (byLink && carriedConsent(values, state)) || undefined
  // Runs after success and also when the outcome is in doubt, because the bank may have carried
  // out the consent all the same. The agreement is fetched again only if this document carried
  // one.
  const followBank = () => {
    void fetchData([{ id: dataIds.ME2ME_APPLICATIONS, forced: true }])
    if (fpsAgreement) void fetchConsent()
  }
  return sendDocument({
    operationId: DocType.fpsMe2MePullApplication,
    title: localize('history/type/fpsMe2MePullApplication'),
    successText: localize('common/requestAccepted'),
    successTextDone: localize(agreed ? 'fps/me2me/pullRequest/given' : 'fps/me2me/pullRequest/withdrawn'),
    successTextFail: localize('payments/fps/confirmation/successTextFail'),
    successTextTimeout: localize('common/requestAccepted'),
    waitForFinalStatusUpdate: true,
    getStampText,
    additionalReqs: { commission: byLink ? commissionLink(state) : undefined },
    staysOnPage: !byLink,
    form: null,
    // The form marks "no product" with an empty string; here it becomes undefined.
    build: () => ({ agreed, fromId: source || undefined, bankIds: banks, fpsAgreement, byLink }),
    send: data => apiClient.post('v1/fps/me2meapp', { data }),
    onSuccess: followBank,
    onDoubt: followBank,
  })
}
