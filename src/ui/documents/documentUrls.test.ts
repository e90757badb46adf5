/*
 * Builds addresses for a session in the sandbox bank and fetches them without any headers. This
 * proves that the query alone opens a document, while the session's token can't be read in it.
 */
import { openSession, publicKeyText } from '@sandbox/bank'
import { serveSandbox } from '@test/bank'
import { plugTestPorts } from '@test/ports'
import { beforeAll, expect, it } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { rsaEncrypt } from '@/core/crypto/rsa'
import { documentUrls } from './documentUrls'

beforeAll(() => {
  plugTestPorts()
  // Links need an encryption before the first address is built.
  apiClient.encryptLinksWith(rsaEncrypt)
})

it('opens a document without headers, by the session encrypted in its address', async () => {
  const { bank } = serveSandbox()
  const session = openSession(bank, '1001')
  // `fileUrl` reads the token at each call, so it has to be set before any address is made.
  apiClient.setToken(session.token, publicKeyText(session))
  const [operation] = bank.operations.get('1001') ?? []

  // The `&` in the value must arrive as `%26`, or it would begin another parameter.
  const address = documentUrls.downloadUrl(`operations/${operation?.id}`, { storedDataId: 'a&b' })
  expect(address).toMatch(/^https?:\/\/.+\/api\/v1\/operations\/\d+\?authToken=[^&]+&deviceId=test-device&deviceType=/)
  expect(address).toMatch(/&storedDataId=a%26b&action=download$/)
  expect(address).not.toContain(session.token)

  const answer = await fetch(address)
  expect(answer.headers.get('Content-Type')).toBe('application/pdf')
  expect(answer.headers.get('Content-Disposition')).toMatch(/^attachment/)
  const picture = documentUrls.pictureUrl('v1/banners/pictures/wide/card.svg') ?? ''
  expect((await fetch(picture)).headers.get('Content-Type')).toBe('image/svg+xml')
  // Overwrites nine characters of the encrypted token with nine others, which the server must
  // refuse.
  expect((await fetch(address.replace(/authToken=.{9}/, 'authToken=forgedOne'))).status).toBe(403)
})
