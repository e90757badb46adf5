import { useEffect, useState } from 'react'
import { useSelector } from 'react-redux'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import type { RootState } from '@/core/store/state'
import { photo } from '@/i18n/details'
import { Text, useTranslator } from '@/i18n/localize'
import { SearchIcon } from '@/icons/controls/SearchIcon'
import { PersonIcon } from '@/icons/settings/PersonIcon'
import { NotificationBell } from '../bell/NotificationBell'
import { SearchWindow } from './SearchWindow'
import './MainPageSearchBlock.css'

function ProfileLink() {
  const translate = useTranslator()
  const picture = photo(useSelector(selectData(dataIds.USER_PHOTO)))
  return (
    <a className="ryx-round-button ryx-search-bar__profile" href="#/user" aria-label={translate('user/userInfo')}>
      {picture ? <img className="ryx-profile__img" src={picture} alt="" /> : <PersonIcon />}
    </a>
  )
}

const showsProfile = (state: RootState) =>
  !state.app.userIsAuthorized || selectData(dataIds.USER_SERVICES)(state).AvatarVisibilityDesc === true

/** The customer's picture, the search of the whole client and the bell. */
export function MainPageSearchBlock() {
  const hasProfile = useSelector(showsProfile)
  const isSignedIn = useSelector(({ app }: RootState) => app.userIsAuthorized)
  const isNarrow = useSelector(({ app }: RootState) => app.mobile)
  const [isSearching, setSearching] = useState(false)

  useEffect(() => {
    if (isSignedIn) void fetchData([dataIds.SERVICE_GROUPS, dataIds.SERVICES], true)
  }, [isSignedIn])

  return (
    <div className="ryx-search-bar">
      {hasProfile && isNarrow && <ProfileLink />}
      <button type="button" className="ryx-search-bar__search" onClick={() => setSearching(true)}>
        <SearchIcon />
        <Text k="app/search/open" />
      </button>
      {hasProfile && !isNarrow && <ProfileLink />}
      <NotificationBell />
      <SearchWindow isOpen={isSearching} onClose={() => setSearching(false)} />
    </div>
  )
}
