/*
 * Leads the customer through adding a card to a phone wallet: a question, then either preparing
 * the wallet or adding the card, then a message about the result. A failed attempt can be repeated
 * as often as the customer agrees, without the first question. A rejection of `add` is turned into
 * false, so it reaches the customer as a dialog.
 */
import { sameCustomer } from '@/core/store/reset'
import { getState } from '@/core/store/store'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import { AppLoader } from '@/platform/loader/appLoader'
import type { CardRecord } from '@/products/productRecords'
import { checkApayCard, refreshWallets } from './refreshWallets'
import { lastFourOf, type Wallet } from './wallets'

function outcome(wallet: Wallet, card: CardRecord, iconType: 'success' | 'error', text: TextKey) {
  const label = `${card.cardType?.cardTypeName ?? ''} *${lastFourOf(card)}`
  return { iconType, title: localize('contactless/header'), text: localizeText(text, label, localizeText(wallet.name)) }
}

async function runWalletProvisioning(wallet: Wallet, card: CardRecord): Promise<unknown> {
  // Taken before the wait: if the customer has changed by the time the wallet answers, no message
  // about the card is shown and no retry is offered.
  const isSameCustomer = sameCustomer()
  AppLoader.showPageLoader()
  const isAdded = await wallet.add(card).then(
    () => true,
    () => false,
  )
  void AppLoader.hidePageLoader()
  if (!isSameCustomer()) return
  if (isAdded) {
    // Not awaited yet, so the wallets are refreshed while the alert is on screen.
    const alert = popupService.showAlert(outcome(wallet, card, 'success', 'contactless/walletSubheaderSuccess'))
    // The card's button goes once the wallet tells that it has the card.
    await Promise.all([refreshWallets(), checkApayCard(lastFourOf(card))])
    return alert
  }

  const triesAgain = await popupService.askYesOrNo({
    ...outcome(wallet, card, 'error', 'contactless/walletInfoCatch'),
    confirm: localize('contactless/retryButton'),
    isVerticalButtons: true,
  })
  return triesAgain && runWalletProvisioning(wallet, card)
}

export async function addToWallet(wallet: Wallet, card: CardRecord): Promise<unknown> {
  const text = localizeText('contactless/walletHeader', localizeText(wallet.name))
  const question = { title: localize('contactless/header'), text, confirm: localize('popup/answer/add') }
  if (!(await popupService.askYesOrNo(question))) return
  // The wallet may have changed while the customer was being asked.
  if (!wallet.preparation || wallet.isReady(getState())) return runWalletProvisioning(wallet, card)
  // Preparing ends the flow: the card is not added afterwards, which takes another call. With
  // nothing to prepare, a warning is shown instead.
  const prepare = wallet.preparation(getState())
  return prepare ? prepare() : popupService.showAlert(outcome(wallet, card, 'error', 'contactless/buttonWarning'))
}
