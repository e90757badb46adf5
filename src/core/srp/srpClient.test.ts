/*
 * Checks the client's side of the SRP exchange against fixed vectors in both groups, then checks
 * that it refuses a server value that is zero modulo the group's modulus. Passing the secret in,
 * where the client would otherwise draw a random one, makes the results repeatable.
 */
import { bytesToHex, hexToBytes } from '@noble/hashes/utils.js'
import { expect, it } from 'vitest'
import { numberToBytes } from '../crypto/numbers'
import { SrpClient } from './srpClient'
import { srpGroups } from './srpGroups'
import vectors from './srpVectors.json'

const clientOf = (group: string, values: { salt: string; serverValue: string; secret: string }) =>
  new SrpClient(
    group === 'large' ? srpGroups.large : srpGroups.short,
    { salt: hexToBytes(values.salt), serverValue: hexToBytes(values.serverValue) },
    BigInt(`0x${values.secret}`),
  )

// The values were computed by another program, where possible from the server's side of the exchange.
it.each(vectors)('proves $password in the $group group', ({ group, identity, password, ...values }) => {
  const client = clientOf(group, values)
  expect(bytesToHex(client.getAbytes())).toBe(values.clientValue)
  expect(bytesToHex(client.makeAuthorizationData(identity, password))).toBe(values.proof)
  expect(bytesToHex(client.makeAuthorizationDataX(identity, password))).toBe(values.verifier)
})

it.each(Object.entries(srpGroups))('refuses a server value that is zero in the %s group', (name, { modulus }) => {
  // Three times the modulus isn't zero as a number, only as a remainder, so comparing the plain
  // value with zero would let it through.
  const serverValue = bytesToHex(numberToBytes(modulus * 3n))
  const client = clientOf(name, { salt: '00', serverValue, secret: '2' })
  expect(() => client.makeAuthorizationData('u', 'p')).toThrow('Bad SRP server data')
  // The stored value doesn't depend on the server value, yet it is refused too, since both methods
  // go through checkedFactors.
  expect(() => client.makeAuthorizationDataX('u', 'p')).toThrow('Bad SRP server data')
})
