/*
 * Leads the customer to another page when the transfer belongs there. `checkPair` compares the
 * cards as they are picked, and `isForProvider` decides whether the payment may go on from this
 * page. Both ask before they move, and neither makes an offer while the page it would lead to is
 * closed.
 */
import { addressOf } from '@/core/address'
import { getState } from '@/core/store/store'
import { localize } from '@/i18n/localize'
import { isClosedPage } from '@/navigation/closedPages'
import { selectProvider } from '@/payments/cardTransferProvider'
import { popupService } from '@/platform/dialogs/popupService'
import { navigation } from '@/platform/navigation'
import type { CardRecord } from '@/products/productRecords'
import { sensitiveDataOf } from './cardTransfer'
import { areOwn, pickedCards } from './paymentP2PSelectors'
import { type PaymentP2PValues, paymentP2PActions, paymentP2PForm } from './paymentP2PSlice'

const ask = (text: string) =>
  popupService.askYesOrNo({ title: localize('payments/p2p/header'), text, confirm: localize('popup/answer/go') })

const mayMoveOwn = () => !isClosedPage('/paymentMyself')(getState())

async function offerOwnTransfer({ amount }: Partial<PaymentP2PValues>, from: CardRecord, to: CardRecord) {
  // Without an amount nothing is spread into the address, so the currency isn't passed alone.
  const sum = amount && { amount, amountCurrency: from.currencyIsoCode }
  const address = addressOf('/paymentMyself', { from: from.id, to: to.id, ...sum })
  const agrees = await ask('payments/friend/myselfRedirect')
  if (agrees) navigation.move(address)
  return agrees
}

/**
 * Called once the customer has picked a card. If both are the bank's own, offers the other page at once, before anything
 * is typed in vain. The picked card is cleared if they stay.
 */
export async function checkPair(picked: 'from' | 'to') {
  const { source, target } = pickedCards(paymentP2PForm.values(), getState())
  // The same card on both sides isn't a transfer to offer elsewhere, so it is left alone here.
  if (!source || !target || source.id === target.id || !areOwn(source, target) || !mayMoveOwn()) return
  if (await offerOwnTransfer(paymentP2PForm.values(), source, target)) return
  if (picked === 'from') paymentP2PActions.clearSource()
  else paymentP2PForm.change('to', '')
}

/** Offers another page for a transfer within the bank, and returns false, since the provider doesn't make those. */
export async function isForProvider(values: Partial<PaymentP2PValues>): Promise<boolean> {
  const state = getState()
  const { source, target } = pickedCards(values, state)
  // A typed source number also ends here, since `pickedCards` then has no source. Past this line
  // the source is one of the bank's own cards.
  if (!source || source.isForeignBank) return true
  if (target && areOwn(target) && mayMoveOwn()) {
    await offerOwnTransfer(values, source, target)
    return false
  }

  const { p2pTransferBinCards = '', p2pTransferAlert } = selectProvider(state)
  const { toNumber = '' } = sensitiveDataOf(values, state)
  const bins = p2pTransferBinCards.split(',').map(bin => bin.trim())
  // Compares the first six digits with the list. With "123456, 654321" the number 6543210000001111
  // matches the second entry, once the blank is trimmed. A number shorter than six digits matches
  // nothing.
  const isForBank = toNumber.length >= 6 && bins.includes(toNumber.slice(0, 6))
  if (!isForBank || isClosedPage('/paymentForeign')(state)) return true
  if (await ask(p2pTransferAlert || 'payments/friend/foreignRedirect')) {
    // The whole number is handed over in the form and stays out of the address. It is set before
    // the move, so it is there when the other page opens.
    paymentP2PActions.setReceiver.secretly(toNumber)
    const sum = { amount: values.amount, amountCurrency: source.currencyIsoCode }
    navigation.move(addressOf('/paymentForeign', { from: source.id, ...sum }))
  }
  // Reached after a yes as well as a no: in both cases this payment doesn't go on.
  return false
}
