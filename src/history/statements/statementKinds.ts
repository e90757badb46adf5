/*
 * Defines which products can have a statement and finds them in the store. The keys of one table
 * give the type, the check of a text that may name a kind and, through the matching data list, the
 * lookup of a product. A new kind needs both its texts and its list, or indexing `listIds` by kind
 * no longer compiles.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import type { TextKey } from '@/i18n/dictionary'
import type { ProductRecord } from '@/products/productRecords'

type KindTexts = Readonly<Record<'number' | 'type' | 'currency' | 'backToList', TextKey>>

/** The products that have statements, by their names in addresses and in the server's paths. */
export const statementKinds = {
  cards: {
    number: 'transactions/cardNumber',
    type: 'transactions/cardType',
    currency: 'transactions/cardCurrency',
    backToList: 'cards/backToList',
  },
  accounts: {
    number: 'transactions/accountNumber',
    type: 'transactions/accountType',
    currency: 'transactions/accountCurrency',
    backToList: 'accounts/backToList',
  },
  deposits: {
    number: 'transactions/depositNumber',
    type: 'transactions/depositType',
    currency: 'transactions/depositCurrency',
    backToList: 'deposits/backToList',
  },
} as const satisfies Readonly<Record<string, KindTexts>>

export type StatementKind = keyof typeof statementKinds

/**
 * Tests own keys, so that inherited names such as `toString` don't pass as kinds.
 */
export const isStatementKind = (text: string | undefined): text is StatementKind =>
  text !== undefined && Object.hasOwn(statementKinds, text)

/** The product that a statement is about. */
export interface StatementOwner {
  readonly kind: StatementKind
  readonly id: string
}

export const listIds = { cards: dataIds.CARDS, accounts: dataIds.ACCOUNTS, deposits: dataIds.DEPOSITS } as const

export const productsOfKind = (state: RootState, kind: StatementKind): readonly ProductRecord[] =>
  selectData(listIds[kind])(state)

/**
 * Undefined if the list of this kind lacks the id, even if another kind's list has it.
 */
export const findProduct = (state: RootState, { kind, id }: StatementOwner): ProductRecord | undefined =>
  productsOfKind(state, kind).find(product => product.id === id)
