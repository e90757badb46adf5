import type { MiddlewareHandler } from 'hono'

export interface Fault {
  /** The fault applies to requests with this text in their path. */
  readonly path: string
  /** Milliseconds before the answer. */
  readonly delay?: number
  /** Answers with this status instead. */
  readonly status?: number
  readonly body?: string
  /** Never answers. */
  readonly lost?: boolean
  /** The request is carried out first, and only its answer is changed. */
  readonly afterwards?: boolean
  /** Every second request isn't carried out, and gets the answer of the one before. */
  readonly twice?: boolean
  /** How many requests the fault applies to; all of them when absent. */
  times?: number
}

/**
 * What goes wrong on purpose, for tests and for trying things out. It also works for the client's own files: a 404 for
 * "assets/" is a release that has replaced them.
 */
export class Faults {
  private list: Fault[] = []
  private readonly given = new WeakMap<Fault, Response>()

  add(fault: Fault) {
    this.list.push({ ...fault })
  }

  clear() {
    this.list = []
  }

  readonly middleware: MiddlewareHandler = async (context, next) => {
    const fault = this.list.find(({ path, times }) => context.req.path.includes(path) && times !== 0)
    if (!fault) return next()
    if (fault.times !== undefined) fault.times -= 1
    if (fault.twice) {
      const given = this.given.get(fault)
      this.given.delete(fault)
      if (given) return given
      await next()
      this.given.set(fault, context.res.clone())
      return
    }
    if (fault.afterwards) await next()
    if (fault.lost) return new Promise(() => {})
    if (fault.delay) await new Promise(resolve => setTimeout(resolve, fault.delay))
    if (fault.status) context.res = new Response(fault.body ?? '{"result":false}', { status: fault.status })
    else if (!fault.afterwards) await next()
  }
}
