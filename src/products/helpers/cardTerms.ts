import type { CardRecord } from '../productRecords'

export interface CardTariff {
  /** The name of the card option to which the tariff belongs. */
  readonly cardOption?: string
  readonly name?: string
  readonly text?: string
  readonly link?: string
  readonly absId?: string
}

export interface CardTermRecord {
  readonly cardProduct?: { readonly id: string; readonly name: string }
  readonly currencies?: readonly { readonly isoCode: string }[]
  readonly cardTypes?: readonly { readonly name: string }[]
  readonly deliveryTypes?: readonly { readonly id: string }[]
  readonly tariffs?: readonly CardTariff[]
  /** The addresses of the terms of service and of the loyalty programmes. */
  readonly link?: string
  readonly loyaltyLink?: string
  /** These four are markup. */
  readonly features?: string
  readonly cashbackInfo?: string
  readonly privileges?: string
  readonly annualFeeInfo?: string
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly CARD_TERMS: readonly CardTermRecord[]
  }
}

type Card = Partial<CardRecord>

/** The terms on which the bank issues such a card. */
export const getCardTerms = (card: Card = {}, terms: readonly CardTermRecord[] = []): CardTermRecord =>
  terms.find(
    ({ cardProduct, currencies, cardTypes }) =>
      cardProduct?.name === card.cardProduct?.name &&
      currencies?.some(({ isoCode }) => isoCode === card.currencyIsoCode) &&
      cardTypes?.some(({ name }) => name === card.cardType?.cardTypeName),
  ) ?? {}

export const getCardTariffs = (card: Card = {}, terms: readonly CardTermRecord[] = []): readonly CardTariff[] =>
  terms
    .filter(({ cardProduct }) => cardProduct?.id === card.cardProduct?.id)
    .flatMap(({ tariffs = [] }) => tariffs.filter(({ cardOption }) => cardOption === card.cardOption?.name))
