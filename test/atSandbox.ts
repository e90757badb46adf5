import { openSession } from '@sandbox/bank'
import type { Sandbox } from '@sandbox/createSandbox'
import { vi } from 'vitest'

/** What tests read of the sandbox's answers. */
interface Answer extends Readonly<Record<string, unknown>> {
  readonly result?: boolean
  readonly messages?: readonly string[]
  readonly confirm?: { readonly confirmToken: string }
  readonly docId?: string
}

/** A signed-in customer who talks to the sandbox without the client. */
export function customerAt({ app, bank }: Sandbox, login = 'anna') {
  const customer = bank.customers.find(one => one.login === login)
  if (!customer) throw new Error(`No customer "${login}"`)
  const { token } = openSession(bank, customer.id)
  const send = (method: string, path: string, body?: unknown) =>
    app.request(`/api/${path}`, { method, headers: { authToken: token }, body: JSON.stringify(body) })
  const ask = async (method: string, path: string, body?: unknown): Promise<Answer> =>
    (await send(method, path, body)).json()

  /** Signs what an answer asks to confirm, and returns the document once the bank has processed or declined it. */
  async function sign({ confirm, messages }: Answer) {
    if (!confirm) throw new Error(`Nothing to sign: ${messages}`)
    const { docId } = await ask('POST', 'v1/confirm/validate', { confirmToken: confirm.confirmToken, value: '1234' })
    return vi.waitUntil(
      () => bank.documents.list.find(({ id, status }) => id === docId && status !== 'accepted'),
      10_000,
    )
  }
  return { customer, send, ask, sign }
}
