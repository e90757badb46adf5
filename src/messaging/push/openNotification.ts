import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import { type LinkOrigin, linkOrigins } from '@/navigation/deepLink/customUrlSlice'
import { deepLinks } from '@/navigation/deepLink/deepLinks'
import { AppLoader } from '@/platform/loader/appLoader'
import { navigation } from '@/platform/navigation'
import { openLink } from '@/platform/openLink'
import { hasToRead } from '../mail/mustRead'
import { selectNews } from '../news/newsItems'
import { notificationActions } from './notificationsSlice'
import { leadsToPage, type PushData, type PushType, pageOfPush } from './pushTypes'

const isSignedIn = () => getState().app.userIsAuthorized === true

/** Opens the target at once, or after the sign-in and after what the customer must read. */
function follow(target: string | undefined, origin: LinkOrigin = linkOrigins.URL_FROM_PUSH) {
  if (!target) return
  deepLinks.setStateURL(target, origin)
  if (!hasToRead(getState())) deepLinks.customUrlHandler()
}

async function openNews(data: PushData) {
  if (data.news_link) return void openLink(data.news_link)
  if (!isSignedIn() && data.need_auth === 'true') return follow(pageOfPush('news', data))
  const id = isSignedIn() ? data.news_id : data.news_id_on_auth
  const page = pageOfPush('news', { news_id: id })
  if (!page) return
  if (!selectNews(getState()).some(item => item.id === id)) {
    await AppLoader.fetchPageData(fetchData([{ id: dataIds.NEWS, forced: true }]))
  }
  if (isSignedIn()) follow(page)
  else navigation.move(page)
}

/** Types that don't simply open their page. */
const ownHandlers = new Map<string, (data: PushData) => unknown>(
  Object.entries({
    news: openNews,
    creditContractConfirm: ({ doc_id }) => follow(doc_id, linkOrigins.REQUEST_FROM_PUSH),
    fpsNotify: ({ doc_id }) => follow(doc_id, linkOrigins.DOC_FROM_PUSH),
    fpsDocumentNotify: data => data.redirect_fps_service === 'true' && follow(pageOfPush('fpsDocumentNotify')),
  } satisfies Partial<Record<PushType, (data: PushData) => unknown>>),
)

/** Opens what a tapped push is about. */
export function openNotification({ type, data }: { readonly type: string; readonly data: PushData }) {
  const ownHandler = ownHandlers.get(type)
  if (!ownHandler && !leadsToPage(type)) return
  notificationActions.unmarkAppAsOpenedByPush()
  if (ownHandler) ownHandler(data)
  else follow(pageOfPush(type, data))
}
