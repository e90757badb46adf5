import type { PageAddress } from '@/core/address'
import { useSelector } from '@/core/store/hooks'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { canOpenPage } from '@/navigation/routeSelectors'
import { navigation } from '@/platform/navigation'
import { Button } from '@/ui/button/Button'

interface NewProductButtonProps {
  readonly page: PageAddress
  readonly text: TextKey
}

/** Leads to a page on which a product is opened, if the customer may open that page. */
export function NewProductButton({ page, text }: NewProductButtonProps) {
  const canOpen = useSelector(canOpenPage(page))
  return (
    canOpen && (
      <Button onClick={() => navigation.move(page)}>
        <Text k={text} />
      </Button>
    )
  )
}
