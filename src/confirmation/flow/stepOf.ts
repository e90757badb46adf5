import type { ConfirmationRequest, ConfirmationResponse } from '../records'

/** What the dialog shows for an answer: a step of the server by its name, or the result. */
export function stepOf(params?: ConfirmationRequest, response?: ConfirmationResponse): string | undefined {
  if (response?.confirm && !params?.intervale) return response.confirm.confirmType
  return response?.docId || response?.result === true ? 'success' : undefined
}
