/**
 * Counts wrong passwords per login in memory: from the second one a captcha is needed, and the
 * fifth locks the login for a while. The questions and the counting read through one private
 * method, which drops an expired lock first, so no timer has to end it.
 */
const captchaAfter = 2
const lockAfter = 5
export const lockTime = 15 * 60_000

interface WrongAttempts {
  readonly count: number
  readonly lockedUntil?: number
}

/** Counts the wrong passwords of each login, also of unknown ones. */
export class SignInGuard {
  private readonly attempts = new Map<string, WrongAttempts>()

  private of(login: string): WrongAttempts {
    const found = this.attempts.get(login)
    if (found?.lockedUntil !== undefined && found.lockedUntil <= Date.now()) this.attempts.delete(login)
    // Read again, since the expired record may just have been deleted; the login then starts from
    // 0.
    return this.attempts.get(login) ?? { count: 0 }
  }

  isLocked = (login: string): boolean => this.of(login).lockedUntil !== undefined

  needsCaptcha = (login: string): boolean => this.of(login).count >= captchaAfter

  lock(login: string) {
    // A lock replaces the count, so needsCaptcha is false until new wrong attempts follow.
    this.attempts.set(login, { count: 0, lockedUntil: Date.now() + lockTime })
  }

  countWrong(login: string) {
    const count = this.of(login).count + 1
    if (count < lockAfter) this.attempts.set(login, { count })
    else this.lock(login)
  }

  forget(login: string) {
    this.attempts.delete(login)
  }
}

export const lockedAnswer = {
  result: false,
  userLocked: true,
  messages: [
    'Вход заблокирован на 15 минут. Чтобы войти раньше, задайте новый пароль: «Забыли пароль?». Если это были не вы, позвоните в банк',
  ],
}

/** Logins are compared without regard to capitals and to blanks around them. */
export const loginOf = (typed = ''): string => typed.trim().toLowerCase()
