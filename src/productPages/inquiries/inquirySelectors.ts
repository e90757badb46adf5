/*
 * Works out from the store what a customer can order: the products, the types of certificate, the
 * kinds of delivery and the products that can pay the fee. The lists of products and payers are
 * empty unless the configs and the user's services both allow orders, while types and deliveries
 * are filtered without that check. The shared interfaces for data and configs are extended here
 * too, which gives these selectors typed access to their settings.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import { offeredProducts } from '@/products/offeredProducts'
import type { ProductRecord } from '@/products/productRecords'
import { deliverySelectors } from '../delivery/deliverySelectors'

/** A type of certificate. */
export interface InquiryType {
  readonly id: string
  readonly name: string
  /** "CARD", "ACCOUNT", "DEPOSIT" or "CREDIT". */
  readonly productType?: string
  /**
   * A type without this flag is not offered, since `inquiriesNames` needs it to be true.
   */
  readonly isVisible?: boolean
  readonly message?: string
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly INQUIRY_TYPES: readonly InquiryType[]
  }
}

declare module '@/core/data/configs' {
  interface Configs {
    readonly inquiries?: {
      readonly canRequestInquiries?: boolean
      /** The kinds of delivery for which the customer has to choose the product that pays the fee. */
      readonly reqComProdDeliveryTypes?: readonly string[]
    }
  }
  /** The products that can pay the fee of a request that is not a payment. */
  interface CommissionConfig {
    readonly notPaymentCardTypes?: readonly string[]
    readonly notPaymentCardStates?: readonly string[]
    readonly notPaymentAccountTypes?: readonly string[]
  }
}

const { CONFIGS, USER_SERVICES, INQUIRY_TYPES } = dataIds

/**
 * Both settings must be exactly true, so a missing one counts as a refusal.
 */
const isOffered = (state: RootState): boolean =>
  selectData(CONFIGS)(state).inquiries?.canRequestInquiries === true &&
  selectData(USER_SERVICES)(state).requestInquiryService === true

export const inquiriesProducts = createSelector(
  [isOffered, offeredProducts.cards, offeredProducts.accounts, offeredProducts.deposits, offeredProducts.credits],
  (offered, cards, accounts, deposits, credits): readonly ProductRecord[] =>
    offered ? [...cards, ...accounts, ...deposits, ...credits].filter(({ actions }) => actions?.canRequestInquiry) : [],
)

/** The types of certificate that are offered for a product. */
export const inquiriesNames = (state: RootState, product: ProductRecord | undefined): readonly InquiryType[] =>
  selectData(INQUIRY_TYPES)(state).filter(
    ({ isVisible, productType }) => isVisible && product && productType === product.entityType,
  )

/**
 * A product that has the permission but no visible type of its kind gives false, since there would
 * be nothing to choose in its form.
 */
export const canOrderInquiry = (state: RootState, product: ProductRecord): boolean =>
  isOffered(state) && product.actions?.canRequestInquiry === true && inquiriesNames(state, product).length > 0

/**
 * Without a list the result is undefined, which the filters take as a no. A setting missing from
 * the configs therefore excludes the value and doesn't let everything through.
 */
const isAmong = (list: readonly string[] | undefined, value: string | undefined) => list?.some(one => one === value)

export const inquiriesCommissionProducts = createSelector(
  [isOffered, selectData(CONFIGS), offeredProducts.cards, offeredProducts.accounts, offeredProducts.deposits],
  (offered, { commissionConfig: config }, cards, accounts, deposits): readonly ProductRecord[] => {
    if (!offered) return []
    // Type and state must both be listed. With the types ["7"] and the states ["ACTIVE"], a card
    // of type "7" in the state "BLOCKED" can't pay.
    const payingCards = cards.filter(
      ({ cardType, status }) =>
        isAmong(config?.notPaymentCardTypes, cardType?.cardTypeId) && isAmong(config?.notPaymentCardStates, status),
    )
    // Deposits are checked by their account type against the same list as accounts. Credits are
    // not among the inputs, so they are never offered as payers.
    const payingAccounts = [...accounts, ...deposits].filter(({ accountType }) =>
      isAmong(config?.notPaymentAccountTypes, accountType?.typeId),
    )
    // `inquiryBody` looks for the payer in this list, so a product dropped here can't be sent as
    // the payer either, even if the form still stores its id.
    return [...payingCards, ...payingAccounts].filter(
      ({ isHidden, actions }) => !isHidden && actions?.canRequestNonPaymentCommission,
    )
  },
)

export const inquiriesDeliveryTypes = createSelector([deliverySelectors.deliveryTypes], types =>
  types.filter(({ useForInquiries }) => useForInquiries),
)

/**
 * The comparison turns the undefined of a missing list into false, so the payer is optional unless
 * the configs name the kind of delivery.
 */
export const isCommissionProductRequired = (state: RootState, deliveryType: string | undefined): boolean =>
  isAmong(selectData(CONFIGS)(state).inquiries?.reqComProdDeliveryTypes, deliveryType) === true
