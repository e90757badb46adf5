import { createActionReducer } from '@/core/store/createReducer'

/** What the bank keeps of the customer's own settings, by the keys of the screens they belong to. */
export interface Personalization {
  readonly personalization: Readonly<Record<string, unknown>>
}

declare module '@/core/store/state' {
  interface RootState {
    readonly personalization: Personalization
  }
}

export const personalizationActionTypes = {
  GET_ITEM_REQUEST: 'Personalization.GET_ITEM_REQUEST',
  GET_ITEM_SUCCESS: 'Personalization.GET_ITEM_SUCCESS',
  GET_ITEM_FAILURE: 'Personalization.GET_ITEM_FAILURE',
  SET_ITEM_REQUEST: 'Personalization.SET_ITEM_REQUEST',
  SET_ITEM_SUCCESS: 'Personalization.SET_ITEM_SUCCESS',
  SET_ITEM_FAILURE: 'Personalization.SET_ITEM_FAILURE',
} as const

const initial: Personalization = { personalization: {} }

interface Item {
  readonly key: string
  readonly data: unknown
}

const withItem = ({ personalization }: Personalization, { key, data }: Item): Personalization => ({
  personalization: { ...personalization, [key]: data },
})

export const personalizationReducer = createActionReducer(initial, {
  [personalizationActionTypes.GET_ITEM_SUCCESS]: withItem,
  [personalizationActionTypes.SET_ITEM_SUCCESS]: withItem,
})
