import type { RootState } from '../store/state'

/** Groups of shared values; each name is a group, the divider and an id. */
export const omniGroups = { COMMON: 'O.COMMON', ROUTER: 'O.ROUTER' } as const
export type OmniGroup = (typeof omniGroups)[keyof typeof omniGroups]
export const ID_DIVIDER = ':::'

export const omniActionTypes = {
  STATUS: { ENABLE: 'OMNI_STATUS.ENABLE', DISABLE: 'OMNI_STATUS.DISABLE' },
  SYNC: { ENABLE: 'OMNI_SYNC.ENABLE', DISABLE: 'OMNI_SYNC.DISABLE' },
  DATA: { COMMON: 'O.COMMON' },
  EVENT: {
    CLICK: 'OMNI_EVENT.CLICK',
    KEY_PRESS: 'OMNI_EVENT.KEY_PRESS',
    FIELD_BLUR: 'OMNI_EVENT.FIELD_BLUR',
    /** Never sent: where it is configured, every action counts. */
    STORE_CHANGE: 'OMNI_EVENT.STORE_CHANGE',
  },
  CHANGE_PARAMS: 'OMNI.CHANGE_PARAMS',
  CHANGE_CONFIG: 'OMNI.CHANGE_CONFIG',
  SENT: 'OMNI.SENT',
  RESUMED: 'OMNI.RESUMED',
  DROPPED: 'OMNI.DROPPED',
  REMOVED: 'OMNI.REMOVED',
  HURRY: 'OMNI.HURRY',
} as const

export interface PathEntry {
  /** From the root of the state tree. With ".*" at its end a received record is laid over the present one. */
  readonly path: string
  /** Names the value in place of the path. */
  readonly id?: string | undefined
  /** Makes what is shared of what stands in the tree. */
  readonly filter?: ((value: unknown) => unknown) | undefined
  /** Makes what is sent of what is shared. */
  readonly sendFilter?: ((value: unknown, state: RootState) => unknown) | undefined
  /** Puts back what `sendFilter` has left out. */
  readonly restore?: ((value: unknown, state: RootState) => unknown) | undefined
}

export type SharedValues = Readonly<Record<string, unknown>>

interface Params {
  readonly timeout?: number | undefined
  readonly events?: readonly string[] | undefined
  readonly useServerSentEvents?: boolean | undefined
}

/** What was changed in a session that has ended, and what the server had then. */
interface Unsent {
  readonly state: SharedValues
  readonly data: Readonly<Record<string, string>>
}

interface ReceiveOptions {
  /** The server's value counts even where the customer has just changed his own. */
  readonly flushState?: boolean | undefined
  /** Also for paths that are not shared at present. */
  readonly force?: boolean | undefined
}

const { STATUS, SYNC, DATA, EVENT, CHANGE_PARAMS, CHANGE_CONFIG, SENT, RESUMED, DROPPED, REMOVED, HURRY } =
  omniActionTypes

export const omniActions = {
  enable: () => ({ type: STATUS.ENABLE }) as const,
  disable: () => ({ type: STATUS.DISABLE }) as const,
  share: (paths: readonly string[]) => ({ type: SYNC.ENABLE, paths }) as const,
  keep: (paths: readonly string[]) => ({ type: SYNC.DISABLE, paths }) as const,
  receive: (data: SharedValues, options: ReceiveOptions = {}) => ({ type: DATA.COMMON, data, ...options }) as const,
  click: () => ({ type: EVENT.CLICK }) as const,
  keyPress: () => ({ type: EVENT.KEY_PRESS }) as const,
  fieldBlur: () => ({ type: EVENT.FIELD_BLUR }) as const,
  changeParams: (params: Params) => ({ type: CHANGE_PARAMS, ...params }) as const,
  changeConfig: (path: string, changes: Omit<PathEntry, 'path'>) => ({ type: CHANGE_CONFIG, path, changes }) as const,
  /** The server has these changes; `texts` are those of them that it didn't know. */
  sent: (marks: SharedValues, texts: Readonly<Record<string, string>>) => ({ type: SENT, marks, texts }) as const,
  resumed: (changes: Unsent) => ({ type: RESUMED, ...changes }) as const,
  /** These changes are not to be sent. */
  dropped: (names: readonly string[]) => ({ type: DROPPED, names }) as const,
  /** The server doesn't keep these values any more. */
  removed: (names: readonly string[]) => ({ type: REMOVED, names }) as const,
  /** What has changed can't wait for the time at which the bank wants it. */
  hurry: () => ({ type: HURRY }) as const,
} as const

export type OmniAction = ReturnType<(typeof omniActions)[keyof typeof omniActions]>
