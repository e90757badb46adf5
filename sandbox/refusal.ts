/** The bank's answer to a request that it refuses. */
export const refusal = (message: string) => ({ result: false, messages: [message] })

export class Refused extends Error {}

/** Answers the request with a refusal. It may be called at any depth. */
export function refuse(message: string): never {
  throw new Refused(message)
}
