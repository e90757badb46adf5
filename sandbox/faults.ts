import type { MiddlewareHandler } from 'hono'

export interface Fault {
  /** Which requests it meets: a part of the path. */
  readonly path: string
  /** Milliseconds before the answer. */
  readonly delay?: number
  /** Answers with this status instead. */
  readonly status?: number
  readonly body?: string
  /** Never answers. */
  readonly lost?: boolean
  /** The bank does what it is asked first: only its answer meets the fault. */
  readonly afterwards?: boolean
  /** How many requests it meets; all of them when absent. */
  times?: number
}

/** What goes wrong on purpose, for tests and for trying things out. */
export class Faults {
  private list: Fault[] = []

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
    if (fault.afterwards) await next()
    if (fault.lost) return new Promise(() => {})
    if (fault.delay) await new Promise(resolve => setTimeout(resolve, fault.delay))
    if (fault.status) context.res = new Response(fault.body ?? '{"result":false}', { status: fault.status })
    else if (!fault.afterwards) await next()
  }
}
