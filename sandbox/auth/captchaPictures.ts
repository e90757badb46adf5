/*
 * Draws five-digit picture codes and checks the answers to them. Each code is kept in memory under
 * a random id from the moment it is drawn until it is answered, and counts for five minutes.
 */
import { randomBytes, randomInt } from 'node:crypto'
import { saltedSha1 } from '@/core/crypto/hash'
import { captchaResults } from '@/core/serverValues'

const life = 5 * 60_000
const width = 240
const height = 60

interface Captcha {
  readonly code: string
  readonly expiresAt: number
}

/** The picture codes that were shown and not answered yet. `latestCode` is for tests. */
export class Captchas {
  private readonly open = new Map<string, Captcha>()
  latestCode = ''

  draw() {
    const captchaId = randomBytes(12).toString('hex')
    // The code stays text, so zeros at the front are kept, as in 00417.
    this.latestCode = Array.from({ length: 5 }, () => randomInt(10)).join('')
    this.open.set(captchaId, { code: this.latestCode, expiresAt: Date.now() + life })
    return {
      captchaId,
      showCaptcha: true,
      data: pictureOf(this.latestCode),
      captchaWidth: width,
      captchaHeight: height,
    }
  }

  /** A code can be answered once. */
  judge(captchaId: string, answer: string): 'passed' | 'INVALID_CAPTCHA' | 'EXPIRED_CAPTCHA' {
    const captcha = this.open.get(captchaId)
    // Removed before the check, so a wrong answer uses the code up as well. A second try with the
    // same id finds nothing and is reported as expired.
    this.open.delete(captchaId)
    if (!captcha || captcha.expiresAt < Date.now()) return captchaResults.EXPIRED_CAPTCHA
    // The answer is expected as a salted hash with the captchaId as the salt, not as the digits
    // themselves.
    return saltedSha1(captcha.code, captchaId) === answer ? 'passed' : captchaResults.INVALID_CAPTCHA
  }
}

/** Draws each digit at an angle of its own, behind a few lines. */
function pictureOf(code: string): string {
  const digits = Array.from(code, (digit, place) => {
    // Puts the five digits at 30, 72, 114, 156 and 198 of the 240 wide picture.
    const x = 30 + place * 42
    // The upper bound of randomInt is exclusive, so the shift runs from -5 to 5.
    const y = 42 + randomInt(-5, 6)
    const angle = randomInt(-25, 26)
    return `<text x="${x}" y="${y}" font-size="36" transform="rotate(${angle} ${x + 10} ${y - 12})">${digit}</text>`
  })
  const strokes = Array.from({ length: 4 }, () => {
    const at = () => randomInt(height)
    return `<path d="M0 ${at()}C80 ${at()} 160 ${at()} ${width} ${at()}" fill="none" stroke="#6b7280"/>`
  })
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" font-family="monospace" fill="#1f2937"><rect width="${width}" height="${height}" fill="#f3f4f6"/>${digits.join('')}${strokes.join('')}</svg>`
  return `data:image/svg+xml;base64,${Buffer.from(picture).toString('base64')}`
}
