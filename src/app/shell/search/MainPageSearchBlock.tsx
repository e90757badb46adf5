/*
 * Draws the row with the profile link, the search button and the notifications, and holds whether
 * the search window is open. That state is the path on which the button was pressed, not a flag,
 * and it is compared with the current path at each render. The profile link stands before the
 * search on narrow pages and after it on wide ones.
 */
import { useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { photo } from '@/i18n/details'
import { Text, useTranslator } from '@/i18n/localize'
import { SearchIcon } from '@/icons/controls/SearchIcon'
import { PersonIcon } from '@/icons/settings/PersonIcon'
import { useLocation } from '@/platform/routerAdapter'
import { usePageData } from '@/ui/data/useData'
import { PageLink } from '@/ui/text/PageLink'
import { NotificationBell } from '../bell/NotificationBell'
import { SearchWindow } from './SearchWindow'
import './MainPageSearchBlock.css'

function ProfileLink() {
  const translate = useTranslator()
  const picture = photo(useSelector(selectData(dataIds.USER_PHOTO)))
  return (
    <PageLink className="ryx-round-button ryx-search-bar__profile" to="/user" aria-label={translate('user/userInfo')}>
      {picture ? <img className="ryx-profile__img" src={picture} alt="" /> : <PersonIcon />}
    </PageLink>
  )
}

/**
 * Before the sign-in the link is shown in any case. Afterwards the service must be exactly true,
 * so a missing value hides it.
 */
const showsProfile = (state: RootState) =>
  !state.app.userIsAuthorized || selectData(dataIds.USER_SERVICES)(state).AvatarVisibilityDesc === true

/** The customer's picture, the search of the whole client and the bell. */
export function MainPageSearchBlock() {
  const hasProfile = useSelector(showsProfile)
  const isSignedIn = useSelector(({ app }) => app.userIsAuthorized)
  const isNarrow = useIsNarrow()
  const { pathname } = useLocation()
  // The search belongs to the page on which it was opened.
  const [searchedOn, setSearchedOn] = useState<string>()

  // The hook is called in both cases, as React requires, but before the sign-in it asks for
  // nothing.
  usePageData(isSignedIn ? [dataIds.SERVICE_GROUPS, dataIds.SERVICES] : [])

  return (
    <div className="ryx-search-bar">
      {hasProfile && isNarrow && <ProfileLink />}
      <button type="button" className="ryx-search-bar__search" onClick={() => setSearchedOn(pathname)}>
        <SearchIcon />
        <Text k="app/search/open" />
      </button>
      {hasProfile && !isNarrow && <ProfileLink />}
      <NotificationBell />
      <SearchWindow key={pathname} isOpen={searchedOn === pathname} onClose={() => setSearchedOn(undefined)} />
    </div>
  )
}
