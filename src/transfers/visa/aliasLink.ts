/*
 * Reads the link between an alias and a card, and sends the request that makes or removes it. The
 * selectors prepare what the form offers: the cards that may be linked and the alias to start
 * with. `sendAliasRequest` decides from the stored link, not from the form, which of the two
 * requests to send, and then calls `readAliasLink` on success so that the store shows the new
 * state.
 */
import { getStampText } from '@/confirmation/documentStatusHelpers'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { DocType } from '@/documents/documentTypes'
import { declareForm } from '@/forms/state/declareForm'
import { localize } from '@/i18n/localize'
import { digitsOf } from '@/i18n/masks/normaliser'
import { localizeText } from '@/i18n/translate'
import { findAliasType, inCurrencies, isEmail, isPhone, selectVisaInfo } from './aliasTypes'

export interface VisaCardAliasLink {
  readonly aliasTypeId: string
  readonly cardId: string
  /** A phone number may come partly hidden. */
  readonly alias: string
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly CARD_ALIAS_LINKS: readonly VisaCardAliasLink[]
  }
}

/**
 * The values of the form: the link being made, and the switch by which the customer accepts the
 * offer.
 */
type Values = Partial<VisaCardAliasLink & { readonly offerSwitcher: boolean }>

export const visaAliasForm = declareForm<Required<Values>>('visaDirectServiceForm')

/** The page handles only one link. */
export const selectAliasLink = (state: RootState): VisaCardAliasLink | undefined =>
  selectData(dataIds.CARD_ALIAS_LINKS)(state)[0]

export const selectAliasCards = createSelector(
  [selectData(dataIds.CARDS), selectAliasLink, selectVisaInfo, selectData(dataIds.CURRENCIES)],
  (cards, link, settings, currencies) => {
    // An existing link shows just its own card, without the checks below, so a card that has since
    // been hidden still appears. The list is empty if the card is gone.
    if (link) return cards.filter(({ id }) => id === link.cardId)
    // A new link needs a card that isn't hidden and may have an alias; the currencies from the
    // settings then narrow the list further.
    const allowed = cards.filter(({ actions, isHidden }) => actions?.canCreateVisaAlias && !isHidden)
    return inCurrencies(allowed, settings?.aliasCardCurrencies, currencies)
  },
)

/** An e-mail alias can only be the address that the bank knows. */
export function startingAlias(typeId: string | undefined, state: RootState): string {
  // Types other than e-mail start empty, and so does a type that isn't found.
  if (!isEmail(findAliasType(typeId, state))) return ''
  return selectData(dataIds.USER)(state).addInfo?.email || localizeText('visaDirectService/alias/email/notAvailable')
}

/**
 * Keeps the last ten digits and puts 7 before them, so 89001234567 becomes 9001234567 and then
 * 79001234567. A number with hidden digits, marked by `*`, goes without the 7.
 */
function phoneAlias(number = ''): string {
  const national = digitsOf(number, true).slice(-10)
  return number.includes('*') ? national : `7${national}`
}

/**
 * Both are read together because `selectAliasCards` combines them; a new link with old cards might
 * not find its card.
 */
export const readAliasLink = () =>
  fetchData([dataIds.CARD_ALIAS_LINKS, dataIds.CARDS].map(id => ({ id, forced: true })))

/** Links the alias to the card, or removes the existing link. */
export function sendAliasRequest(values: Values): Promise<void> {
  // The state is taken once, so the kind of request, its texts and its data agree with each other
  // even if the store changes before `build` runs.
  const state = getState()
  const isRemoval = selectAliasLink(state) !== undefined
  const texts = isRemoval ? 'visaDirectService/unset' : 'visaDirectService/set'
  return sendDocument({
    operationId: DocType.visaAliasManagementService,
    title: localize('visaDirectService/page/title'),
    form: visaAliasForm,
    // The order matters: the prepared phone replaces the typed alias from `values`. `delete` is
    // present only for a removal.
    build: () => ({
      ...values,
      ...(isPhone(findAliasType(values.aliasTypeId, state)) && { alias: phoneAlias(values.alias) }),
      ...(isRemoval && { delete: true }),
    }),
    // Linking and removing use the same address and method; only `delete` in the data tells them
    // apart.
    send: data => apiClient.put('v1/visa/alias/management', { data }),
    waitForFinalStatusUpdate: true,
    hideCloseButtonsWhenLoader: true,
    successText: localize('common/requestAccepted'),
    successTextDone: localize(`${texts}/success`),
    successTextFail: localize(`${texts}/error`),
    successTextTimeout: localize('common/requestAccepted'),
    errorText: localizeText(`${texts}/error`),
    getStampText,
    staysOnPage: true,
    onSuccess: readAliasLink,
  })
}
