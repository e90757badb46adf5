import { isBankSilent } from '@/confirmation/flow/failure'
import type { ConfirmationResponse, NextStep } from '@/confirmation/records'
import { createSelector } from '@/core/store/createSelector'
import { keptList, type ListReply, listOf } from '@/core/store/fetchedStages'
import type { Fetched } from '@/core/store/fetchStatus'
import { command, declareSlice } from '@/core/store/slice'
import type { RootState } from '@/core/store/state'
import { isEmpty } from '@/core/utils/values'
import { type DynamicFieldDescriptor, inOrder, kindOf } from '@/forms/requisites/descriptors'
import { declareForm } from '@/forms/state/declareForm'
import type { FormValues } from '@/forms/state/formSlice'
import type { Moment } from '@/i18n/dates/days'
import type { Policy } from '../credentials/credentialRules'
import { authState } from '../startingState'

export const registrationSteps = {
  INITIAL: 'REGISTRATION_STEP.INITIAL',
  CONFIRMATION: 'REGISTRATION_STEP.CONFIRMATION',
  CREDENTIAL: 'REGISTRATION_STEP.CREDENTIAL',
  CREATE_SIGN: 'REGISTRATION_STEP.CREATE_SIGN',
  SUCCESS_REGISTRATION: 'REGISTRATION_STEP.SUCCESS_REGISTRATION',
  ERROR_REGISTRATION: 'REGISTRATION_STEP.ERROR_REGISTRATION',
} as const
type Step = (typeof registrationSteps)[keyof typeof registrationSteps]

/** The ways of signing that the bank offers. */
export type SignType =
  'SCRATCHORSMS' | 'SMSBYCLIENT' | 'SMSOPTION' | 'SCRATCHCARDEARLY' | 'SCRATCHCARDNEW' | 'SCRATCHCARDSELECT'

/** What the bank's answers add in the course of the registration. */
interface AnswerFields {
  readonly messages?: readonly string[] | null | undefined
  readonly signType?: SignType | undefined
  readonly userProfileInfo?: Policy
  /** A login that the bank has already assigned. */
  readonly loginFromAbs?: string
  /** If present, the bank can generate a login of digits. */
  readonly numericLogin?: string
  /** Logins that the bank proposes. */
  readonly characterLogin?: readonly string[]
  readonly orgId?: string
  readonly smsPhone?: string
  readonly phone?: string
  readonly email?: string
  /** The set of session keys that was just created. */
  readonly newCard?: {
    readonly id?: string
    readonly dateCreate?: Moment
    readonly password?: string
    readonly keys?: readonly string[]
  }
  /** "haveClientError": the customer has a user already. */
  readonly passRecovery?: string | undefined
  /** What the person should do instead. */
  readonly registrationResult?: 'PASSWORD_RECOVERY' | 'CLIENT_REGISTRATION' | undefined
}

export type RegistrationReply = AnswerFields & Omit<ConfirmationResponse, keyof AnswerFields>

export interface Registration extends AnswerFields {
  readonly registrationType: 'client' | 'notclient' | null
  readonly step: Step
  readonly prevStep: Step | null
  readonly confirm?: Partial<NextStep> | null | undefined
  readonly prompt?: string | undefined
  readonly error?: unknown
  /** What was typed into the first step. */
  readonly formValues: FormValues
  /** Seconds until the automatic sign-in. Null: there will be none. */
  readonly authTime?: number | null
  /** The mask of the field that takes the number of a card or of an account. */
  readonly localMask: string
}

export interface QuestionnaireField extends DynamicFieldDescriptor {
  readonly registrationFormType?: 'CLIENT' | 'NOT_CLIENT'
}

declare module '@/core/store/state' {
  interface RootState {
    readonly registration: Registration
    readonly registrationQuestionnaire: Fetched<readonly QuestionnaireField[]>
  }
}

const prefix = 'REGISTRATION_CONSTANTS.'
const initial = authState.registration

const switchStep = (state: Registration, step: Step): Registration => ({ ...state, prevStep: state.step, step })

const exchange = {
  // Messages and refusals belong to one request, so each answer clears the former ones.
  success: (state: Registration, reply: RegistrationReply): Registration => ({
    ...state,
    messages: undefined,
    passRecovery: undefined,
    registrationResult: undefined,
    ...reply,
  }),
  /** Without an answer the step stays, and its button sends again. */
  failure: (state: Registration, error: unknown) =>
    isBankSilent(error) ? state : { ...switchStep(state, registrationSteps.ERROR_REGISTRATION), error },
}

