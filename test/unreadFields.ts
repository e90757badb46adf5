/*
 * Finds fields that the client sends and the bank never reads, by comparing each request body with
 * what was read of it. The listener collects names for each request, and the returned function
 * turns them into messages, leaving out those in `expected`. The keys there are route patterns
 * without '/api/', and the values are names separated by blanks.
 */
import { bodyListeners } from '@sandbox/body'
import type { Context } from 'hono'
import { routePath } from 'hono/route'
import { isRecord } from '@/core/utils/paths'

/** What the bank is sent and has no use for: it knows better, or follows it from another field. */
const expected: Readonly<Record<string, string>> = {
  'v1/cards/:id/sms': 'cardId',
  'v1/cards/:parentId/additionalCard': 'cardHolder paymentSystemTypeId',
  'v1/cards/creditCard': 'cardHolder paymentSystemTypeId',
  'v1/cards': 'cardHolder paymentSystemTypeId',
  'v1/credits': 'rate',
  'v1/fps/subscription/application':
    'crc qrType subscriptionName subscriptionPurpose subscriptionServiceId subscriptionServiceName toBankId toLegalId toLegalInn toLegalName toLegalOgrn toTspName',
  'v1/transfers/budget': 'toBranchName',
  'v1/transfers/currency': 'exchangeRepatriationDate',
  'v1/transfers/foreignCard': 'fio',
  'v1/transfers/fps': 'amountFrom',
  'v1/transfers/fpsMe2me': 'currencyIsoCode',
  'v1/transfers/fpsQr': 'amountFrom awId dataStoreId inn phoneNumber toCurrencyIsoCode',
  'v1/transfers/friend/terms/accept': 'amountFrom amountTo',
  'v1/transfers/friend/terms/request': 'amountFrom amountTo',
  'v1/transfers/individual': 'toBranchName',
  'v1/transfers/legal': 'exchangeRepatriationDate fullCurrency loanCurrencyIsoCode loanPayments toBranchName',
  'v1/transfers/private': 'exchangeRepatriationDate fullCurrency loanCurrencyIsoCode loanPayments toBranchName',
  'v1/transfers/visa': 'toAddress toBranchName toName toType',
  'v1/users/authData':
    'authData.extPasswordData authData.passwordData authData.passwordDataSHA authData.passwordDataSHASalt deviceName deviceType',
  'v1/users/login':
    'authData.extPasswordData authData.passwordData authData.passwordDataSHA authData.passwordDataSHASalt',
  'v1/users/password':
    'authData.extPasswordData authData.passwordData authData.passwordDataSHA authData.passwordDataSHASalt',
}

/**
 * Walks both values together and returns the paths that are only in the sent one. With `{ a: 1, b:
 * { c: 2 } }` sent and `{ b: {} }` read, the result is 'a' and 'b.c'. Items of a list are compared
 * by index, but the index isn't put into the name.
 */
function missingIn(read: unknown, sent: unknown, place = ''): readonly string[] {
  if (Array.isArray(sent) && Array.isArray(read)) {
    return sent.flatMap((item, index) => missingIn(read[index], item, place))
  }
  // Only the presence of a field counts: a value that was read in another form, such as a number
  // from a string, isn't reported.
  if (!isRecord(sent) || !isRecord(read)) return []
  return Object.entries(sent).flatMap(([name, value]) =>
    Object.hasOwn(read, name) ? missingIn(read[name], value, `${place}${name}.`) : [place + name],
  )
}

/**
 * Listens to the bank. The returned function names what it was sent since then and never looked at, as
 * "v1/transfers/account: comment": a field that is missing in the schema of its path.
 */
export function listenForUnreadFields() {
  const unread = new Map<Context, readonly string[]>()
  const listen = (context: Context, sent: unknown, read: unknown) => {
    // After several reads of one request only the names missing from all of them stay. If the
    // first read misses a and b and the second misses b and c, b is left.
    const missing = missingIn(read, sent)
    // A body can be read in parts.
    unread.set(context, unread.get(context)?.filter(name => missing.includes(name)) ?? missing)
  }
  bodyListeners.add(listen)
  return () => {
    bodyListeners.delete(listen)
    const fields = [...unread].flatMap(([context, names]) => {
      const path = routePath(context, -1).replace('/api/', '')
      // A path that isn't listed has no exceptions, so its unread fields are all reported.
      const known = expected[path]?.split(' ') ?? []
      return names.filter(name => !known.includes(name)).map(name => `${path}: ${name}`)
    })
    // Many requests can miss the same field, and each message is given once.
    return [...new Set(fields)]
  }
}
