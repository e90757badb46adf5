/*
 * Decides which services, products, delivery types and divisions go together. The catalogue's
 * functions take the list of services as an argument, while the selectors for the request form
 * read the one service whose details are in the store. `kindFlags` links the two sides: it turns a
 * kind of product into the flag that a service must carry.
 */
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import { compareTexts } from '@/core/utils/lists'
import { currencyCodes } from '@/i18n/money/currencyList'
import type { BankService } from '@/navigation/bankServices'
import { offeredProducts } from '@/products/offeredProducts'
import type { ProductRecord } from '@/products/productRecords'
import { type DeliveryDivision, deliverySelectors } from '../delivery/deliverySelectors'
import type { BankServiceDetails } from './bankServiceSlice'

declare module '@/core/data/configs' {
  interface Configs {
    readonly bankServices?: {
      /** The names of the services of the Faster Payments System, separated by ";". */
      readonly serviceTypeList?: string
      /** How many seconds the client waits for a document that the bank prepares. */
      readonly documentRequestTimeout?: number
      readonly documentReadyText?: string
      readonly documentErrorText?: string
    }
  }
}

/** The flag of a service for each kind of product in the catalogue's address. */
const kindFlags = new Map<string | null | undefined, 'forAccount' | 'forCard' | 'forCredit' | 'forDeposit'>([
  ['account', 'forAccount'],
  ['card', 'forCard'],
  ['credit', 'forCredit'],
  ['deposit', 'forDeposit'],
])

/**
 * A service with none of the four flags has no product to be requested for, and the request page
 * draws no form for it.
 */
export const isForProduct = (service: BankServiceDetails) => [...kindFlags.values()].some(flag => service[flag])

/**
 * A missing list holds nothing. Callers that read a missing list as "no limit" have to test for it
 * first.
 */
const holds = (services: readonly { readonly id: string }[] | undefined, { id }: BankServiceDetails) =>
  services?.some(service => service.id === id) === true

/**
 * Equal priorities give 0, so the name decides: "Б" with priority 2 comes before "В" with priority
 * 2.
 */
const inOrder = (services: readonly BankService[]) =>
  services.toSorted((one, other) => Number(one.priority) - Number(other.priority) || compareTexts(one.name, other.name))

/** The services in their order. With a known `kind`, only those for that kind of product. */
export function servicesOfKind(services: readonly BankService[], kind: string | null): readonly BankService[] {
  // For null or an unknown kind there is no flag, and the list is sorted but not narrowed.
  const flag = kindFlags.get(kind)
  return inOrder(services).filter(service => !flag || service[flag])
}

/**
 * Three conditions must hold: the flag of the product's kind, `clientView`, and a place in the
 * product's own list. A product without that list therefore gets no services. The type is put in
 * lower case to match the map, as in "CARD" and "card".
 */
export const servicesOfProduct = (services: readonly BankService[], product: ProductRecord): readonly BankService[] =>
  servicesOfKind(services, product.entityType.toLowerCase()).filter(
    service => service.clientView && holds(product.allowedBankServices, service),
  )

export const productBankServices = ({ actions, allowedBankServices = [] }: ProductRecord) =>
  actions?.canBankServiceUse ? allowedBankServices : []

const shownService = ({ bankServiceDetails }: RootState) => bankServiceDetails

export const serviceSourceProducts = createSelector(
  [shownService, offeredProducts.accounts, offeredProducts.cards, offeredProducts.credits, offeredProducts.deposits],
  (service, accounts, cards, credits, deposits): readonly ProductRecord[] =>
    [...accounts, ...cards, ...credits, ...deposits].filter(({ entityType, actions, allowedBankServices: allowed }) => {
      // An unknown type of product is dropped here, whereas `servicesOfKind` lets everything
      // through without a flag. A product without a list of allowed services passes, but an empty
      // list rules it out.
      const flag = kindFlags.get(entityType.toLowerCase())
      return flag && service[flag] && actions?.canBankServiceUse && (!allowed || holds(allowed, service))
    }),
)

export const serviceCommissionProducts = createSelector(
  [offeredProducts.accounts, offeredProducts.cards, offeredProducts.deposits, offeredProducts.credits],
  (...lists): readonly ProductRecord[] =>
    lists
      .flat()
      .filter(
        ({ actions, currencyIsoCode }) =>
          actions?.canBankServiceCommission && currencyIsoCode === currencyCodes.currISOCodeLegacy,
      ),
)

/**
 * If the service names no delivery types, the result is empty and the form leaves out the delivery
 * fields.
 */
export const serviceDeliveryTypes = createSelector([deliverySelectors.deliveryTypes, shownService], (types, service) =>
  types.filter(
    ({ useForBankServices, deliveryType }) => useForBankServices && service.deliveryTypes?.includes(deliveryType),
  ),
)

/**
 * Takes the service first and gives a test for divisions, which the delivery fields receive as
 * `isOffered`.
 */
export const handsOut = (service: BankServiceDetails) => (division: DeliveryDivision) =>
  division.allBankService || holds(division.bankServices, service)
