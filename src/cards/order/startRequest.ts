/*
 * Guards the way to the card order pages: the bank is asked first, and the page opens only if it
 * agrees. The order kind gives the base address and the title for messages, and the answer of the
 * check decides whether navigation happens at all.
 */
import { addressOf } from '@/core/address'
import { apiClient } from '@/core/api/apiClient'
import { sameCustomer } from '@/core/store/reset'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { AppLoader } from '@/platform/loader/appLoader'
import { navigation } from '@/platform/navigation'
import { type CardKindId, orderKind } from './orderKinds'
import type { CardRequestInitData } from './orderRecords'

/** Asks the bank whether a request may be begun. Its messages are shown whether it allows it or not. */
export async function mayBegin(url: string, title: TextKey): Promise<boolean> {
  // Must be taken before the request, because it is compared after the wait. If the customer has
  // changed meanwhile, the reply is dropped without a message.
  const isSameCustomer = sameCustomer()
  AppLoader.showPageLoader()
  // A failed request becomes undefined, which below counts as a refusal without messages and so
  // shows the general failure text.
  const reply = await apiClient.get<CardRequestInitData | undefined>(url).catch(() => undefined)
  void AppLoader.hidePageLoader()
  if (!isSameCustomer()) return false

  const { result = false, messages = [] } = reply ?? {}
  if (messages.length > 0 || !result) {
    const text = messages.length > 0 ? messages : localize('cards/cardRequestFailure')
    void popupService.showAlert({ title: localize(title), text })
  }
  return result
}

const pages = { DEBET: '/requestCard', VIRTUAL: '/requestVirtualCard', CREDIT: '/requestCreditCard' } as const

/**
 * A parent card means an additional card, which has two pages: one for VIRTUAL and one shared by
 * the other kinds.
 */
export async function openCardRequestPage(cardKindId: CardKindId, parentCardId?: string): Promise<void> {
  const { base, startTitle } = orderKind(cardKindId, parentCardId)
  if (!(await mayBegin(`${base}/init`, startTitle))) return
  const additional = cardKindId === 'VIRTUAL' ? '/requestAdditionalVirtualCard' : '/requestAdditionalCard'
  navigation.move(parentCardId ? addressOf(additional, { parentCardId }) : pages[cardKindId])
}
