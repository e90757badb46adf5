/** The bank's answer when it won't do what it is asked for. */
export const refusal = (message: string) => ({ result: false, messages: [message] })
