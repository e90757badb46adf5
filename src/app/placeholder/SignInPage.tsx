/*
 * Draws the welcome page with one button that opens a demo session: the answer's token and key go
 * to `apiClient`, and its user id to `onLoginSuccess`.
 */
import { useState } from 'react'
import { onLoginSuccess } from '@/auth/session/onLoginSuccess'
import { apiClient } from '@/core/api/apiClient'
import { Text } from '@/i18n/localize'
import { Button } from '@/ui/button/Button'
import { WelcomePage } from '../StartPage'

interface DemoSession {
  readonly authToken: string
  readonly authKey: string
  readonly userId: string
}

async function signInAsDemoCustomer() {
  const { authToken, authKey, userId } = await apiClient.post<DemoSession>('v1/auth/demoSession')
  // Comes first, so that what `onLoginSuccess` requests can use the new session.
  apiClient.setToken(authToken, authKey)
  await onLoginSuccess({ userId })
}

/** Signs the demo customer in, until the sign-in is built. */
export function SignInPage() {
  const [isBusy, setBusy] = useState(false)
  const signIn = () => {
    setBusy(true)
    signInAsDemoCustomer().catch((error: unknown) => {
      console.error(error)
      // Only a failure frees the button; after a success it stays disabled.
      setBusy(false)
    })
  }
  return (
    <WelcomePage>
      <Button disabled={isBusy} onClick={signIn}>
        <Text k="login/enter" />
      </Button>
    </WelcomePage>
  )
}
