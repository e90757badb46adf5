import { addressOf } from '@/core/address'
import { getState } from '@/core/store/store'
import { localize } from '@/i18n/localize'
import { selectProvider } from '@/payments/cardTransferProvider'
import { popupService } from '@/platform/dialogs/popupService'
import { navigation } from '@/platform/navigation'
import { sensitiveDataOf } from './cardTransfer'
import { areOwn, pickedCards } from './paymentP2PSelectors'
import { type PaymentP2PValues, paymentP2PActions } from './paymentP2PSlice'

const ask = (text: string) =>
  popupService.askYesOrNo({ title: localize('payments/p2p/header'), text, confirm: localize('common/yes') })

/** Offers another page for a transfer within the bank, and returns false, since the provider doesn't make those. */
export async function isForProvider(values: Partial<PaymentP2PValues>): Promise<boolean> {
  const state = getState()
  const { source, target } = pickedCards(values, state)
  if (!source || source.isForeignBank) return true
  const sum = { amount: values.amount, amountCurrency: source.currencyIsoCode }

  if (areOwn(target)) {
    const address = addressOf('/paymentMyself', { from: source.id, to: target?.id, ...sum })
    if (await ask('payments/friend/myselfRedirect')) navigation.move(address)
    return false
  }

  const { p2pTransferBinCards = '', p2pTransferAlert } = selectProvider(state)
  const { toNumber = '' } = sensitiveDataOf(values, state)
  const bins = p2pTransferBinCards.split(',').map(bin => bin.trim())
  if (toNumber.length < 6 || !bins.includes(toNumber.slice(0, 6))) return true
  if (await ask(p2pTransferAlert || 'payments/friend/foreignRedirect')) {
    paymentP2PActions.setReceiver.secretly(toNumber)
    navigation.move(addressOf('/paymentForeign', { from: source.id, ...sum }))
  }
  return false
}
