import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import type { Policy } from '../credentials/credentialRules'

interface Terms {
  readonly acceptTerm?: boolean
  /** The address of the terms. */
  readonly url?: string
}

interface SelfRegistrationConfig extends Terms {
  readonly selfRegistrationAvailable?: boolean
  readonly needSendSMS?: boolean
  readonly sendLoginBySms?: boolean
  readonly sendPasswordBySms?: boolean
  readonly selfRegistrationSignCreate?: boolean
  /** The name of the field that takes the number of a card or of an account. */
  readonly nameField?: string
  readonly maskCard?: string
  readonly maskAccount?: string
  /** The first digits of the numbers, separated by commas: six for cards, three for accounts. */
  readonly binCard?: string
  readonly binAccount?: string
}

interface PasswordRecoveryConfig {
  readonly recoveryPasswordAvailable?: boolean
  /** Login and password are recovered together, through the registration. */
  readonly recoveryAccessRequisitesAvailable?: boolean
  /** A further field that the customer fills in beside the login. */
  readonly additionalParamInfo?: {
    readonly type?: string
    readonly label?: string
    readonly maxLen?: number
    readonly regExp?: string
  }
}

export interface RemoteIdentificationConfig {
  readonly enabled?: boolean
  readonly adapterType?: string
  readonly buttonAvailability?: boolean
  readonly errorText?: string
  readonly rtConfig?: Partial<Record<'dboKoUri' | 'dboKoPublicUri' | 'adapterUriApi' | 'infoSystem' | 'title', string>>
  readonly buttonName?: string
  readonly completionText?: string
  readonly promptLogin?: string
  readonly showLogin?: boolean
  readonly services?: {
    readonly requireRemoteIdentification?: readonly string[]
    readonly identificationRequiredText?: string
    readonly applicationSentText?: string
  }
}

declare module '@/core/data/configs' {
  interface Configs {
    readonly selfRegistration?: SelfRegistrationConfig
    readonly notClientRegistration?: Terms & {
      readonly notClientRegisterAvailable?: boolean
      readonly userProfileInfo?: Policy
    }
    readonly passwordRecovery?: PasswordRecoveryConfig
    readonly remoteIdentificationConfig?: RemoteIdentificationConfig
  }
  interface TarvikbankConfig {
    /** Markup: the consent to the identification. */
    readonly ebsOfferText?: string
  }
}

const none = {}

type Section = 'selfRegistration' | 'notClientRegistration' | 'passwordRecovery' | 'remoteIdentificationConfig'

const sectionOf =
  <Name extends Section>(name: Name) =>
  (state: RootState = getState()) => {
    const configs = selectData(dataIds.CONFIGS)(state)
    const section: Partial<NonNullable<(typeof configs)[Name]>> = configs[name] ?? none
    return section
  }

export const selfRegistrationConfig = sectionOf('selfRegistration')
export const notClientConfig = sectionOf('notClientRegistration')
export const recoveryConfig = sectionOf('passwordRecovery')
export const identificationConfig = sectionOf('remoteIdentificationConfig')
