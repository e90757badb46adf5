/*
 * Shows the letters of the folder whose address is the current path, under a row of chips that
 * move between folders. The path holds the choice: picking a chip navigates, and the new path
 * selects the folder, remounts its data block and centres its chip. A folder is drawn from both
 * lists of letters, which are fetched again while it is open. Somebody signed out gets a link to
 * the sign-in instead.
 */
import { useEffect, useRef } from 'react'
import { shallowEqual } from 'react-redux'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { ports } from '@/core/ports'
import { useSelector } from '@/core/store/hooks'
import { Text, useTranslator } from '@/i18n/localize'
import { canOpenPage } from '@/navigation/routeSelectors'
import { navigation } from '@/platform/navigation'
import { useLocation } from '@/platform/routerAdapter'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { Button } from '@/ui/button/Button'
import { Chips } from '@/ui/chips/Chips'
import { RequireData } from '@/ui/data/RequireData'
import { Page } from '@/ui/page/Page'
import { PagedList } from '../lists/PagedList'
import { counterOf, folded } from './conversations'
import { folders } from './folders'
import { MailListItem } from './MailListItem'
import { openModalWriteMail } from './mailWindow'
import { useLetters } from './useLetters'

function MailList({ holds }: Pick<(typeof folders)[number], 'holds'>) {
  // The whole set is kept beside the folder's own letters, because one conversation can be spread
  // over several folders; both the folding and the counter follow replies through all of them.
  const letters = useLetters()
  const { mailInfo } = useSelector(selectData(dataIds.CONFIGS))
  return (
    <HeaderBlock>
      <PagedList
        entries={folded(letters.filter(holds), letters)}
        pageSize={mailInfo?.countList}
        emptyText="mails/emptyList"
        row={letter => <MailListItem key={letter.id} item={letter} counter={counterOf(letter, letters)} />}
      />
    </HeaderBlock>
  )
}

const SignInNote = () => (
  <HeaderBlock>
    <p className="ryx-message-list__empty">
      <StyledLink onClick={() => ports.moveToSignIn()}>
        <Text k="mails/signIn" />
      </StyledLink>
    </p>
  </HeaderBlock>
)

const renewalPause = 30_000

const allLetters = [dataIds.MAILS_INPUT, dataIds.MAILS_OUTPUT]

/** The bank announces no letters, nor those from another device, so an open folder asks for them. */
function useNewLetters(isOpen: boolean) {
  useEffect(() => {
    if (!isOpen) return
    // A hidden tab asks for nothing. The same function serves `visibilitychange`, so coming back
    // to the tab asks at once rather than up to 30 seconds later.
    const look = () => void (document.visibilityState === 'visible' && fetchData(allLetters))
    const timer = setInterval(look, renewalPause)
    document.addEventListener('visibilitychange', look)
    return () => {
      clearInterval(timer)
      document.removeEventListener('visibilitychange', look)
    }
  }, [isOpen])
}

export function MailsPage() {
  const { pathname } = useLocation()
  const translate = useTranslator()
  const isSignedIn = useSelector(({ app }) => app.userIsAuthorized === true)
  const { msgInBnkService } = useSelector(selectData(dataIds.USER_SERVICES))
  // `filter` makes a new array on each run, so without `shallowEqual` each change of the store
  // would draw the page again.
  const offered = useSelector(state => folders.filter(({ address }) => canOpenPage(address)(state)), shallowEqual)
  const folder = folders.find(({ address }) => address === pathname)
  const chips = useRef<HTMLDivElement>(null)
  // Nothing is renewed for somebody signed out, or at an address that belongs to no folder.
  useNewLetters(isSignedIn && folder !== undefined)
  // biome-ignore lint/correctness/useExhaustiveDependencies: each address has its own chip
  useEffect(() => {
    const row = chips.current
    const chosen = row?.querySelector('[aria-pressed="true"]')
    if (!row || !chosen) return
    // `scrollIntoView` would also shift the page.
    const { left, width } = chosen.getBoundingClientRect()
    // The row scrolls by the distance between two centres: with the row at 0 and 300 wide, and a
    // chip at 250 and 80 wide, `middle` is 150 and the shift is 250 + 40 - 150 = 140.
    const middle = row.getBoundingClientRect().left + row.clientWidth / 2
    row.scrollLeft += left + width / 2 - middle
  }, [pathname])
  const writeButton = isSignedIn && msgInBnkService && (
    <Button id="tarvikMailButton" onClick={() => openModalWriteMail()} text={<Text k="mails/writeMailMobile" />} />
  )
  return (
    <Page footer={writeButton}>
      <div ref={chips} className="ryx-chips-row">
        <Chips
          aria-label={translate('mails/header')}
          items={offered.map(({ address, name }) => ({ code: address, label: <Text k={name} /> }))}
          value={pathname}
          onPick={({ code }) => navigation.move(code)}
        />
      </div>
      {folder && isSignedIn && (
        <RequireData key={pathname} types={allLetters}>
          <MailList holds={folder.holds} />
        </RequireData>
      )}
      {!isSignedIn && <SignInNote />}
    </Page>
  )
}
