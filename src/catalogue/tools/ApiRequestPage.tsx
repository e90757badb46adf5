/*
 * Takes a URL, a method and optional JSON from a form, sends them through `apiClient` and prints
 * the outcome as indented JSON. `send` checks the input first and stops at the first objection,
 * which appears in an alert. Answers and failed requests both end up in the same `response` text.
 */
import { useState } from 'react'
import { apiClient } from '@/core/api/apiClient'
import { HttpError } from '@/core/api/httpError'
import { RadioGroup } from '@/forms/choices/RadioGroup'
import { InputField } from '@/forms/fields/InputField'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { popupService } from '@/platform/dialogs/popupService'
import { Page } from '@/ui/page/Page'

/**
 * The keys are what the form offers, the values are the names of the `apiClient` methods: DELETE
 * calls `apiClient.delete`.
 */
const calls = { GET: 'get', POST: 'post', PUT: 'put', DELETE: 'delete' } as const

interface Values extends Readonly<Record<'url' | 'data', string>> {
  readonly method: keyof typeof calls
}

const form = declareForm<Values>('ApiRequestPage')
const methods = Object.keys(calls).map(code => ({ code, label: code }))

const refuse = (text: string) => void popupService.showAlert({ title: 'Error', text })

/**
 * An `HttpError` without a response has no status to show, so it becomes plain text like any other
 * failure.
 */
const describe = (failure: unknown) =>
  failure instanceof HttpError && failure.response
    ? { status: failure.response.status, body: failure.response.body }
    : { error: String(failure) }

/** Sends any request as the client would, and shows the answer. */
export function ApiRequestPage() {
  const [response, setResponse] = useState('')

  async function send({ url, data: text, method }: Partial<Values>) {
    if (!url) return refuse('URL is required')
    if (!method) return refuse('Method is not selected')
    let data: object | undefined
    try {
      // An empty field sends no data, since `JSON.parse` throws on an empty string.
      data = text ? JSON.parse(text) : undefined
    } catch (error) {
      return refuse(error instanceof Error ? error.message : String(error))
    }
    // `describe` turns a rejection into a value to print. `JSON.stringify` returns undefined for
    // undefined, hence the empty text at the end.
    setResponse(JSON.stringify(await apiClient[calls[method]](url, { data }).catch(describe), null, 2) ?? '')
  }

  return (
    <BoundForm form={form} className="ryx-page" onSubmit={send}>
      <Page>
        <InputField name={form.fields.url} labelText={<span>Request URL</span>} required />
        <InputField name={form.fields.data} labelText={<span>Data to send</span>} multiline secret />
        <RadioGroup name={form.fields.method} labelText={<span>Method</span>} items={methods} />
        <SubmitButton>Send</SubmitButton>
        <textarea aria-label="Response" rows={20} value={response} readOnly />
      </Page>
    </BoundForm>
  )
}
