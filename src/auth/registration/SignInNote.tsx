/*
 * Tells a newly registered user whether sign-in will happen by itself, and offers a link that
 * closes the window.
 */
import { useSelector } from '@/core/store/hooks'
import type { TextKey } from '@/i18n/dictionary'
import { localize, Text } from '@/i18n/localize'
import { strEnd } from '@/i18n/plural'
import { localizeText } from '@/i18n/translate'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { registrationActions } from './registrationActions'

const seconds = ['numerals/after/sec1', 'numerals/after/sec2', 'numerals/after/sec5'] as const

/**
 * The window stays open unless mayClose resolves to a truthy value.
 */
const close = async () => (await registrationActions.mayClose()) && registrationActions.closeWindow()

/** Tells the new user how they will be signed in. */
export function SignInNote({ isAutomatic }: { readonly isAutomatic: boolean }) {
  const authTime = useSelector(({ registration }) => registration.authTime)
  // Undefined and null differ here. With undefined the automatic sign-in is still announced, using
  // the word for "several" and the plural form for 5; null switches to the plain text.
  const left = authTime ?? localizeText('common/several')
  return (
    <p>
      {isAutomatic && authTime !== null ? (
        localize.xml('registration/autoLogin', left, strEnd<TextKey>(authTime ?? 5, seconds))
      ) : (
        <Text k="registration/loginAt" />
      )}
      &nbsp;
      <StyledLink onClick={close}>
        <Text k="registration/atLoginPage" />
      </StyledLink>
      .
    </p>
  )
}
