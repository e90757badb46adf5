import type { RootState } from '../store/state'

/*
 * The life of a draft on one device. `omniReducer` keeps it, `drafts` and `claims` of its state hold it.
 *
 *              touch               a change                 claim
 *   nothing ──────────▶ touched ────────────▶ held ───────────────────▶ signing
 *                                             │  ▲                        │
 *                                       leave │  │ touch, a change        ├─ release: back to where it was
 *                                             ▼  │         claim          ├─ detach:  its form stays as it is here,
 *   begun on another device ────────────▶ following ─────────────────────▶│           and is no draft any more
 *                                             │  ▲                        └─ empty:   its form starts anew
 *                                    layAside │  │ bringBack
 *                                             ▼  │
 *                                            aside
 *
 * touched    The customer has put a hand on the open form (`LiveForm`): only what changes from then on can be a draft.
 * held       They have changed it on the open form. Nothing from elsewhere replaces it until the form closes.
 * following  Its form is closed, or untouched: what another device enters replaces it.
 * aside      The form shows something that was brought, such as a bill. The draft goes on following behind it.
 * signing    The bank may be signing it (`sendDocument`), so no other device offers it. It is released when nothing was
 *            sent or a code is awaited, detached when it was signed or refused, emptied when nobody knows.
 *
 * A draft that another device is signing is emptied here, whatever its state, and comes back if that one releases it.
 */

/** Groups of shared values; each name is a group, the divider and an id. */
export const omniGroups = { COMMON: 'O.COMMON', ROUTER: 'O.ROUTER' } as const
export const ID_DIVIDER = ':::'

export const omniActionTypes = {
  STATUS: { ENABLE: 'OMNI_STATUS.ENABLE', DISABLE: 'OMNI_STATUS.DISABLE' },
  DATA: { COMMON: 'O.COMMON' },
  EVENT: {
    CLICK: 'OMNI_EVENT.CLICK',
    KEY_PRESS: 'OMNI_EVENT.KEY_PRESS',
    FIELD_BLUR: 'OMNI_EVENT.FIELD_BLUR',
    /** Never sent: where it is configured, every action counts. */
    STORE_CHANGE: 'OMNI_EVENT.STORE_CHANGE',
  },
  DRAFT: {
    TOUCH: 'OMNI_DRAFT.TOUCH',
    LEAVE: 'OMNI_DRAFT.LEAVE',
    LAY_ASIDE: 'OMNI_DRAFT.LAY_ASIDE',
    BRING_BACK: 'OMNI_DRAFT.BRING_BACK',
    DETACH: 'OMNI_DRAFT.DETACH',
    TAKE_SHELF: 'OMNI_DRAFT.TAKE_SHELF',
    CLAIM: 'OMNI_DRAFT.CLAIM',
    RELEASE: 'OMNI_DRAFT.RELEASE',
    EMPTY: 'OMNI_DRAFT.EMPTY',
  },
  CHANGE_PARAMS: 'OMNI.CHANGE_PARAMS',
  SENT: 'OMNI.SENT',
  RESUMED: 'OMNI.RESUMED',
  REMOVED: 'OMNI.REMOVED',
  HURRY: 'OMNI.HURRY',
} as const

export type SharedValues = Readonly<Record<string, unknown>>

export interface PathEntry {
  /** From the root of the state tree. With ".*" at its end one record holds the values of many products. */
  readonly path: string
  /** Names the value in place of the path. */
  readonly id?: string | undefined
  /** Only what the customer has entered is shared, and the newest draft replaces the older one whole. */
  readonly isDraft?: boolean | undefined
  /** Other branches that belong to the draft, such as its files, with their values while there is none. */
  readonly parts?: SharedValues | undefined
  /** Makes what is shared of what is in the tree. */
  readonly filter?: ((value: unknown) => unknown) | undefined
  /** Makes what is sent of what is shared. */
  readonly sendFilter?: ((value: unknown, state: RootState) => unknown) | undefined
  /** Puts back what `sendFilter` has left out. */
  readonly restore?: ((value: unknown, state: RootState) => unknown) | undefined
}

