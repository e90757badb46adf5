/** The bank's answer when it won't do what it is asked for. */
export const refusal = (message: string) => ({ result: false, messages: [message] })

export class Refused extends Error {}

/** Ends the request, from however deep, with that answer. */
export function refuse(message: string): never {
  throw new Refused(message)
}
