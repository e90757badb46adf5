import type { ReactNode } from 'react'
import { givenAddress } from '@/core/address'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { buildTypes, globals } from '@/core/globals'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { FacebookIcon } from '@/icons/brands/FacebookIcon'
import { TelegramIcon } from '@/icons/brands/TelegramIcon'
import { TwitterIcon } from '@/icons/brands/TwitterIcon'
import { VkIcon } from '@/icons/brands/VkIcon'
import { PhoneIcon } from '@/icons/contacts/PhoneIcon'
import { QuestionsIcon } from '@/icons/contacts/QuestionsIcon'
import { rowTile } from '@/icons/tiles/tile'
import { AppStoreBadges } from '@/map/AppStoreBadges'
import { useData } from '@/ui/data/useData'
import { ListRow } from '@/ui/list/ListRow'
import { dialledNumber } from '@/ui/text/linkify'
import { OutsideLink } from '@/ui/text/OutsideLink'

declare module '@/core/data/configs' {
  interface Configs {
    /** Where questions are answered. */
    readonly help?: { readonly faq?: string }
  }
}

const networks = [VkIcon, TelegramIcon, TwitterIcon, FacebookIcon]
const phonePicture = rowTile(PhoneIcon)
const questionsPicture = rowTile(QuestionsIcon, 'green')

function SocialNetworks() {
  const isOfBrand = globals.design === buildTypes.DESIGN_MODE.BRAND
  if (!isOfBrand && !globals.socialPageUrl) return null
  return (
    <p className="ryx-login__social">
      {isOfBrand ? (
        <>
          <Text k="login/social" />
          {networks.map(Network => (
            <Network key={Network.name} width={20} />
          ))}
        </>
      ) : (
        <OutsideLink href={globals.socialPageUrl}>
          <VkIcon width={20} />
          <Text k="login/social" />
        </OutsideLink>
      )}
    </p>
  )
}

/** Help for those who can't sign in, and the bank's apps. */
export function BankLinks({ children }: { readonly children?: ReactNode }) {
  const [phone] = useData(dataIds.BRANCHES_CONTACTS).tarvikBankTel ?? []
  const mobile = useIsNarrow()
  const faq = useSelector(state => selectData(dataIds.CONFIGS)(state).help?.faq)
  return (
    <aside className="ryx-login__links">
      {(phone || faq) && (
        <ul className="ryx-login__help">
          {phone && (
            <ListRow
              picture={phonePicture}
              title={<Text k="login/callBank" />}
              text={phone}
              to={givenAddress(`tel:${dialledNumber(phone)}`)}
            />
          )}
          {faq && <ListRow picture={questionsPicture} title={<Text k="main/faqQuestion" />} to={givenAddress(faq)} />}
        </ul>
      )}
      <div className="ryx-login__apps">
        {!mobile && (
          <p>
            <Text k="login/apps" /> <Text k="login/appsSub" />
          </p>
        )}
        <AppStoreBadges />
      </div>
      {!mobile && <SocialNetworks />}
      {children}
    </aside>
  )
}
