/*
 * Works out what the form for SMS messages about a card can offer: known phones and addresses, the
 * number to start with, the types of request and the tariffs. The selectors are plain functions of
 * `SmsFacts` and keep nothing between calls. The bank's settings and the card's present tariff
 * decide together, so a missing setting leaves a choice out instead of failing.
 */
import type { Configs } from '@/core/data/configs'
import type { Customer } from '@/core/data/customer'
import { smsTariffNames } from '@/documents/renderers/cardRequests'
import { maskPhoneNumber } from '@/i18n/masks/phones'
import { formatPhoneFromServer } from '@/i18n/numbers/phones'
import { getPhones } from '@/i18n/person/userDocuments'
import type { CardRecord } from '@/products/productRecords'

declare module '@/core/data/configs' {
  interface CardInfoConfig {
    /** 0: phones and addresses are typed. 1: an address may also be picked. 2: only known ones can be picked. */
    readonly infoUpdateMode?: number
    readonly infoPhoneCount?: number
    readonly infoEmailCount?: number
    /** A text that names "sms", "email" or both. */
    readonly availableTypesInfo?: readonly string[]
  }
  interface TarvikbankConfig {
    /** A text that names the offered types of request. */
    readonly smsInfoList?: string
    /** Ids of card types, separated by commas. */
    readonly smsInfoBaseTypeCard?: string
    readonly smsInfoFullTypeCard?: string
    readonly smsInfoRemoveTypeCard?: string
    readonly smsInfoBaseText?: string
    readonly smsInfoFullText?: string
    readonly smsInfoRemoveText?: string
    readonly smsInfoBaseAddText?: string
  }
}

export interface SmsFacts {
  readonly user: Customer
  /** Absent for a card that is being ordered. */
  readonly card?: CardRecord
  readonly configs: Configs
  readonly maskingFields: { readonly phone: boolean }
}

/**
 * A card's `smsInfoTariff` is compared with these values of `smsTariffNames`, whereas the form
 * gets the keys as ids.
 */
const { FULL, BASE } = smsTariffNames
const typeNames = { ADD: 'Подключение', REMOVE: 'Отключение', UPDATE: 'Изменение телефона' } as const

export type SmsRequestType = keyof typeof typeNames
export type SmsTariff = keyof typeof smsTariffNames

/** The mode may be missing even if the bank has settings for cards. */
export const infoModeOf = ({ cardInfo }: Configs) => (cardInfo ? cardInfo.infoUpdateMode : 2)
/**
 * A missing mode counts as 2 here, so typing needs an explicit mode such as 0 or 1.
 */
export const mayBeTyped = (configs: Configs) => (infoModeOf(configs) ?? 2) < 2

/** The server sends one value or a list of them. */
export const valuesOf = (given: string | readonly string[] | undefined): readonly string[] =>
  [given ?? []].flat().filter(Boolean)

/**
 * The ids are compared whole and untrimmed: with "12,15" the id 12 matches, while 1 does not. No
 * card, no type id or no setting gives false.
 */
const isOfType = (card: CardRecord | undefined, types: string | undefined) =>
  Boolean(card?.cardType?.cardTypeId && types?.split(',').includes(String(card.cardType.cardTypeId)))

export const smsInformationSelectors = {
  // The customer's own phones come first. A number of the card is dropped as a duplicate only if
  // `formatPhoneFromServer` writes it exactly like one already in the list.
  phones: ({ user, card }: SmsFacts): readonly string[] => [
    ...new Set([
      ...getPhones(user).map(({ name }) => name),
      ...valuesOf(card?.phoneSmsInfo).map(formatPhoneFromServer),
    ]),
  ],

  emails: ({ user, card }: SmsFacts): readonly string[] => [
    ...new Set([...valuesOf(user.addInfo?.email), ...valuesOf(card?.emailAddressInfo)]),
  ],

  // Gives exactly one item. In mode 0 it is an empty text, otherwise an empty `smsPhone` falls
  // back to `mobilePhone`.
  defaultPhoneNumbers: ({ user: { addInfo }, configs, maskingFields }: SmsFacts): readonly string[] => [
    infoModeOf(configs) === 0 ? '' : maskPhoneNumber(addInfo?.smsPhone || addInfo?.mobilePhone, maskingFields.phone),
  ],

  // ADD also suits a card on the BASE tariff, which may then move to FULL. UPDATE needs a phone
  // that differs from the informed one: if that is 7123 and the customer's only phone has the id
  // 123, there is nothing to change to.
  smsInfoTypes({ user, card, configs: { tarvikbankConfig: bank = {} } }: SmsFacts) {
    const { smsInfoTariff: tariff, smsInfoNumber: informed } = card ?? {}
    const suits = {
      ADD: tariff !== FULL && (isOfType(card, bank.smsInfoBaseTypeCard) || isOfType(card, bank.smsInfoFullTypeCard)),
      REMOVE: tariff === FULL && isOfType(card, bank.smsInfoRemoveTypeCard),
      UPDATE: tariff && informed && getPhones(user).some(({ id }) => informed !== `7${id}`),
    }
    return (['ADD', 'REMOVE', 'UPDATE'] as const)
      .filter(id => suits[id] && bank.smsInfoList?.includes(id))
      .map(id => ({ id, name: typeNames[id] }))
  },

  // Offers only a step up: both tariffs may suit a card without one, FULL alone a card on BASE,
  // and neither a card on FULL.
  smsInfoTypesTariff({ card, configs: { tarvikbankConfig: bank = {} } }: SmsFacts) {
    const tariff = card?.smsInfoTariff
    const suits = {
      FULL: (!tariff || tariff === BASE) && isOfType(card, bank.smsInfoFullTypeCard),
      BASE: !tariff && isOfType(card, bank.smsInfoBaseTypeCard),
    }
    return (['FULL', 'BASE'] as const).filter(id => suits[id]).map(id => ({ id, name: smsTariffNames[id] }))
  },
}
