import { getIn } from '../utils/paths'
import type { Action, ApiRequestDescriptor } from './action'
import type { RootState } from './state'
import { appStore, dispatch } from './store'

/** A branch of the tree: "header", "credits.earlyRepayment". */
type SlicePath = keyof RootState | `${keyof RootState}.${string}`

type At<Tree, Path> = Path extends keyof Tree
  ? Tree[Path]
  : Path extends `${infer Key extends keyof Tree & string}.${infer Rest}`
    ? At<Tree[Key], Rest>
    : never
type StateAt<Path extends SlicePath> = At<RootState, Path>

/** One kind of action. Calling it sends the action to the store. */
export interface Command<Data = void> {
  (data: Data): void
  readonly type: string
  /** Sends a password or a code, which is kept out of the logs. */
  readonly secretly: (data: Data) => void
}

type Call<Response> = Omit<ApiRequestDescriptor<Response>, 'ryxApiUrl' | 'stages' | 'actionData'>

/** One kind of server call. Calling it makes the call with its three stages; it gives the answer, or nothing. */
export interface Request<Data = unknown, About = void> {
  <Response = Data>(
    call: Call<Response> & { readonly preparer?: (response: Response) => Data },
    about: About,
  ): Promise<Response | undefined>
  readonly types: Stages<string>
  /** The stages one by one, for what is asked by other means. */
  readonly request: (about: About) => void
  readonly success: (data: Data, about: About) => void
  readonly failure: (error: unknown, about: About) => void
}

type Stages<Type> = readonly [request: Type, success: Type, failure: Type]

/** What the three stages of a server call change in a slice. */
export interface StageHandlers<State, Data, About = void> {
  readonly request?: (state: State, about: About) => State
  readonly success: (state: State, data: Data, about: About) => State
  readonly failure?: (state: State, error: unknown, about: About) => State
}

/** An action that no slice owns. */
export function command<Data = void>(type: string): Command<Data> {
  const send = (data: Data) => void appStore.dispatch({ type, data })
  return Object.assign(send, { type, secretly: (data: Data) => void appStore.dispatch({ type, data, secret: true }) })
}

/** A server call that no slice owns. Its stages are <type>_REQUEST, _SUCCESS and _FAILURE, or the three given ones. */
export function request<Data = unknown, About = void>(type: string | Stages<string>): Request<Data, About> {
  const types = typeof type === 'string' ? ([`${type}_REQUEST`, `${type}_SUCCESS`, `${type}_FAILURE`] as const) : type
  const send = <Response>(call: Call<Response>, about: About) =>
    dispatch<Response>({ ...call, stages: types, actionData: { about } })
  return Object.assign(send, {
    types,
    request: (about: About) => void appStore.dispatch({ type: types[0], about }),
    success: (data: Data, about: About) => void appStore.dispatch({ type: types[1], data, about }),
    failure: (error: unknown, about: About) => void appStore.dispatch({ type: types[2], error, about }),
  })
}

interface Handler {
  readonly path: string
  readonly reduce: (branch: never, action: Action) => unknown
  readonly file: LoadingFile | undefined
}

interface LoadingFile {
  readonly name: string
}

declare global {
  /** The file whose top level runs now. Only the development server tells it. */
  var loadingFile: LoadingFile | undefined
}

/** By action type. A slice joins when its file is loaded, which is before any of its own actions can be sent. */
const handlers = new Map<string, readonly Handler[]>()

/** A file that was saved is loaded again: what it registered before would run beside what it registers now. */
function removeEarlierHandlers(file: LoadingFile) {
  for (const [type, registered] of handlers) {
    const current = registered.filter(handler => handler.file === file || handler.file?.name !== file.name)
    if (current.length < registered.length) handlers.set(type, current)
  }
}

function register(paths: string | readonly string[], type: string, reduce: Handler['reduce']) {
  const file = globalThis.loadingFile
  if (file) removeEarlierHandlers(file)
  const added = [paths].flat().map(path => ({ path, reduce, file }))
  handlers.set(type, [...(handlers.get(type) ?? []), ...added])
}