/** One draft: the path of its form, and the product that it is about where the form has drafts for several. */
export interface DraftPlace {
  readonly path: string
  readonly section?: string | undefined
}

interface Params {
  readonly timeout?: number | undefined
  readonly events?: readonly string[] | undefined
  readonly useServerSentEvents?: boolean | undefined
}

/** A draft from which a document is made. */
export interface SentDraft extends DraftPlace {
  readonly id: string
}

/** What was changed in a session that has ended, and what the bank had then. */
interface Unsent {
  readonly unsent: SharedValues
  readonly knownToBank: Readonly<Record<string, string>>
}

const { STATUS, DATA, EVENT, DRAFT, CHANGE_PARAMS, SENT, RESUMED, REMOVED, HURRY } = omniActionTypes

export const omniActions = {
  enable: () => ({ type: STATUS.ENABLE }) as const,
  disable: () => ({ type: STATUS.DISABLE }) as const,
  receive: (data: SharedValues) => ({ type: DATA.COMMON, data }) as const,
  click: () => ({ type: EVENT.CLICK }) as const,
  keyPress: () => ({ type: EVENT.KEY_PRESS }) as const,
  fieldBlur: () => ({ type: EVENT.FIELD_BLUR }) as const,

  /** The customer has put a hand on the open form. Their next change begins a draft under this id, or goes on with one. */
  touch: (place: DraftPlace, id: string) => ({ type: DRAFT.TOUCH, ...place, id }) as const,
  /** The form has closed: from now on the draft follows the other devices. */
  leave: (place: DraftPlace) => ({ type: DRAFT.LEAVE, ...place }) as const,
  /**
   * The form opens for something else than the customer's own draft, which waits until `bringBack`. If it opens for
   * a `newDraft`, that replaces the other one as soon as the customer changes it.
   */
  layAside: (path: string, newDraft = false) => ({ type: DRAFT.LAY_ASIDE, path, newDraft }) as const,
  bringBack: (path: string) => ({ type: DRAFT.BRING_BACK, path }) as const,
  /** What the form holds is no draft any more. It stays on this device; what is entered from now on is a new draft. */
  detach: (draft: SentDraft) => ({ type: DRAFT.DETACH, ...draft }) as const,
  /** This client writes its claims on the shelf that it has chosen. */
  takeShelf: () => ({ type: DRAFT.TAKE_SHELF }) as const,
  /** The bank may be signing the draft, so that no other device may offer it. */
  claim: (id: string) => ({ type: DRAFT.CLAIM, id }) as const,
  /** The bank has not signed it: the customer goes on with it, on any device. */
  release: (id: string) => ({ type: DRAFT.RELEASE, id }) as const,
  /**
   * Nobody knows whether the bank has signed what the form holds. It starts anew, whether that is a draft, with an `id`, or
   * not: nothing may offer it again.
   */
  empty: (sent: DraftPlace & Partial<SentDraft>) => ({ type: DRAFT.EMPTY, ...sent }) as const,

  changeParams: (params: Params) => ({ type: CHANGE_PARAMS, ...params }) as const,
  /** The bank has these changes; `texts` are those of them that it didn't know. */
  sent: (marks: SharedValues, texts: Readonly<Record<string, string>>) => ({ type: SENT, marks, texts }) as const,
  resumed: (changes: Unsent) => ({ type: RESUMED, ...changes }) as const,
  /** The server doesn't keep these values any more. */
  removed: (names: readonly string[]) => ({ type: REMOVED, names }) as const,
  /** The next send does not wait for the time at which the bank wants it. */
  hurry: () => ({ type: HURRY }) as const,
} as const

export type OmniAction = ReturnType<(typeof omniActions)[keyof typeof omniActions]>
