/*
 * Takes a new PIN in a settings form, has setupUsersPIN set it, and returns to the PIN page on
 * success.
 */
import { dataIds } from '@/core/data/dataIds'
import { declareForm } from '@/forms/state/declareForm'
import { navigation } from '@/platform/navigation'
import { RequireData } from '@/ui/data/RequireData'
import { SettingsForm } from '../access/SettingsForm'
import { PinFields } from '../credentials/CredentialFields'
import type { PinValues } from '../credentials/credentialRules'
import { setupUsersPIN } from './pinAuth'

const form = declareForm<PinValues>('PINCode')

async function setPin({ newPIN = '' }) {
  const { status } = await setupUsersPIN(newPIN)
  // After a cancelled attempt the typed values stay for another try. A failure empties the form
  // but stays on this page, and only a PIN that was set leads on.
  if (status !== 'cancelled') form.reset()
  if (status === 'set') navigation.move('/user/pin/manage')
}

export const PinSetupPage = () => (
  <RequireData types={[dataIds.USER]}>
    <SettingsForm form={form} button="user/pin/set/btnLabel" onSubmit={setPin}>
      <PinFields form={form} praises={false} />
    </SettingsForm>
  </RequireData>
)
