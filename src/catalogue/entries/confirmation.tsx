/*
 * Opens the confirmation dialog in a range of ready-made states, one button for each. A table
 * pairs the request a caller would make with a hand-written response, and a click hands both to
 * `confirmationActions`, then sets the status loader. Nothing here renders the dialog: the
 * component draws the buttons alone, and what appears depends on the state those actions change.
 */
import { confirmationActions } from '@/confirmation/confirmationSlice'
import type { ConfirmationRequest, ConfirmationResponse } from '@/confirmation/records'
import type { ConfirmationItem } from '@/documents/rows'
import { Button } from '@/ui/button/Button'
import { type CatalogueEntry, Example, Examples } from '../Example'

/**
 * The same two strings fill both pairs of keys, so a row reads alike by `header`/`info` and by
 * `name`/`value`: 'Валюта' becomes the header and the name, 'Российский рубль' the info and the
 * value.
 */
const rows = [
  ['Тип счета', 'Текущий счет «Лёгкий»'],
  ['Валюта', 'Российский рубль'],
  ['Комиссия', '0,00 ₽'],
  ['Отделение', 'Тарвикбанк, Лесная ул., 5'],
].map(([header, info]): ConfirmationItem => ({ header, info, name: header, value: info }))

const withSum: ConfirmationItem = { id: 'AMOUNT', header: 'Сумма', info: '15 000,00 ₽' }

/**
 * States spread this object and override the title or add a status, so the shared one stays
 * unchanged. Within this module the name hides the browser's global `document`.
 */
const document: ConfirmationRequest = { type: 'doc', title: 'Открытие счета' }
const signIn: ConfirmationRequest = { type: 'login', showLogo: true, title: 'Авторизация' }

/**
 * The token merely repeats the type: step('validate') gives { confirm: { confirmType: 'validate',
 * confirmToken: 'validate' } }.
 */
const step = (confirmType: string) => ({ confirm: { confirmType, confirmToken: confirmType } })
/**
 * A state that changes one number spreads this first, so the other number stays: with no attempts
 * left the code still has 90 to live.
 */
const codeInfo = { timeToLive: 90, attemptsRemaining: 3 }
const code: ConfirmationResponse = { ...step('validate'), type: 'sms', smsInfo: codeInfo }
/**
 * The finished states share this response, so what tells them apart has to be in `params`, `reqs`
 * or `isAwaited`.
 */
const done: ConfirmationResponse = { result: true, docId: '900001' }

interface Shown {
  readonly params: ConfirmationRequest
  readonly response: ConfirmationResponse
  readonly reqs?: readonly ConfirmationItem[]
  /**
   * Goes to the status loader and not into the dialog's payload.
   */
  readonly isAwaited?: boolean
}

/**
 * A key serves as the heading and as the React key, so it must be unique. In each entry the spread
 * comes before the overrides; the other way round, the base values would win.
 */
const states: Readonly<Record<string, Shown>> = {
  'A code for a document': { params: document, response: code, reqs: rows },
  'A code for a transfer': {
    params: { ...document, title: 'Перевод на вклад «Копилка»' },
    response: { ...code, model: { amount: '15000', fromCurrencyIsoCode: 'RUR' } },
    reqs: rows,
  },
  'A wrong code': {
    params: document,
    response: { ...code, messages: ['Неверный код'], smsInfo: { ...codeInfo, attemptsRemaining: 2 } },
    reqs: rows,
  },
  'A code that ran out': { params: document, response: { ...code, smsInfo: { ...codeInfo, timeToLive: 0 } } },
  'No attempts left': { params: document, response: { ...code, smsInfo: { ...codeInfo, attemptsRemaining: 0 } } },
  'A code at the sign-in': { params: signIn, response: code },
  'A new login': { params: signIn, response: { ...step('login'), isOldPasswordRequired: true } },
  'A new password': {
    params: signIn,
    response: {
      ...step('password'),
      userProfileInfo: { minPassLength: 8, maxPassLength: 20, passGroupCount: 2, specPassChars: '!@#$%' },
    },
  },
  'A document that was accepted': {
    params: { ...document, successText: 'Документ принят на обработку' },
    response: done,
    reqs: rows,
  },
  'Processed, with a sum': {
    params: { ...document, title: 'На вклад «Копилка»', successText: 'Перевод выполнен', status: 'processed' },
    response: done,
    reqs: [withSum, ...rows],
  },
  'Still awaited': {
    params: { ...document, successText: 'Документ принят на обработку', waitForFinalStatusUpdate: true },
    response: done,
    reqs: rows,
    isAwaited: true,
  },
  'No news in time': {
    params: { ...document, successText: 'Документ принят на обработку', status: 'inprogress' },
    response: done,
    reqs: rows,
  },
  Declined: {
    params: { ...document, successText: 'Счет не открыт', status: 'declined', statusNote: 'Паспорт просрочен' },
    response: done,
    reqs: rows,
  },
}

/**
 * The loader is set at every opening, with false when `isAwaited` is left out, so a state opened
 * after 'Still awaited' does not inherit its loader.
 */
function open({ isAwaited = false, ...shown }: Shown) {
  confirmationActions.showConfirmationDialog(shown)
  confirmationActions.toggleStatusLoader(isAwaited)
}

const ConfirmationStates = () => (
  <Examples>
    {Object.entries(states).map(([name, shown]) => (
      <Example key={name} name={name}>
        <Button classModifiers="second" onClick={() => open(shown)}>
          Открыть
        </Button>
      </Example>
    ))}
  </Examples>
)

export const confirmationEntry: CatalogueEntry = { title: 'Confirmation and result', Component: ConfirmationStates }
