/*
 * Runs dialogues with visitors who are not signed in. Steps keeps each open step under a random
 * token bound to one session, and the SMS codes are built on it. A caller of askForCode leaves a
 * callback there, and the validation route runs it when the right code arrives. Wrong codes are
 * counted twice: per code in the dialogue, and in a Tries object that several dialogues may share
 * and that can lock them for a while. The picture code is separate and lives in the session.
 */
import { randomBytes } from 'node:crypto'
import type { Context, Next } from 'hono'
import * as v from 'valibot'
import type { Bank } from '../../bank'
import { optionalText, readBody } from '../../body'
import type { Session } from '../../customer'
import { attemptsPerCode, codeLife, moreCodes, mostWrongCodes, rightCode } from '../../documents/confirmations'
import { refusal, refuse } from '../../refusal'
import type { Routes } from '../../subject'
import type { SandboxEnv } from '../sessions'
import { lockTime } from '../signInGuard'

/**
 * Twelve random bytes give 24 hexadecimal characters.
 */
export const newSecret = () => randomBytes(12).toString('hex')

const brokenOff = 'Операция прервана. Начните заново'

/** Steps that somebody who is not signed in still has to take. A token is valid in its own session only. */
export class Steps<Step> {
  private readonly open = new Map<string, { readonly session: Session; readonly step: Step }>()

  ask(session: Session, confirmType: string, step: Step) {
    const confirmToken = newSecret()
    this.open.set(confirmToken, { session, step })
    return { confirmType, confirmToken }
  }

  find(session: Session, token = ''): Step | undefined {
    const found = this.open.get(token)
    // The session is compared by identity. A token from another session gives undefined, just like
    // an unknown one, so a caller can't tell the two apart.
    return found?.session === session ? found.step : undefined
  }

  need = (session: Session, token?: string): Step => this.find(session, token) ?? refuse(brokenOff)

  end = (token = '') => void this.open.delete(token)
}

/** Wrong codes in a row, over all dialogues that may change the same customer's password. */
export interface Tries {
  wrong: number
  /**
   * In milliseconds since the epoch, as compared with Date.now(). Zero means not locked.
   */
  lockedUntil: number
}

const lockedMessage = 'Слишком много неверных кодов. Повторите через 15 минут'

export function needTries({ lockedUntil }: Tries) {
  if (lockedUntil > Date.now()) refuse(lockedMessage)
}

interface Code {
  readonly tries: Tries
  /**
   * Attempts left for the current code. A resend fills them up again.
   */
  attemptsRemaining: number
  /**
   * How many more times a code can be sent in this dialogue.
   */
  remainingGeneration: number
  sentAt: number
  /** Returns the answer to the right code. */
  readonly pass: () => object
}

/**
 * Kept by bank, so askForCode and codeRoutes meet in the same Steps while separate sandboxes don't
 * see each other's codes.
 */
const codesByBank = new WeakMap<Bank, Steps<Code>>()

function codesOf(bank: Bank) {
  const codes = codesByBank.get(bank) ?? new Steps<Code>()
  codesByBank.set(bank, codes)
  return codes
}

/**
 * Rounds up, so 200 ms left still count as 1 second and 0 means that the time has really run out.
 */
const secondsLeft = ({ sentAt }: Code) => Math.max(0, Math.ceil((sentAt + codeLife - Date.now()) / 1000))

function codeAnswer(confirmToken: string, code: Code, message?: string) {
  const { attemptsRemaining, remainingGeneration } = code
  // The false result here means that a step is still to be taken, not that the request failed.
  return {
    result: false,
    confirm: { confirmType: 'sms', confirmToken },
    smsInfo: { timeToLive: secondsLeft(code), attemptsRemaining, remainingGeneration },
    ...(message && { messages: [message] }),
  }
}

/** The answer that asks for an SMS code. */
export function askForCode(
  bank: Bank,
  session: Session,
  pass: () => object,
  tries: Tries = { wrong: 0, lockedUntil: 0 },
) {
  // Without a tries argument each call gets a fresh counter, because a default value is made anew
  // per call. A caller who wants wrong codes to add up over several dialogues has to pass a shared
  // object.
  const code = { tries, attemptsRemaining: attemptsPerCode, remainingGeneration: moreCodes, sentAt: Date.now(), pass }
  return codeAnswer(codesOf(bank).ask(session, 'sms', code).confirmToken, code)
}

export const codeRequest = v.object({ confirmToken: optionalText, value: optionalText })

/** Serves the codes of registrations and recoveries. Other tokens are left to the routes of sign-ins and documents. */
export function codeRoutes(routes: Routes, bank: Bank) {
  const codes = codesOf(bank)
  const serve =
    (run: (token: string, code: Code, value?: string) => object) =>
    async (context: Context<SandboxEnv>, next: Next) => {
      const { confirmToken = '', value } = await readBody(context, codeRequest)
      const code = codes.find(context.get('session'), confirmToken)
      return code ? context.json(run(confirmToken, code, value)) : next()
    }

  function check(token: string, code: Code, value?: string): object {
    const { tries } = code
    // Comes first: during a lock even the right code is refused, and the attempt isn't counted.
    needTries(tries)
    // The token stays open here, so a resend can still revive the dialogue.
    if (secondsLeft(code) === 0 || code.attemptsRemaining === 0)
      return codeAnswer(token, code, 'Код больше не действует. Запросите новый')
    if (value === rightCode) {
      tries.wrong = 0
      // The token ends before the callback runs, so one code can't trigger it twice.
      codes.end(token)
      return code.pass()
    }
    code.attemptsRemaining -= 1
    tries.wrong += 1
    // Reaching the limit sets the lock and restarts the count for the time after it. Below the
    // limit the dialogue goes on while an attempt or a resend is left: with 0 attempts and 1
    // resend the client can still ask for a new code.
    if (tries.wrong >= mostWrongCodes) Object.assign(tries, { wrong: 0, lockedUntil: Date.now() + lockTime })
    else if (code.attemptsRemaining > 0 || code.remainingGeneration > 0) return codeAnswer(token, code, 'Неверный код')
    // Reached when the lock has just been set, or when both attempts and resends are used up.
    codes.end(token)
    return { ...refusal('Попытки ввода кода исчерпаны'), smsInfo: { attemptsRemaining: 0, remainingGeneration: 0 } }
  }

  function resend(token: string, code: Code): object {
    if (code.remainingGeneration === 0) return codeAnswer(token, code, 'Больше кодов отправить нельзя')
    code.remainingGeneration -= 1
    // The token stays the same and gets a new life span and full attempts. The shared tries are
    // left alone, so asking for new codes doesn't wipe out the wrong ones.
    return codeAnswer(token, Object.assign(code, { attemptsRemaining: attemptsPerCode, sentAt: Date.now() }))
  }

  routes.post('/v1/confirm/validate', serve(check))
  routes.post('/v1/confirm/resendSms', serve(resend))
}

/** Refuses a request without a correct picture code, if the setting asks for one. A code serves one request. */
export function needCaptcha(bank: Bank, session: Session, setting: string, captchaId: string | undefined) {
  // Without the first test, a request that has no captchaId would match a session that has passed
  // no picture, as undefined equals undefined.
  const isPassed = captchaId !== undefined && session.passedCaptchaId === captchaId
  // Cleared before the refusal below, so a failed request uses up the passed code as well.
  session.passedCaptchaId = undefined
  if (bank.configs.userConfig?.[setting] && !isPassed) refuse('Введите код с изображения')
}
