import * as v from 'valibot'
import { optionalText } from '../../body'
import type { Session } from '../../customer'
import type { Routes } from '../../subject'

/** Each of these can be taken once. */
const stepPaths = [
  '/v1/auth/captcha',
  '/v1/auth/login',
  '/v1/confirm/validate',
  '/v1/identification/*',
  '/v1/users',
  '/v1/users/notclient',
  '/v1/users/notclient-remote-identification',
  '/v1/users/password',
  '/v1/users/register/createSign',
]

interface Step {
  readonly customerId: string | undefined
  readonly request: string
  readonly answer: object
}

const stepAnswer = v.looseObject({
  result: v.optional(v.boolean()),
  /** Of a picture code. */
  resultCode: v.optional(v.string(), 'passed'),
  confirm: v.optional(v.looseObject({ confirmToken: optionalText })),
})

/** Whether the step is over. A wrong code, for instance, may be sent once more, and counts again. */
function isTaken({ result, resultCode, confirm }: v.InferOutput<typeof stepAnswer>, request: string): boolean {
  const next = confirm?.confirmToken
  return result === false ? next !== undefined && !request.includes(next) : resultCode === 'passed'
}

/**
 * Who has lost the answer to a step sends it once more, and gets the same answer. Only the latest step of a session is
 * remembered.
 */
export function repeatedSteps(routes: Routes) {
  const latest = new WeakMap<Session, Step>()
  for (const path of stepPaths)
    routes.post(path, async (context, next) => {
      const session = context.get('session')
      const { customerId } = session
      const request = `${context.req.path} ${await context.req.text()}`
      const known = latest.get(session)
      if (known?.request === request && known.customerId === customerId) return context.json(known.answer)
      await next()
      if (context.res.status !== 200) return
      const answer: object = await context.res.clone().json()
      const read = v.safeParse(stepAnswer, answer)
      if (!read.success) return
      if (isTaken(read.output, request)) latest.set(session, { customerId, request, answer })
      // Who begins again after wrong codes needs a new one.
      else if (read.output.result === false) latest.delete(session)
    })
}
