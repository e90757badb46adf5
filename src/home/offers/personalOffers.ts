/*
 * Picks the deposit types and credit programs that are meant for this customer and tells the bank
 * when one is opened or refused. The lists live in the data slice and pass through getOffers, so
 * an offer disappears once a newly fetched list no longer marks it. The slice declared here keeps
 * only the index of the shown offer, not the offer itself. Opening and refusing both go through
 * tellBank, and its answer decides whether the lists are fetched again.
 */
import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { entityTypes } from '@/core/data/entityTypes'
import { fetchData } from '@/core/data/fetchData'
import { declareSlice } from '@/core/store/slice'
import type { RootState } from '@/core/store/state'
import type { CreditProgram } from '@/credits/programs/creditPrograms'
import type { DepositType } from '@/deposits/offers/depositOffers'
import type { ServerDate } from '@/i18n/dates/days'
import { getDateValueFromApi } from '@/i18n/dates/read'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { navigation } from '@/platform/navigation'

const { CREDIT_PROGRAMS, DEPOSIT_TYPES, FETCHING, NOT_FETCHED, USER_SERVICES } = dataIds

interface BaseOffer {
  readonly id: string
  /** The offer is made for this customer. */
  readonly personalOffer?: boolean
  /** The bank's text about the offer, with markup. */
  readonly htmlText?: string
  readonly startDate?: ServerDate
  readonly productType?: string
}

export interface CreditProgramRecord extends BaseOffer, CreditProgram {
  readonly entityType: typeof entityTypes.CREDIT_PROGRAM
}

export type PersonalOfferRecord = DepositType | CreditProgramRecord

/**
 * Extends the data slice's interface at the type level only. It puts no value into the store.
 */
declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly CREDIT_PROGRAMS: readonly CreditProgramRecord[]
  }
}

export const personalOfferConstants = {
  DEPOSITS: 'deposits',
  CREDITS: 'credits',
} as const

export type OfferType = typeof personalOfferConstants.DEPOSITS | typeof personalOfferConstants.CREDITS

/** The offer that is shown. All carousels share it. */
export interface PersonalOffer {
  readonly index: number
}

declare module '@/core/store/state' {
  interface RootState {
    readonly personalOffer: PersonalOffer
  }
}

/**
 * The new state is built from the index alone, so a further field of PersonalOffer would be lost
 * here unless the old state is spread in.
 */
export const { setIndex: setOfferIndex } = declareSlice('personalOffer', 'PERSONAL_OFFER.', {
  setIndex: (_, index: number) => ({ index }),
})

interface OfferSources {
  readonly userServices: Readonly<Record<string, boolean>> | undefined
  readonly depositTypes?: readonly DepositType[] | undefined
  readonly creditPrograms?: readonly CreditProgramRecord[] | undefined
  readonly offerType?: OfferType | undefined
}

/**
 * The bank's offers for this customer, without those for which they lack a service. The page that opens a product lies
 * in its section, so both services are needed.
 */
export function getOffers({
  userServices = {},
  depositTypes = [],
  creditPrograms = [],
  offerType,
}: OfferSources): readonly PersonalOfferRecord[] {
  const { DEPOSITS, CREDITS } = personalOfferConstants
  // Deposit types come before credit programs. Without offerType both kinds pass; with 'credits'
  // and all four services on, only the credit programs remain.
  const offers = [
    ...(userServices.deposits && userServices.openDepositService && offerType !== CREDITS ? depositTypes : []),
    ...(userServices.credits && userServices.openCreditService && offerType !== DEPOSITS ? creditPrograms : []),
  ]
  // An empty htmlText is falsy, so an offer without text is dropped even if it is marked as
  // personal.
  return offers.filter(({ personalOffer, htmlText }) => personalOffer && htmlText)
}

/** Whether the bank has an offer. Undefined until the lists have been read. */
export function selectHasOffers(state: RootState): boolean | undefined {
  const depositTypes = selectData(DEPOSIT_TYPES, true)(state)
  const creditPrograms = selectData(CREDIT_PROGRAMS, true)(state)
  // Any other status counts as read, a failed fetch included, so a list that failed doesn't hold
  // the answer back. A list that is being fetched again makes the answer undefined once more.
  const isUnread = [depositTypes, creditPrograms].some(({ status }) => status === FETCHING || status === NOT_FETCHED)
  if (isUnread) return undefined
  const userServices = selectData(USER_SERVICES)(state)
  return getOffers({ userServices, depositTypes: depositTypes.data, creditPrograms: creditPrograms.data }).length > 0
}

/** Sorts by day, the newest first. Offers of the same day and those without a date keep their order. */
export function newestFirst(offers: readonly PersonalOfferRecord[]): readonly PersonalOfferRecord[] {
  const dayOf = ({ startDate }: PersonalOfferRecord) => getDateValueFromApi(startDate).startOf('day').valueOf()
  // A date that gives NaN makes the difference NaN, which `|| 0` turns into a tie. The sort works
  // on a copy, so the caller's list keeps its order.
  return offers.toSorted((one, other) => dayOf(other) - dayOf(one) || 0)
}

export const isDepositType = (offer: PersonalOfferRecord): offer is DepositType =>
  offer.entityType === entityTypes.DEPOSIT_TYPE

/**
 * A deposit's name is an object of its own, whose id openPersonalOffer passes on as the groupId.
 */
export const nameOfOffer = (offer: PersonalOfferRecord): string => (isDepositType(offer) ? offer.name.name : offer.name)

interface Answer {
  readonly result?: boolean
  readonly messages?: readonly string[]
}

/** A failed request becomes a refusal without messages. */
async function tellBank(offer: PersonalOfferRecord, what: 'read' | 'refused'): Promise<Answer> {
  const { id } = offer
  const address = isDepositType(offer) ? path`v1/deposits/offers/${id}/${what}` : path`v1/credits/offers/${id}/${what}`
  try {
    // An empty answer becomes an object without a result, which the callers tell apart from an
    // explicit false.
    return (await apiClient.put<Answer | null>(address)) ?? {}
  } catch {
    return { result: false }
  }
}

export async function openPersonalOffer(offer: PersonalOfferRecord): Promise<void> {
  const id = encodeURIComponent(offer.id)
  // The page opens before the bank is told, so a slow or failed request doesn't hold the customer
  // up.
  navigation.move(
    isDepositType(offer)
      ? `/depositRequest?groupId=${encodeURIComponent(offer.name.id)}&typeId=${id}`
      : `/openNewCreditRequest?programId=${id}`,
  )
  const { result } = await tellBank(offer, 'read')
  // Only an explicit false stops here. An answer without a result still has the list fetched
  // again.
  if (result === false) return
  if (offer.productType === 'deposit') await fetchData([{ id: DEPOSIT_TYPES, forced: true }])
  if (offer.productType === 'credit') await fetchData([{ id: CREDIT_PROGRAMS, forced: true }])
}

export async function refusePersonalOffer(offer: PersonalOfferRecord): Promise<void> {
  const { result, messages } = await tellBank(offer, 'refused')
  // A given result decides by itself. Without one, the refusal counts as accepted if there are no
  // messages. A failed request gives false and no messages, so it neither fetches the list nor
  // shows an alert.
  if (result ?? !messages?.length) {
    await fetchData([{ id: isDepositType(offer) ? DEPOSIT_TYPES : CREDIT_PROGRAMS, forced: true }])
  } else if (messages) {
    await popupService.showAlert({ title: localize('popup/error'), text: messages.join('\n') })
  }
}
