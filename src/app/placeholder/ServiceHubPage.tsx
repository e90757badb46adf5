import { Text } from '@/i18n/localize'
import type { PageProps } from '@/navigation/types'
import { confirmSignOut } from '@/platform/dialogs/confirmSignOut'
import { Button } from '@/ui/button/Button'
import { PlaceholderPage } from './PlaceholderPage'

/** The way out of the client, until the phone's settings are built. */
export const ServiceHubPage = ({ route }: PageProps) => (
  <PlaceholderPage route={route}>
    <Button classModifiers="outline" onClick={confirmSignOut}>
      <Text k="user/mobile-logout" />
    </Button>
  </PlaceholderPage>
)
