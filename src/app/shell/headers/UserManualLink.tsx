import { dataIds } from '@/core/data/dataIds'
import { Text } from '@/i18n/localize'
import { HintIcon } from '@/icons/controls/HintIcon'
import { imagePath } from '@/platform/imagePath'
import { useData } from '@/ui/data/useData'

/** A link to the user manual. The bar only has room for an icon, so the text is for screen readers and the tip. */
export function UserManualLink() {
  const { userManual } = useData(dataIds.BRANCHES_CONTACTS)
  if (!userManual?.url) return null
  return (
    <a
      className="ryx-round-button"
      href={imagePath.getAbsolutePath(userManual.url)}
      target="_blank"
      rel="noopener noreferrer"
      title={userManual.description}
    >
      <HintIcon />
      <span className="ryx-unseen">{userManual.description ?? <Text k="bankInfo/userGuide" />}</span>
    </a>
  )
}
