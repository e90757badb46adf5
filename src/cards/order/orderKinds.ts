/*
 * Gives the request paths, document type, text keys and form code for one kind of card order.
 * `orderKind` picks a fixed set by card kind, or builds one around the main card's id, and adds
 * the flags by which selectors and form filling tell the cases apart.
 */
import { path } from '@/core/api/path'
import { DocType } from '@/documents/documentTypes'

export type CardKindId = 'DEBET' | 'VIRTUAL' | 'CREDIT'

const mainCard = {
  base: 'v1/cards',
  termsUrl: 'v1/cards/cardTerms?openBase=true',
  kindsUrl: 'v1/cards/cardKinds',
  docType: DocType.cardRequestType,
  title: 'cards/cardRequestHeader',
  startTitle: 'cards/debetCardRequest',
  heading: 'cards/cardRequest',
} as const

/**
 * The form code selects the stored form, so the three kinds keep separate values. Credit overrides
 * must follow the spread to take effect.
 */
const kinds = {
  DEBET: { ...mainCard, formCode: 'newRequest' },
  VIRTUAL: { ...mainCard, formCode: 'newRequestVirtualCard' },
  CREDIT: {
    ...mainCard,
    formCode: 'newRequestCreditCard',
    base: 'v1/cards/creditCard',
    termsUrl: 'v1/cards/cardTerms?openCredit=true',
    docType: DocType.creditCardRequestType,
    title: 'cards/cardRequestHeaderCredit',
    startTitle: 'cards/creditCardRequest',
  },
} as const

/**
 * The main card's id serves as form code, so orders for different main cards don't share values.
 */
const additionalCard = (parentCardId: string) =>
  ({
    formCode: parentCardId,
    base: path`v1/cards/${parentCardId}/additionalCard`,
    termsUrl: path`v1/cards/${parentCardId}/addCardServiceTerms`,
    kindsUrl: path`v1/cards/${parentCardId}/cardKinds`,
    docType: DocType.cardAdditionRequestType,
    title: 'cards/cardRequestHeaderAdditional',
    startTitle: 'cards/cardRequestHeaderAdditional',
    heading: 'cards/cardRequestAdditional',
  }) as const

/**
 * The settings of one kind of order. The order is sent to `base`; the paths of its start, fee and offer begin with it.
 */
export const orderKind = (cardKindId: CardKindId, parentCardId?: string) => ({
  ...(parentCardId ? additionalCard(parentCardId) : kinds[cardKindId]),
  cardKindId,
  parentCardId,
  isCredit: cardKindId === 'CREDIT',
})

export type OrderKind = ReturnType<typeof orderKind>
