import type { OmniAction } from '../omni/omniActions'
import type { RootState } from './state'

export interface Action {
  readonly type: string
  readonly data?: unknown
  /** The error of a failed request. */
  readonly error?: unknown
  /** What a request is about, such as a product's id: all three of its stages carry it. */
  readonly about?: unknown
  /** True if the action carries a password or a code. It is then not logged. */
  readonly secret?: boolean
}

export type GetState = () => RootState

type PrefixOf<Name> = Name extends `${infer Prefix}REQUEST` ? Prefix : never

/** A request that names its stages by the keys of a table, not by a declared `request`. */
interface TabledRequest<Response, Table> extends ApiRequestDescriptor<Response> {
  readonly stagesConstants: Table
  readonly stagePrefix?: NoInfer<PrefixOf<keyof Table>>
}

/** The actions of slices are not sent by hand: `declareSlice` gives a function for each. */
export interface Dispatch {
  <Response, Table extends Readonly<Record<string, string>>>(
    request: TabledRequest<Response, Table>,
  ): Promise<Response | undefined>
  <Response>(request: ApiRequestDescriptor<Response>): Promise<Response | undefined>
  <Result>(deferred: DeferredAction<Result>): Result
  (action: OmniAction): void
}

/** Work that needs the state or several dispatches; `dispatch` returns its result. */
export type DeferredAction<Result = void> = (dispatch: Dispatch, getState: GetState) => Result

export type RequestMethod = 'get' | 'post' | 'put' | 'delete'

/** Asks the store for one server call with its three stage actions <prefix>REQUEST, SUCCESS and FAILURE. */
export interface ApiRequestDescriptor<Response = unknown> {
  readonly ryxApiUrl?: string
  /** The path, for requests that name their `stages` themselves. */
  readonly url?: string
  readonly stages?: readonly [request: string, success: string, failure: string]
  /** Copied into all three stage actions. */
  readonly actionData?: Readonly<Record<string, unknown>>
  /** False reuses the last call with the same method, path and data. */
  readonly shouldCall?: (state: RootState) => boolean
  readonly method?: string
  readonly data?: object
  readonly params?: RequestOptions
  readonly cache?: boolean
  readonly showLoader?: boolean
  readonly preparer?: (response: Response) => unknown
  /** A canned response in place of the server's. */
  readonly stub?: unknown
  /**
   * Names the record that the answer fills, such as a card's id. Only the answer to the latest call of a request type
   * is delivered; with a name, the latest one for each record.
   */
  readonly record?: string
}

export interface RequestOptions {
  readonly data?: object
  readonly cache?: boolean
  /** False keeps the cached answer across starts. */
  readonly sessionOnly?: boolean
  readonly timeout?: number
  /** Aborted, the request ends without an answer. */
  readonly signal?: AbortSignal
  /** The request outlives the page. */
  readonly keepalive?: boolean
}

export type Reducer<State> = (state: State | undefined, action: Action) => State
