/*
 * Replaces an existing card with a new number, in plastic or digital form. The customer's reason
 * decides much of it: whether it suits the card, whether the holder's name may change and whether
 * a virtual card becomes plastic. `request` settles these questions first and then describes the
 * document, while the card itself changes only in `execute`.
 */
import * as v from 'valibot'
import { DocType } from '@/documents/documentTypes'
import { getCardTerms } from '@/products/helpers/cardTerms'
import type { Bank } from '../../bank'
import { optionalText } from '../../body'
import { deliveryOrder } from '../../productPages/delivery'
import { accountBehind } from '../../products/bankDetails'
import { refuse } from '../../refusal'
import type { Routes } from '../../subject'
import { needReason } from '../reasons'
import { needCard, serveCardRequest } from '../serveCardRequest'
import { cardTerms } from './cardTerms'
import { delivered } from './delivered'
import { newNumber } from './newNumber'

const reissue = v.object({
  reissueReason: optionalText,
  reissueReasonText: optionalText,
  embossedName: optionalText,
  newHolderName: optionalText,
  newEmbossedName: optionalText,
  receiver: v.picklist([0, '0', '1'], 'Укажите получателя карты'),
  // A reissue without plastic sends an empty record.
  delivery: v.optional(v.partial(deliveryOrder)),
  digital: v.optional(v.boolean()),
})

export function reissueRoutes(routes: Routes, bank: Bank) {
  routes.get('/v1/cards/:id/reissue/init', context => {
    const { actions } = needCard(bank, context.get('customer'), context.req.param('id'))
    // Stops the customer before the form is filled in. The request below names the same right in
    // `needs`.
    return actions?.canReissue ? context.json({ result: true }) : refuse('Эту карту перевыпустить нельзя')
  })

  serveCardRequest(routes, bank, {
    segment: 'reissue',
    method: 'POST',
    body: reissue,
    // Only a missing card is charged for. Every other reason is free.
    fee: ({ reissueReason }) => (reissueReason === 'missing' ? '300.00' : '0.00'),
    offer: { text: '<p>Понимаю, что прежняя карта перестанет работать</p>', needApprove: true },
    request(body, { card, change }) {
      const { reason, requestReason, typed, row } = needReason('RERELEASE', body.reissueReason, body.reissueReasonText)
      // Virtual and plastic cards have different sets of reasons, and each is checked by its own
      // flag.
      if (!(card.isVirtual ? reason.digital : reason.withPlasticCarrier)) refuse('Причина не подходит к этой карте')
      if (body.digital && !card.reissueWithDigital) refuse('Эту карту нельзя перевыпустить без пластика')
      // New names count only if the reason is a change of holder. Otherwise they are dropped, even
      // if the body has them.
      const { newHolderName, newEmbossedName }: Partial<typeof body> = reason.holderName ? body : {}
      // A change of holder needs both names, and the embossed one is the result. Other reasons use
      // the name sent for the card.
      const embossedName =
        (reason.holderName ? newHolderName && newEmbossedName : body.embossedName) || refuse('Укажите имя')
      // A virtual card turns plastic only if the reason says so. A plastic card stays plastic
      // unless the customer asks for a digital one.
      const isPlastic = card.isVirtual ? reason.reissuePlastic === true : !body.digital
      const delivery = { typeId: '', ...body.delivery }

      return {
        docType: DocType.cardReissueType,
        title: 'Перевыпуск карты',
        needs: 'canReissue',
        model: {
          requestReason,
          reissueReasonText: typed,
          embossedName: body.embossedName,
          newHolderName,
          newEmbossedName,
          ...(isPlastic && delivered(delivery, getCardTerms(card, cardTerms), !card.isDebet)),
        },
        rows: [row],
        // The first six digits are kept, so the new number stays with the same payment system. The
        // wallet records are emptied because their tokens were made from the old number. A digital
        // card is active at once, while a plastic one waits for activation.
        execute: () =>
          change({
            ...newNumber(card.number?.slice(0, 6) ?? ''),
            paymentRequisites: { account: accountBehind(card) },
            embossedName,
            cardHolderName: newHolderName ?? card.cardHolderName,
            status: isPlastic ? 'GOT_BY_CARDHOLDER' : 'ACTIVE',
            isVirtual: !isPlastic,
            reissueAlert: false,
            walletInfoSet: [],
          }),
      }
    },
  })
}
