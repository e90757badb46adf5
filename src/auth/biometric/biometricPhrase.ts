import type { RootState } from '@/core/store/state'
import type { TextKey } from '@/i18n/dictionary'

type Phrase<Key = TextKey> = Key extends `${infer Base extends TextKey}/faceId` ? Base : never

/** The text that calls the sensor by the name that it has on this phone. */
export function biometricPhrase({ biometric, app }: RootState, key: Phrase): TextKey {
  if (biometric.biometricType === 'face') return `${key}/faceId`
  if (biometric.biometricType !== 'finger') return key
  return app.ios ? `${key}/touchId` : `${key}/fingerprint`
}
