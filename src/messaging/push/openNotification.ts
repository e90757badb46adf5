/*
 * Chooses by the kind of a notice where a tap leads, and hands the target to the deep links. The
 * target is stored first, and its handler runs only if nothing has to be read. News takes a route
 * of its own, since it may carry a link, need loading first, or be shown without a sign-in.
 */
import { dataIds } from '@/core/data/dataIds'
import { entityTypes } from '@/core/data/entityTypes'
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
import { noticeKindOf, type PushData } from './pushTypes'

const { DOC_FROM_PUSH, REQUEST_FROM_PUSH, URL_FROM_PUSH } = linkOrigins

const isSignedIn = () => getState().app.userIsAuthorized === true

/** Opens the target at once, or after the sign-in and after what the customer must read. */
function follow(target: string | undefined, origin: LinkOrigin = URL_FROM_PUSH) {
  if (!target) return
  deepLinks.setStateURL(target, origin)
  if (!hasToRead(getState())) deepLinks.customUrlHandler()
}

async function openNews(data: PushData) {
  if (data.news_link) return void openLink(data.news_link)
  const pageOf = (id: string | undefined) => noticeKindOf('news').page?.({ news_id: id })
  if (!isSignedIn() && data.need_auth === 'true') return follow(pageOf(data.news_id))
  // Without a sign-in the item comes from `news_id_on_auth`; if that is missing, there is no page
  // and nothing opens.
  const id = isSignedIn() ? data.news_id : data.news_id_on_auth
  const page = pageOf(id)
  if (!page) return
  // A push may name an item newer than the loaded news, so the list is then fetched anew before
  // the page opens.
  if (!selectNews(getState()).some(item => item.id === id)) {
    await AppLoader.fetchPageData(fetchData([{ id: dataIds.NEWS, forced: true }]))
  }
  // Asked again because the sign-in may have changed during the fetch.
  if (isSignedIn()) follow(page)
  else navigation.move(page)
}

/** Opens what a tapped push is about. */
export function openNotification({ type, data }: { readonly type: string; readonly data: PushData }) {
  const { push, page, document } = noticeKindOf(type)
  // Leaving before the mark is cleared keeps `openedByPush` true for kinds without a target.
  if (push === 'nothing') return
  notificationActions.unmarkAppAsOpenedByPush()
  // For "fpsNotify" with `doc_id` "7" the last branch stores "7" as DOC_FROM_PUSH;
  // "creditContractConfirm" has another document type and gives REQUEST_FROM_PUSH.
  if (push === 'news') void openNews(data)
  else if (push === 'page') follow(page?.(data))
  else follow(data.doc_id, document === entityTypes.OPERATION ? DOC_FROM_PUSH : REQUEST_FROM_PUSH)
}
