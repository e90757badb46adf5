/*
 * Builds the side part of the sign-in page: a list of help links, the app badges, social networks,
 * rates, banners and news. The rows depend on the screen width, the bank's configuration and what
 * may be opened before sign-in. Heavier parts such as rates, news, chat and card transfers are
 * imported on demand, so their code isn't tied to the first display of the links.
 */
import { givenAddress } from '@/core/address'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { buildTypes, globals } from '@/core/globals'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/startText'
import { FacebookIcon } from '@/icons/brands/FacebookIcon'
import { TelegramIcon } from '@/icons/brands/TelegramIcon'
import { TwitterIcon } from '@/icons/brands/TwitterIcon'
import { VkIcon } from '@/icons/brands/VkIcon'
import { ChatIcon } from '@/icons/contacts/ChatIcon'
import { HomeIcon } from '@/icons/contacts/HomeIcon'
import { PhoneIcon } from '@/icons/contacts/PhoneIcon'
import { QuestionsIcon } from '@/icons/contacts/QuestionsIcon'
import { RatesIcon } from '@/icons/contacts/RatesIcon'
import { CardTransferIcon } from '@/icons/payments/CardTransferIcon'
import { SecurityIcon } from '@/icons/settings/SecurityIcon'
import { rowTile } from '@/icons/tiles/tile'
import { AppStoreBadges } from '@/map/AppStoreBadges'
import { isMapShown } from '@/map/points/mapConfig'
import { isChatAvailable } from '@/messaging/chat/ChatConfig'
import { canOpenPage } from '@/navigation/routeSelectors'
import { bannerAreaCodes } from '@/products/banners/bannerGrounds'
import { useData } from '@/ui/data/useData'
import { ListRow } from '@/ui/list/ListRow'
import { QuietBlock } from '@/ui/loader/QuietBlock'
import { dialledNumber } from '@/ui/text/addresses'
import { OutsideLink } from '@/ui/text/OutsideLink'
import { LoginBanners } from './LoginBanners'

/**
 * Adds the help entry to the shared Configs type by declaration merging. Both levels are optional,
 * so readers must allow for a missing entry.
 */
declare module '@/core/data/configs' {
  interface Configs {
    /** The address of the page with questions and answers. */
    readonly help?: { readonly faq?: string }
  }
}

/** The banners of the foot may arrive late: they move nothing there. */
const bannerGrounds = [bannerAreaCodes.IC_AUTH_MIDDLE, bannerAreaCodes.MOB_AUTH]
const networks = [VkIcon, TelegramIcon, TwitterIcon, FacebookIcon]
/**
 * The row pictures are made once for the module and shared by all renders.
 */
const phonePicture = rowTile(PhoneIcon)
const tokenPicture = rowTile(SecurityIcon)
const pointsPicture = rowTile(HomeIcon)
const ratesPicture = rowTile(RatesIcon, 'green')
/**
 * Hands over the component and not the module, as QuietBlock gets a function that loads what it is
 * to show. The block is rendered on wide screens only.
 */
const loadRates = () => import('@/map/rates/RatesTable').then(module => module.SignInRates)
/**
 * Serves both the permission check and the link of the row, so the two can't come to name
 * different pages.
 */
const tokenMenu = '/user/keyvane/manage'
const questionsPicture = rowTile(QuestionsIcon, 'green')
const cardsPicture = rowTile(CardTransferIcon)
/**
 * The import starts at the click, and the frame opens once the module has arrived. A customer who
 * doesn't use the row doesn't cause this import.
 */
const openCardToCard = () =>
  import('@/transfers/cardToCard/frames/p2pFrameSlice').then(module => module.p2pFrameActions.open())
const chatPicture = rowTile(ChatIcon)
const openChat = () => import('@/messaging/chat/openChat').then(module => module.openChat())
const loadNews = () => import('@/messaging/news/NewsBlock').then(module => module.NewsBlock)

/**
 * The BRAND design shows a caption with four icons that aren't links. Another design shows a
 * single link with the VK icon, and only if an address is configured.
 */
function SocialNetworks() {
  const isOfBrand = globals.design === buildTypes.DESIGN_MODE.BRAND
  // Without this return, a design other than BRAND would render a link with no address.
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
export function BankLinks() {
  // Takes the first of the bank's numbers. The empty list stands in until there are contacts,
  // since undefined can't be destructured; phone is then undefined and its row is left out.
  const [phone] = useData(dataIds.BRANCHES_CONTACTS).tarvikBankTel ?? []
  // A narrow screen adds the rates row, and the map row where the map is shown. It leaves out the
  // app captions, the social networks and the rates table.
  const mobile = useIsNarrow()
  const faq = useSelector(state => selectData(dataIds.CONFIGS)(state).help?.faq)
  const hasMap = useSelector(isMapShown)
  // Compares with true, so a missing configuration or flag gives a plain false and the row stays
  // hidden.
  const hasCardToCard = useSelector(
    state => selectData(dataIds.CONFIGS)(state).p2pTransferConfig?.p2pTransferAvailableNoAuth === true,
  )
  const hasChat = useSelector(isChatAvailable)
  // Follows the route rules for the token menu, so the row isn't offered where the page can't be
  // opened.
  const hasToken = useSelector(canOpenPage(tokenMenu))
  // The list is rendered only if it has a row, so no empty list element appears. hasMap is missing
  // from the condition because its row also needs a narrow screen, and that alone already brings
  // the rates row.
  return (
    <aside className="ryx-login__links">
      {(mobile || hasCardToCard || hasToken || hasChat || phone || faq) && (
        <ul className="ryx-login__help">
          {mobile && hasMap && <ListRow picture={pointsPicture} title={<Text k="points/atms" />} to="/points" />}
          {mobile && <ListRow picture={ratesPicture} title={<Text k="login/rates" />} to="/exchangeRates" />}
          {hasCardToCard && (
            <ListRow
              picture={cardsPicture}
              title={<Text k="login/cardToCard" />}
              text={<Text k="login/cardToCardStart" />}
              onClick={openCardToCard}
            />
          )}
          {hasToken && <ListRow picture={tokenPicture} title={<Text k="user/keyvane/menu" />} to={tokenMenu} />}
          {hasChat && <ListRow picture={chatPicture} title={<Text k="chat/chatWithBank" />} onClick={openChat} />}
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
      {!mobile && <QuietBlock load={loadRates} />}
      <LoginBanners groundIds={bannerGrounds} isAtFoot />
      <QuietBlock load={loadNews} />
    </aside>
  )
}
