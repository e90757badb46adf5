import type { BankMailLetter } from '@/messaging/mail/letters'
import { perCustomer } from '../perCustomer'

export interface SandboxLetter extends BankMailLetter {
  /** The customer has to confirm by a code that they have read it. */
  readonly asksForCode?: boolean
}

/** Both lists by id, the oldest first. */
export const mailboxOf = perCustomer(() => ({
  input: new Map<string, SandboxLetter>(),
  output: new Map<string, SandboxLetter>(),
}))

export const bankName = 'Тарвикбанк'

export const mailTypes = ['Вопрос', 'Претензия', 'Предложение', 'Другое'].map((messageType, place) => ({
  id: String(place + 1),
  messageType,
}))
