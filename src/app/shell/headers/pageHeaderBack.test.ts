/*
 * Checks where the header's arrow leads, using the real store and router history. Each test visits
 * some addresses, calls goBackFromPage and reads the resulting location from the state.
 */
import { beforeEach, expect, test } from 'vitest'
import { appActions, userActions } from '@/core/session/appSlice'
import { getState } from '@/core/store/store'
import { addRouterHistory } from '@/history/routerHistory'
import { routerHistory } from '@/platform/routerAdapter'
import { stepsActions } from '@/ui/steps/stepsSlice'
import { goBackFromPage } from './pageHeaderBack'

function visit(...addresses: readonly string[]) {
  for (const address of addresses) {
    // The push must come first, because the entry added to the history is the location that the
    // state holds afterwards.
    routerHistory.push(address)
    addRouterHistory(getState().routing.location)
  }
}

const currentPage = () => {
  const { pathname, search } = getState().routing.location
  return pathname + search
}

beforeEach(() => {
  userActions.authorizeSuccess()
})

// In the first case "/cards" has a single segment, so the rule's route wins over the visited page.
// In the second the previous entry differs only in its query, so the search goes one further, to
// "/services?tab=1".
test.each([
  { visited: ['/history/old', '/cards'], rule: { backRoute: '/main' }, leads: '/main' },
  { visited: ['/services?tab=1', '/service/7', '/service/7?step=2'], rule: {}, leads: '/services?tab=1' },
])('the arrow of $visited leads to $leads', ({ visited, rule, leads }) => {
  visit(...visited)
  goBackFromPage(rule)
  expect(currentPage()).toBe(leads)
})

test('inside a flow the arrow opens the previous step', () => {
  visit('/cards')
  stepsActions.initSteps(['one', 'two'])
  stepsActions.setNextStep()
  goBackFromPage({ backRoute: '/main' })
  expect([currentPage(), getState().steps.activeStep]).toEqual(['/cards', 'one'])
})

test('before the sign-in the arrow opens the sign-in page instead of a page that needs it', () => {
  appActions.checkLoginSessionFailure()
  visit('/news')
  goBackFromPage({ backRoute: '/bankServicesListMobile' })
  expect(currentPage()).toBe('/')
})
