/*
 * Selects the customer's cards and works out what is shown about them: which are visible, whether
 * notices can be sent, and which picture a card or bank has. The selectors and the service check
 * take the state as an argument, while the picture functions read it themselves at the moment of
 * the call. Where no picture of its own is found, bankPicture gives the default for the current
 * locale.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { logotypeUrl } from '@/platform/loader/logotypes'
import type { CardRecord } from './productRecords'
import { productsOf } from './productSelectors'

/** The first digit of a card's number, by payment system. */
export const cardNetworks = { MIR: 2, VISA: 4, MASTERCARD: 5 } as const

export const selectCards = selectData(dataIds.CARDS, true)
export const selectVisibleCards = productsOf(selectCards, card => !card.isHidden)

/**
 * Both flags must be exactly true, so a missing one means no.
 */
const smsInformationIsPossible = ({ actions, isCardInformation }: CardRecord): boolean =>
  actions?.canCardInformation === true && isCardInformation === true

export const cardHelpers = {
  smsInformationIsPossible,
  // One e-mail or phone is enough; an empty list counts as none.
  smsInformationIsConnected: (card: CardRecord): boolean =>
    smsInformationIsPossible(card) && Boolean(card.emailAddressInfo?.length || card.phoneSmsInfo?.length),
  isCardsServiceActivated: (state: RootState): boolean => selectData(dataIds.USER_SERVICES)(state).cards === true,
}

const bankPicture = (name: string) => {
  const state = getState()
  return logotypeUrl(selectData(dataIds.CONFIGS)(state), state.locale.id, name)
}

/** The digits before the hidden ones. */
const visiblePrefix = (number = '') => number.split('*', 1).join('')

/** The picture of the customer's card that begins with the same digits, otherwise the bank's default card. */
export function getCardTypeImage(number?: string): string | undefined {
  // "2200 12** **** 4417" becomes "2200 12", then "220012".
  const digits = visiblePrefix(number).replace(' ', '')
  const card = selectCards(getState()).data.find(own => {
    // A card without visible first digits is skipped, since each string starts with the empty one.
    const prefix = visiblePrefix(own.number)
    return prefix && digits.startsWith(prefix)
  })
  // An empty address also falls back to the default picture.
  return card?.cardType?.cardTypeImgUrl || bankPicture('CARD_BANK_DEFAULT')
}

export const getBankLogoByBic = (bic: string | undefined): string | undefined =>
  selectData(dataIds.BANKS)(getState()).find(bank => bank.bic === bic)?.bankInfo?.imgUrl ??
  bankPicture('ACCOUNT_BANK_DEFAULT')
