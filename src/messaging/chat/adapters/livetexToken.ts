import { aes256Decrypt, aes256Encrypt } from '@/core/crypto/cipher'
import { sha1 } from '@/core/crypto/hash'
import { ports } from '@/core/ports'
import { localStore } from '@/core/storage/localStore'

const keyOf = (visitor: string) => `liveTexUserToken:${sha1(visitor).slice(0, 16)}`
const password = () => sha1(ports.getDeviceId())

/** The token by which LiveTex recognises a visitor of this phone. */
export const livetexToken = {
  /** Empty if there is no token, or none that can be read. */
  get(visitor: string): string {
    const stored = localStore.get(keyOf(visitor))
    try {
      const token = typeof stored === 'string' ? aes256Decrypt(password(), stored) : ''
      // With a wrong password the decryption may give noise instead of failing.
      return token.includes('\ufffd') ? '' : token
    } catch {
      return ''
    }
  },

  set: (visitor: string, token: string) => localStore.set(keyOf(visitor), aes256Encrypt(password(), token)),
}
