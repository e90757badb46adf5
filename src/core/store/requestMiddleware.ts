/*
 * Turns a request descriptor into a server call and reports its progress as stage actions; other
 * input passes on untouched. A descriptor is checked, perhaps answered from an earlier call, then
 * numbered, announced and sent. When the answer comes, its number and customer decide whether a
 * last stage is dispatched, while the caller's promise settles either way.
 */
import type { Middleware } from 'redux'
import { ports } from '../ports'
import type { Action, ApiRequestDescriptor, RequestMethod, RequestOptions } from './action'
import { onReset, sameCustomer } from './reset'
import type { RootState } from './state'

export type Transport = Readonly<Record<RequestMethod, (path: string, options: RequestOptions) => Promise<unknown>>>

interface Request extends ApiRequestDescriptor {
  readonly stagesConstants?: Readonly<Record<string, string>>
  readonly stagePrefix?: string
}

const isRequest = (input: unknown): input is Request =>
  typeof input === 'object' && input !== null && ('ryxApiUrl' in input || 'url' in input || 'stages' in input)

const isStages = (value: unknown): value is readonly [string, string, string] =>
  Array.isArray(value) && value.length === 3 && value.every(stage => typeof stage === 'string')

const isMethod = (method: string, transport: Transport): method is RequestMethod => Object.hasOwn(transport, method)

/**
 * A string stub is parsed as JSON, a function is called like the server, and anything else is the
 * answer itself. As `answer` is async, a throw becomes a rejection and ends in the failure stage.
 */
function stubbed(stub: unknown): Transport {
  const answer = async (path: string, options: RequestOptions) => {
    if (typeof stub === 'string') return JSON.parse(stub)
    return typeof stub === 'function' ? stub(path, options) : stub
  }
  return { get: answer, post: answer, put: answer, delete: answer }
}

/** Turns request descriptors into one server call each, with its three stage actions. */
export function createRequestMiddleware(server: Transport): Middleware<object, RootState> {
  // The number of the latest request of each kind. A higher number makes earlier ones stale.
  const tickets = new Map<string, number>()
  const lastCalls = new Map<string, { result: Promise<unknown>; isSameCustomer: () => boolean }>()

  onReset(() => lastCalls.clear())

  return ({ dispatch, getState }) =>
    next =>
    input => {
      if (!isRequest(input)) return next(input)
      const path = input.ryxApiUrl ?? input.url
      const stages = input.stages ?? (input.ryxApiUrl === undefined ? undefined : ['REQUEST', 'SUCCESS', 'FAILURE'])
      if (!isStages(stages)) {
        throw new Error('Array of three String values must be provided')
      }
      if (typeof path !== 'string') throw new Error('URL must be a String.')

      const method = (input.method ?? 'GET').toLowerCase()
      const data = input.data ?? {}
      // The key for reuse, such as `post search {"text":"кафе"}`. `params` are not part of it.
      const call = `${method} ${path} ${JSON.stringify(data)}`
      const earlier = lastCalls.get(call)
      // Returns the earlier promise, perhaps still pending, and sends no stages.
      if (earlier?.isSameCustomer() && input.shouldCall?.(getState()) === false) return earlier.result

      const actionType = (stage: string) => {
        const name = (input.stagePrefix ?? '') + stage
        // With the prefix `ASK_`, `REQUEST` is looked up as `ASK_REQUEST`; a name that the table
        // lacks is used as it is.
        return input.stagesConstants?.[name] ?? name
      }
      const request = actionType(stages[0])
      const kind = input.record === undefined ? request : `${request} ${input.record}`
      const ticket = (tickets.get(kind) ?? 0) + 1
      tickets.set(kind, ticket)
      const isSameCustomer = sameCustomer()
      const delivers = () => tickets.get(kind) === ticket && isSameCustomer()
      // `type` comes last so that `actionData` can't replace it.
      const stage = (type: string, outcome: Partial<Action> = {}) => dispatch({ ...input.actionData, ...outcome, type })

      stage(request)
      const transport = input.stub === undefined ? server : stubbed(input.stub)
      if (!isMethod(method, transport)) throw new Error(`Unknown method ${method} in API.`)
      const hideLoader = input.showLoader ? ports.showPageLoader() : undefined

      const run = async () => {
        try {
          const response = await transport[method](path, { ...input.params, cache: input.cache, data })
          hideLoader?.()
          if (delivers()) {
            // The server answers with an empty list when it gave up waiting for the bank's systems.
            if (Array.isArray(response) && response.length === 0)
              stage(actionType(stages[2]), { error: { type: 'timeout' } })
            else stage(actionType(stages[1]), { data: input.preparer ? input.preparer(response) : response })
          }
          // The caller gets the raw response, not what `preparer` made of it.
          return response
        } catch (error) {
          hideLoader?.()
          // A throw from `preparer` lands here too, so callers get undefined instead of a
          // rejection.
          if (delivers()) stage(actionType(stages[2]), { error })
          return undefined
        }
      }
      const result = run()
      lastCalls.set(call, { result, isSameCustomer })
      return result
    }
}
