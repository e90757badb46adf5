import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { Agreement } from '@/core/serverValues'
import type { RootState } from '@/core/store/state'

declare module '@/core/data/customer' {
  interface Customer {
    readonly fpsAgreement?: Agreement
  }
}

declare module '@/core/data/configs' {
  interface Configs {
    readonly fpsServiceApplication?: FpsApplicationConfig
  }
  interface FpsApplicationConfig {
    readonly allowApplication?: boolean
    /** A customer who consents during a transfer is told that its source will also receive money. */
    readonly showNoteInTransfers?: boolean
  }
}

export const isFPSRequestAgreed = (state: RootState): boolean =>
  selectData(dataIds.USER)(state).fpsAgreement === Agreement.Yes

export const isAllowApplicationFPS = (state: RootState): boolean =>
  Boolean(
    selectData(dataIds.CONFIGS)(state).fpsServiceApplication?.allowApplication &&
      selectData(dataIds.USER_SERVICES)(state).fpsTransfer,
  )

interface WithConsent {
  readonly fpsAgreement?: boolean
}

/** The consent that a payment carries. Null if the bank already has it. */
export const carriedConsent = ({ fpsAgreement }: WithConsent, state: RootState) =>
  isFPSRequestAgreed(state) ? null : fpsAgreement

/** Reads again what a consent changes: the customer's record, and the product that is linked to it. */
export const fetchConsent = (): Promise<unknown> =>
  fetchData([dataIds.USER, dataIds.ACCOUNTS, dataIds.CARDS, dataIds.DEPOSITS].map(id => ({ id, forced: true })))

/** Callbacks for the confirmation of a payment with a consent. The customer may leave the result before it succeeds. */
export function followConsent(values: WithConsent, state: RootState) {
  const follow = () => void fetchConsent()
  return carriedConsent(values, state) ? { onOmniFinished: follow, onSuccess: follow } : undefined
}