interface ClearParams {
  /** The fields to clear in the slice and in the form. Without them the whole slice is reset. */
  readonly onlyFields?: readonly string[]
}

export const registrationSlice = declareSlice('registration', prefix, {
  /** Starts from the initial state, since the portal's dialog or a late answer may have left values behind. */
  changeRegistrationType: (_, registrationType: 'client' | 'notclient') => ({ ...initial, registrationType }),
  sendQuestionnaire: exchange,
  sendCredential: exchange,
  createSign: exchange,
  setConfirmResponse: (state, { confirm }: RegistrationReply) => ({ ...state, confirm }),
  setSignType: (state, { signType = state.signType }: RegistrationReply) => ({ ...state, signType }),
  setPrompt: (state, { prompt }: RegistrationReply) => ({ ...state, prompt }),
  switchStep,
  setMessage: (state, message: string) => ({ ...state, messages: message ? [message] : [] }),
  saveFormValues: (state, formValues: FormValues) => ({ ...state, formValues }),
  clearForm: (state, { onlyFields = [] }: ClearParams = {}) =>
    onlyFields.length === 0
      ? initial
      : { ...initial, ...Object.fromEntries(Object.entries(state).filter(([key]) => !onlyFields.includes(key))) },
  setAuthTimer: (state, authTime: number | null) => ({ ...state, authTime }),
  setMask: (state, localMask: string) => ({ ...state, localMask }),
})

export const prepareQuestionnaireFields = (list: readonly QuestionnaireField[]): readonly QuestionnaireField[] =>
  inOrder(list).map(({ mask, maxLen, valueList, ...field }) => ({
    ...field,
    type: kindOf(field),
    ...(mask ? kindOf(field) !== 'date' && { mask } : maxLen !== undefined && { maxLen }),
    ...(valueList && valueList.length > 0 && { valueList }),
  }))

export const questionnaireSlice = declareSlice('registrationQuestionnaire', prefix, {
  fetchQuestionnaire: keptList((reply: ListReply<QuestionnaireField>) => {
    const fields = listOf(reply)
    return fields && prepareQuestionnaireFields(fields)
  }),
})

const fieldsOf = (formType: QuestionnaireField['registrationFormType']) =>
  createSelector([(state: RootState) => state.registrationQuestionnaire.data], fields =>
    fields.filter(({ registrationFormType }) => registrationFormType === formType),
  )

export const getClientRegistrationQuestionnaire = fieldsOf('CLIENT')
export const getNotClientRegistrationQuestionnaire = fieldsOf('NOT_CLIENT')

/** Leaves out the bank's own announcement of the automatic sign-in, since the client shows one. */
export const shownMessages = ({ messages }: Pick<AnswerFields, 'messages'>) =>
  (messages ?? []).filter(message => !message.includes('Через несколько секунд'))

export const getRegistrationMessage = (told: Pick<AnswerFields, 'messages'>) => shownMessages(told).join(' ')

/** Both forms also hold the answers to the bank's questionnaire. */
interface CommonValues {
  readonly password: string
  readonly confirmPassword: string
  readonly acceptTerm: boolean
  readonly captchaCode: string
}

export interface ClientValues extends CommonValues {
  readonly username: string
  readonly signTypeSMS: boolean
  readonly signTypeScratchCard: boolean
  readonly phoneType: string
  readonly phoneNumber: string
  readonly sessionKeysType: string
  readonly deliveryType: string
  readonly cardNumber: string
}

export interface NotClientValues extends CommonValues {
  readonly userName: string
  readonly phone: string
  readonly birthDate: string
}

export const clientForm = declareForm<ClientValues>('ClientRegistration')
export const notClientForm = declareForm<NotClientValues>('NotClientRegistration')

/** Puts saved values back into the fields. */
export const restoreFormFields = command<FormValues>(`${prefix}RESTORE_FORM_FIELDS`)

for (const form of [clientForm, notClientForm]) {
  form.handleRecord(registrationSlice.clearForm, (record, params) => {
    const cleared = params?.onlyFields ?? []
    const kept = Object.entries(record.values ?? {}).filter(([name]) => !cleared.includes(name))
    return { ...record, fields: {}, ...(record.values && { values: Object.fromEntries(kept) }) }
  })
  form.handleRecord(restoreFormFields, (record, saved) => ({
    ...record,
    values: { ...record.values, ...Object.fromEntries(Object.entries(saved).filter(([, value]) => !isEmpty(value))) },
  }))
}
