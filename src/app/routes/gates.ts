/*
 * Builds the conditions on which pages are offered. A gate takes the whole state and returns a
 * boolean, so its answer follows the store each time it is asked. `service`, `right` and small
 * readers of the settings give single conditions, and `all`, `any` and `not` join them into the
 * named gates that the route tables use. Flags are compared with `true`, so one that is missing or
 * has another type counts as off.
 */
import { offeredWays } from '@/auth/session/offeredWays'
import { type DataId, dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchStatuses } from '@/core/store/fetchStatus'
import type { RootState } from '@/core/store/state'
import { isMapShown } from '@/map/points/mapConfig'
import { isChatAvailable } from '@/messaging/chat/ChatConfig'
import type { Gate } from '@/navigation/types'

/** The sections of the bank's settings that make pages available. */
declare module '@/core/data/configs' {
  // TypeScript merges these members with those that other modules declare for the same interface.
  // A name declared twice must have the same type in both places.
  interface Configs {
    readonly fpsPay?: FpsPayConfig
    readonly fsg?: { readonly enable?: boolean; readonly displayCount?: number }
    readonly keyvaneConfig?: { readonly beforeAuthAvailable?: boolean }
    readonly paymentCalendar?: { readonly enabled?: boolean }
  }
  interface FpsPayConfig {
    readonly unlinkEnable?: boolean
  }
  interface UserConfig {
    readonly productHideType?: string
    readonly canBlockMobileClient?: boolean
  }
}

/**
 * Called with the id alone, `selectData` makes a selector for the data itself. `hasEntries` passes
 * `true` as well, because it needs the status beside the data.
 */
const userOf = selectData(dataIds.USER)
const servicesOf = selectData(dataIds.USER_SERVICES)
const configsOf = selectData(dataIds.CONFIGS)

/** A list that can't be read has its page, too, which tells the failure and lets the customer try again. */
const hasEntries =
  (id: DataId): Gate =>
  state => {
    // An empty list closes the gate, and so does a list that has neither come nor failed. The page
    // can therefore appear later, when the request ends.
    const { data, status } = selectData(id, true)(state)
    return status === fetchStatuses.FETCH_ERROR || (Array.isArray(data) && data.length > 0)
  }

export const always: Gate = () => true
export const never: Gate = () => false

/**
 * Asks the gates from left to right and stops at the first false one. With no gates it is true, as
 * `every` is for an empty list.
 */
export const all =
  (...gates: readonly Gate[]): Gate =>
  state =>
    gates.every(gate => gate(state))

/**
 * Stops at the first true gate. With no gates it is false, the opposite of `all`.
 */
export const any =
  (...gates: readonly Gate[]): Gate =>
  state =>
    gates.some(gate => gate(state))

export const not =
  (gate: Gate): Gate =>
  state =>
    !gate(state)

/** The bank has switched this service on for the customer. */
export const service =
  (flag: string): Gate =>
  state =>
    servicesOf(state)[flag] === true

/** The customer has the right to this action. */
export const right =
  (action: string): Gate =>
  state =>
    userOf(state).actions?.[action] === true

export const narrow: Gate = ({ app }) => app.mobile
export const native: Gate = ({ app }) => app.native
export const signedOut: Gate = ({ app }) => !app.userIsAuthorized

export const payments = service('paymentService')
export const bankServices = service('bankService')
export const fines = service('eggInvoiceAndDebts')
export const housing = service('utilityBills')
/**
 * The gates are passed as values while the module loads, so `fines` and `housing` must be defined
 * above this line. The same holds for the other joins.
 */
export const charges = any(fines, housing)
export const calendar = all(service('calendarService'), state => configsOf(state).paymentCalendar?.enabled === true)
/**
 * Wider than `charges`: a customer with only `utilityBills` passes, and so does one with only
 * `invoicingService`.
 */
