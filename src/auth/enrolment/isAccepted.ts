/*
 * Rejects an unticked consent switch with the message `registration/acceptTermsRequired`.
 */
import { check } from '@/forms/validation/check'
import { isTrue } from '@/forms/validation/validators'

export const isAccepted = check({ handler: isTrue, message: 'registration/acceptTermsRequired' })
