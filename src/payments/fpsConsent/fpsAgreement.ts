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
    /** Whoever agrees with a transfer is told that its source will receive money, too. */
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

/** What a payment says of the consent: null once the bank has it. */
export const carriedConsent = ({ fpsAgreement }: WithConsent, state: RootState) =>
  isFPSRequestAgreed(state) ? null : fpsAgreement

/** A consent changes the customer's record and links one of her products. */
export const fetchConsent = (): Promise<unknown> =>
  fetchData([dataIds.USER, dataIds.ACCOUNTS, dataIds.CARDS, dataIds.DEPOSITS].map(id => ({ id, forced: true })))

/** For the confirmation of a payment that may carry the consent. She may leave its result before the bank's word. */
export function followConsent(values: WithConsent, state: RootState) {
  const follow = () => void fetchConsent()
  return carriedConsent(values, state) ? { onOmniFinished: follow, onSuccess: follow } : undefined
}
