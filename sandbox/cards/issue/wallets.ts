/*
 * Adds a card to a phone wallet and answers with the payload that the wallet expects. The body's
 * shape depends on the wallet, and so do the right to check and the form of the payload.
 */
import * as v from 'valibot'
import type { Bank } from '../../bank'
import { filledText, readBody } from '../../body'
import { changeProduct } from '../../products/productChanges'
import { refuse } from '../../refusal'
import type { Routes } from '../../subject'
import { needCard } from '../serveCardRequest'

const ofCard = { cardId: v.string(), provider: v.number() }
const given = filledText('Кошелек не назвал себя')

const addition = v.variant('wallet', [
  v.object({
    ...ofCard,
    wallet: v.picklist(['SAMSUNG_PAY', 'GOOGLE_PAY']),
    clientDeviceID: given,
    clientWalletAccountID: given,
  }),
  v.object({
    ...ofCard,
    wallet: v.literal('APPLE_PAY'),
    apple: v.object({ nonce: given, nonceSignature: given, certificates: v.tuple([given, given]) }),
  }),
])

/**
 * Must have an entry for each wallet accepted above, since the route looks the right up by the
 * wallet's name.
 */
const permissions = {
  SAMSUNG_PAY: 'canAddToSamsungPay',
  GOOGLE_PAY: 'canAddToGooglePay',
  APPLE_PAY: 'canAddToApplePay',
} as const

export function walletRoutes(routes: Routes, bank: Bank) {
  routes.post('/v1/wallets/addCard', async context => {
    const customer = context.get('customer')
    const { cardId, wallet, provider } = await readBody(context, addition)
    const { number = '', actions, walletInfoSet = [] } = needCard(bank, customer, cardId)
    // `provider` has to be the beginning of the card number, so 4 fits a card starting with 4 and
    // 5 does not.
    if (!actions?.[permissions[wallet]] || !number.startsWith(String(provider))) refuse('Эту карту добавить нельзя')

    // The phone's stand-ins read the last four digits from it.
    const token = `sandbox-${number.slice(-4)}`
    // Only Google Pay's token is recorded on the card. Adding the same card twice leaves one
    // record.
    if (wallet === 'GOOGLE_PAY' && !walletInfoSet.some(({ tokenReferenceId }) => tokenReferenceId === token)) {
      changeProduct(bank, customer, 'cards', cardId, { walletInfoSet: [...walletInfoSet, { tokenReferenceId: token }] })
    }
    const forAndroid = number.startsWith('4') ? { token } : { cardInfo: token }
    const payload = wallet === 'APPLE_PAY' ? { encryptedPassData: token, activationData: 'c2FuZGJveA==' } : forAndroid
    // The payload is a JSON string inside the JSON answer, so the client parses it separately.
    return context.json({ result: true, payload: JSON.stringify(payload) })
  })
}