export const payedCharges = any(service('invoicingService'), charges)
export const cityCharges = all(service('fsgCharges'), state => configsOf(state).fsg?.enable === true)
export const chargesSearch = any(charges, cityCharges)
export const letters = any(service('msgFromBnkService'), service('msgInBnkService'))
/**
 * The right alone isn't enough. The id in the settings must also be one of the two listed, and
 * capital letters count in the comparison.
 */
export const cardToCard = all(right('canFriendTransfer'), state =>
  ['Intervale', 'SBCTechnology'].includes(configsOf(state).p2pTransferConfig?.p2pServiceId ?? ''),
)

/** A person who is not a client of the bank yet. */
export const newcomer: Gate = state => {
  // Without `addInfo` nothing is known about the person, who then doesn't count as a newcomer.
  // With `addInfo` present, a missing `isClient` counts the same as false.
  const { addInfo } = userOf(state)
  return addInfo !== undefined && !addInfo.isClient
}

export const chat: Gate = all(native, isChatAvailable)

export const map: Gate = isMapShown

export const pfmFeature =
  (name: string): Gate =>
  ({ PFM }) =>
    PFM.features.includes(name)

export const limits: Gate = state => selectData(dataIds.LIMITS_CONFIGS)(state).showLimits === true

export const inquiries = all(
  service('requestInquiryService'),
  state => configsOf(state).inquiries?.canRequestInquiries === true,
)

/**
 * A missing `productHideType` counts as `hard`, so for a customer with the service only another
 * value in the settings closes this gate.
 */
export const hiddenProducts = all(
  service('SwitchProductVisibleDesc'),
  state => (configsOf(state).userConfig?.productHideType ?? 'hard') === 'hard',
)

/** Transfers by phone number through the Faster Payments System. */
export const fps = {
  transfers: service('fpsTransfer'),
  requests: any(
    service('fpsTransferMe2MePull'),
    all(service('fpsTransfer'), state => configsOf(state).fpsServiceApplication?.allowApplication === true),
  ),
  subscriptions: all(service('fpsSubscription'), hasEntries(dataIds.FPS_SUBSCRIPTIONS)),
  payLinks: all(
    service('fpsAccountToSBPay'),
    state => configsOf(state).fpsPay?.unlinkEnable === true,
    hasEntries(dataIds.FPS_PAY_LINKED_ACCOUNTS),
  ),
}

/** How the customer signs in and signs documents. */
export const security = {
  // A user without `userProfileInfo` gets false here and no error.
  twoPhases: (state: RootState) => userOf(state).userProfileInfo?.canChangeTwoPhaseAuth === true,
  pin: offeredWays.pin,
  biometry: offeredWays.sensor,
  pushCodes: all(native, service('pushNotifications'), right('canGetOneTimePasswordByPush')),
  softwareToken: all(native, state =>
    state.app.userIsAuthorized
      ? userOf(state).keyVaneAvailable === true
      : userOf(state).keyVaneAvailable === true || configsOf(state).keyvaneConfig?.beforeAuthAvailable === true,
  ),
  linkKeys: all(service('bindScratchCardService'), state => Boolean(userOf(state).scratchCard?.cardNumber)),
  createKeys: all(
    service('createScratchKeyService'),
    right('canCreateScratchCard'),
    any(right('canDeliveryCardToScreen'), right('canDeliveryCardToEmail')),
  ),
  accessControl: all(
    not(native),
    service('MobileChannelAPIDesc'),
    state => configsOf(state).userConfig?.canBlockMobileClient === true,
  ),
}

/**
 * The main service needs at least one channel beside it: `SubscriptionDesc` with
 * `NotificationSmsDesc` passes, `SubscriptionDesc` alone doesn't.
 */
export const notificationSettings = all(
  service('SubscriptionDesc'),
  any(service('NotificationSmsDesc'), service('NotificationEmailDesc'), service('NotificationWebClientDesc')),
)
