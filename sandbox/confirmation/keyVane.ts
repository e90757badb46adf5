/*
 * A means of signing by software token: the question shows the document's code number, and the
 * answer must be the six digits computed from it. Wrong answers are counted per customer, not per
 * document.
 */
import { createHmac } from 'node:crypto'
import { perCustomer } from '../perCustomer'
import { refusal } from '../refusal'
import { attempts, type OwnMeans } from './ownMeans'

const activationKey = '11111113222222263333333944444441'

/** The key that the customer's software token shows for a code number. */
export function tokenKeyFor(codeNumber: string): string {
  // The key and its first 8 characters make 40 hex digits, which is a secret of 20 bytes.
  const secret = Buffer.from(activationKey + activationKey.slice(0, 8), 'hex')
  const digest = createHmac('sha1', secret).update(Buffer.from(codeNumber, 'hex')).digest()
  // The low four bits of the last byte choose where to read, from 0 to 15, so four bytes always
  // fit in the 20 of the digest. The remainder drops the top bit.
  const number = digest.readUInt32BE(digest.readUInt8(19) % 16) % 2 ** 31
  // Leading zeros are kept: 42 gives '000042', and 1234567890 gives '567890'.
  return String(number).padStart(6, '0').slice(-6)
}

const tokenOf = perCustomer(() => ({ attemptsRemaining: attempts }))

export const keyVane: OwnMeans = {
  question: (bank, { customer, codeNumber: code }) => ({
    // A browser shows the number nowhere else.
    prompt: `Кодовое число документа: ${code}`,
    keyVaneInfo: { code, attemptsRemaining: tokenOf(bank, customer).attemptsRemaining },
  }),
  take(bank, { customer, codeNumber }, key) {
    const token = tokenOf(bank, customer)
    const isRight = key === tokenKeyFor(codeNumber)
    token.attemptsRemaining = isRight ? attempts : token.attemptsRemaining - 1
    return isRight
  },
  lockOf: (bank, customer) =>
    tokenOf(bank, customer).attemptsRemaining > 0
      ? undefined
      : { ...refusal('KeyVane заблокирован. Обратитесь в банк'), keyVaneInfo: { keyVaneLock: true } },
}
