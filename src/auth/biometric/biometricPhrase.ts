import type { RootState } from '@/core/store/state'
import type { TextKey } from '@/i18n/dictionary'

type Phrase<Key = TextKey> = Key extends `${infer Base extends TextKey}/faceId` ? Base : never

/** The key of the text that names this phone's sensor: Face ID, Touch ID or fingerprint. */
export function biometricPhrase({ biometric, app }: RootState, key: Phrase): TextKey {
  if (biometric.biometricType === 'face') return `${key}/faceId`
  if (biometric.biometricType !== 'finger') return key
  return app.ios ? `${key}/touchId` : `${key}/fingerprint`
}
