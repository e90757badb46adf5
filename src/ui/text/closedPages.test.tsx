/*
 * Renders one address through four kinds of link and checks which survive for a signed-out and a
 * signed-in customer. The routes and the sign-in are shared state, so the order of the steps in
 * the test matters.
 */
import { renderRouted } from '@test/renderPage'
import { expect, test } from 'vitest'
import { givenAddress } from '@/core/address'
import { userActions } from '@/core/session/appSlice'
import { setRoutes } from '@/navigation/menuSlice'
import { StyledLink } from '../blocks/StyledLink'
import { ListRow } from '../list/ListRow'
import { OutsideLink } from './OutsideLink'
import { PageLink } from './PageLink'

const routeTo = (path: string) => ({ path, link: `/${path}` })

/**
 * Each link has its own digit as text, so the returned text shows which of them are left. Both
 * values are read before unmount, which empties the container.
 */
function linksTo(address: string) {
  const to = givenAddress(address)
  const { container, unmount } = renderRouted(
    <>
      <PageLink to={to}>1</PageLink>
      <StyledLink to={to}>2</StyledLink>
      <ListRow to={to} title="3" />
      <OutsideLink href={to}>4</OutsideLink>
    </>,
  )
  const found = [container.querySelectorAll('a').length, container.textContent]
  unmount()
  return found
}

// Signed out, all four lead to the service page. After authorizeSuccess only "4" remains, because
// OutsideLink keeps its words in a span where the others render nothing.
test('nothing leads a signed-in customer to a page that is closed, and words of a sentence stay as text', () => {
  setRoutes([routeTo('cards')], [routeTo('cards'), routeTo('service/:serviceId')])
  expect(linksTo('/service/7?amount=1')).toEqual([4, '1234'])
  userActions.authorizeSuccess()
  expect(linksTo('/service/7?amount=1')).toEqual([0, '4'])
  expect(linksTo('/cards?item=1')).toEqual([4, '1234'])
  expect(linksTo('https://bank.example/service/7')).toEqual([4, '1234'])
})