/** Lets a branch change with an action that is declared elsewhere. */
export function handle<Path extends SlicePath, Data>(
  paths: Path | readonly Path[],
  action: Command<Data>,
  change: NoInfer<(state: StateAt<Path>, data: Data) => StateAt<Path>>,
) {
  register(paths, action.type, (state, { data }) => change(state, data as Data))
}

/** Lets a branch change with the stages of a server call that is declared elsewhere. */
export function handleStages<Path extends SlicePath, Data, About>(
  paths: Path | readonly Path[],
  { types }: Request<Data, About>,
  { request, success, failure }: NoInfer<Partial<StageHandlers<StateAt<Path>, Data, About>>>,
) {
  if (request) register(paths, types[0], (state, { about }) => request(state, about as About))
  if (success) register(paths, types[1], (state, { data, about }) => success(state, data as Data, about as About))
  if (failure) register(paths, types[2], (state, { error, about }) => failure(state, error, about as About))
}

type Handlers<State> = Readonly<
  Record<string, ((state: State, data: never) => State) | StageHandlers<State, never, never>>
>

// biome-ignore-start lint/suspicious/noConfusingVoidType: an argument of this type may be left out
type Argument<Rest extends readonly unknown[]> = Rest extends readonly []
  ? void
  : undefined extends Rest[0]
    ? Rest[0] | void
    : Rest[0]
// biome-ignore-end lint/suspicious/noConfusingVoidType: see above

type CommandsOf<Own> = {
  readonly [Name in keyof Own]: Own[Name] extends (state: never, ...rest: infer Rest) => unknown
    ? Command<Argument<Rest>>
    : Own[Name] extends { readonly success: (state: never, data: infer Data, ...rest: infer Rest) => unknown }
      ? Request<Data, Argument<Rest>>
      : never
}

const inCapitals = (name: string) => name.replace(/[A-Z]/g, '_$&').toUpperCase()

/**
 * Declares what can happen to a branch of the tree, and gives the function that makes it happen for each handler.
 * `setStep` under the prefix "CREDIT_REQUEST." has the type "CREDIT_REQUEST.SET_STEP"; `types` names those that differ.
 * A record of stage handlers declares a server call. The branch starts as its subject's `startingState.ts` says.
 */
export function declareSlice<Path extends SlicePath, Own extends Handlers<StateAt<Path>>>(
  paths: Path | readonly Path[],
  prefix: string,
  ownHandlers: Own,
  types: NoInfer<{ readonly [Name in keyof Own]?: string | Stages<string> }> = {},
): CommandsOf<Own> {
  const commands = Object.entries<Handlers<StateAt<Path>>[string]>(ownHandlers).map(([name, handler]) => {
    const type = types[name] ?? prefix + inCapitals(name)
    if (typeof handler === 'function') {
      const action = command<never>(String(type))
      handle(paths, action, handler)
      return [name, action]
    }
    const call = request<never, never>(type)
    handleStages(paths, call, handler)
    return [name, call]
  })
  return Object.fromEntries(commands)
}

let afterSlices = (tree: RootState, _action: Action) => tree

/** Adds the reducer that changes the whole tree after the slices: it shares values with the customer's other devices. */
export function followSlices(reduce: typeof afterSlices) {
  afterSlices = reduce
}

function withBranch(tree: unknown, [name, ...rest]: readonly string[], branch: unknown): unknown {
  return name === undefined ? branch : { ...Object(tree), [name]: withBranch(Object(tree)[name], rest, branch) }
}

/** Gives an action to the branches that handle it; the tree stays the same object when none of them changes. */
export function reduceSlices(tree: RootState, action: Action): RootState {
  let next = tree
  for (const { path, reduce } of handlers.get(action.type) ?? []) {
    const before = getIn(next, path)
    const after = reduce(before as never, action)
    if (after !== before) next = withBranch(next, path.split('.'), after) as RootState
  }
  return afterSlices(next, action)
}
