/*
 * Uploads three files in one request, then opens the accepted one as its owner and as another
 * customer. One run thus covers the refusals at upload, the headers of a shown and a downloaded
 * file, and ownership.
 */
import { publicEncrypt } from 'node:crypto'
import { expect, test } from 'vitest'
import { openSession } from '../bank'
import { createSandbox } from '../createSandbox'

test('files come back to their owner alone, and never as a page of the bank', async () => {
  const { app, bank } = createSandbox()
  const [owner, stranger] = bank.customers.map(({ id }) => openSession(bank, id))
  const part = (name: string, text: string) =>
    `--b\r\nContent-Disposition: form-data; name="${name}"; filename="${name}"\r\nContent-Type: text/html\r\n\r\n${text}\r\n`
  const upload = await app.request('/api/v1/filesUpload', {
    method: 'POST',
    headers: { authToken: owner?.token ?? '', 'Content-Type': 'multipart/form-data; boundary=b' },
    body: `${part('a.html', '<p>hello')}${part('Virus.html', 'x')}${part('empty.html', '')}--b--\r\n`,
  })
  const { items } = await upload.json()
  // '<p>hello' is 8 bytes long. The second file is refused for its name, the third for its size of
  // 0.
  expect(items).toMatchObject([{ result: true, size: 8 }, { result: false }, { result: false }])

  const open = (session: typeof owner, action = '') => {
    // In an address the token travels encrypted with the session's public key, unlike the plain
    // header of the upload.
    const authToken = session
      ? publicEncrypt(session.keys.publicKey, Buffer.from(session.token)).toString('base64')
      : ''
    return app.request(`/api/v1/attachments/${items[0].fileId}?${new URLSearchParams({ authToken, action })}`)
  }
  const shown = await open(owner)
  expect(await shown.text()).toBe('<p>hello')
  expect(shown.headers.get('Content-Security-Policy')).toBe('sandbox')
  expect((await open(owner, 'download')).headers.get('Content-Disposition')).toMatch(/^attachment/)
  expect((await open(stranger)).status).toBe(404)
})
