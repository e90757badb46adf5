import type { RootState } from './state'

/** The payload stands in `data`, that of a failure in `error`; some actions carry further fields. */
export interface Action {
  readonly type: string
  readonly data?: unknown
  readonly error?: unknown
  readonly [field: string]: unknown
}

export type GetState = () => RootState

export interface Dispatch {
  <Response>(request: ApiRequestDescriptor<Response>): Promise<Response | undefined>
  <Result>(deferred: DeferredAction<Result>): Result
  <Plain extends Action>(action: Plain): Plain
}

/** Work that needs the state or several dispatches; `dispatch` returns its result. */
export type DeferredAction<Result = void> = (dispatch: Dispatch, getState: GetState) => Result

export type RequestMethod = 'get' | 'post' | 'put' | 'delete'

/** Asks the store for one server call with its three stage actions <prefix>REQUEST, SUCCESS and FAILURE. */
export interface ApiRequestDescriptor<Response = unknown> {
  readonly ryxApiUrl?: string
  /** The same path, for requests that name their `stages` themselves. */
  readonly url?: string
  readonly stages?: readonly [request: string, success: string, failure: string]
  readonly stagesConstants?: Readonly<Record<string, string>>
  readonly stagePrefix?: string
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
   * Names the record that the answer fills, such as a card's id. Only the latest call of a request type
   * delivers its answer; with a name that holds for each record of its own.
   */
  readonly record?: string
}

export interface RequestOptions {
  readonly data?: object
  readonly cache?: boolean
  /** False keeps the cached answer across starts. */
  readonly sessionOnly?: boolean
  readonly timeout?: number
}
