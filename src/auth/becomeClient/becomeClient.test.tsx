/*
 * Tests the path to becoming a client against the sandbox bank: the mapping of questionnaire
 * answers, the registration dialogs, the contract check and the guard around product pages. All
 * but the first test start from signInAsNewcomer, which sets up the bank's side before the store
 * fetches anything. They then act through the rendered page, inject faults by request path, and
 * check the screen, the store or the bank's own application record.
 */
import { applicationOf } from '@sandbox/auth/enrolment/application'
import { fatcaQuestions } from '@sandbox/auth/enrolment/fatcaQuestions'
import { sees, tap } from '@test/atSignInPage'
import { renderPage } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { act, screen } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { rsaEncrypt } from '@/core/crypto/rsa'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import type { ClientRegistrationState } from '@/core/serverValues'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import { dismissTopLayer } from '@/platform/layers'
import { PopupView } from '@/ui/modal/PopupView'
import { checkContract } from './application'
import { ClientRegistrationDialog } from './ClientRegistrationDialog'
import { mapInitialValues, questionsOf, withAnswers, withFields } from './fatcaModel'
import { goToStep } from './fatcaSlice'
import { PendingDialog } from './PendingDialog'
import { becomeClientServices, withBecomeClientGuard } from './withBecomeClientGuard'

async function signInAsNewcomer(state: ClientRegistrationState) {
  const sandbox = await signInAtSandbox()
  const [customer] = sandbox.bank.customers
  if (!customer) throw new Error('No customer')
  // Both changes to the bank come before the fetch below. Otherwise the store would hold the user
  // as he was before he became a newcomer.
  customer.isNewcomer = true
  // Object.assign returns the same object that it changes, so a test can later read from it what
  // the bank has saved.
  const application = Object.assign(applicationOf(sandbox.bank, customer), { state })
  await Promise.all([fetchData([dataIds.CONFIGS, dataIds.USER]), loadAllTexts()])
  return { ...sandbox, application }
}

it('sends days as they were typed, and a dependent answer only while it is asked', () => {
  const fatca = withFields(fatcaQuestions)
  const sent = (resident: string) => {
    // Midnight at +12:00 is still 31 January in UTC. The expected 01.02.2015 therefore shows that
    // the day is not converted between time zones.
    const values = { ...mapInitialValues(fatca), 11: resident, 22: '2015-02-01T00:00:00+12:00' }
    const questions = questionsOf(withAnswers(fatca, { ...values, depReq: { 11: { 12: 'Армения' } } }))
    return questions.flatMap(one => [one, ...one.childs]).map(({ answer }) => answer)
  }
  expect(sent('Да')).toEqual(['Да', 'Армения', '', '125080, Россия, Москва, ул. Садовая, 12', '01.02.2015', ''])
  // Question 12 still has its typed value here, but "Нет" to question 11 no longer asks it, so it
  // goes out empty.
  expect(sent('Нет').slice(0, 2)).toEqual(['Нет', ''])
})

it('loads a failed questionnaire again, checks all pages on the last one, and keeps the answers when it is left', async () => {
  const { faults, application } = await signInAsNewcomer('STARTED')
  // The person resumes on page 2, the last one, with question 11 on page 0 unanswered. Sending
  // from there must therefore lead back to page 0.
  Object.assign(application, {
    currentPage: 2,
    answers: new Map<string, unknown>([
      ['22', '01.02.2015'],
      ['31', ['Пенсия']],
    ]),
  })
  faults.add({ path: 'v1/clientregistration/fatca', status: 500, times: 1 })
  const { unmount } = renderPage(<ClientRegistrationDialog onClose={() => undefined} />)
  await sees('Ошибка при получении данных')
  await tap(localizeText('common/reload'))
  await tap('Подтверждаю')
  await tap('Отправить')
  await sees('Налоговое резидентство')
  await sees('обязательно')
  await tap('Нет')
  await tap('Далее')
  await tap('Далее')
  faults.add({ path: 'v1/clientregistration/fatca', status: 502, times: 1 })
  await tap('Отправить')
  await vi.waitFor(() => expect(getState().popup.text).toMatch(/Нет связи с банком/))
  await sees('Источники дохода')
  // Leaves from another page than the one resumed at, so that the saved page 0 can only come from
  // this visit.
  act(() => goToStep(0))
  unmount()
  await vi.waitFor(() => expect([application.currentPage, application.answers.get('11')]).toEqual([0, 'Нет']))
})

it('leaves the application closed until the person asks for it', async () => {
  await signInAsNewcomer('STARTED')
  const { unmount } = renderPage(<PendingDialog />)
  await sees('Налоговое резидентство')
  dismissTopLayer()
  await vi.waitFor(() => expect(getState().remoteIdentification.isApplicationLeft).toBe(true))
  unmount()
  const { container } = renderPage(<PendingDialog />)
  // Waits for the registration state, so that the empty container is not merely that of a dialog
  // whose data is still to come.
  await fetchData([dataIds.CLIENT_REGISTRATION_STATE])
  expect([container.childElementCount, screen.queryByRole('dialog')]).toEqual([0, null])
})

it('accepts a PDF as the contract, but no error', async () => {
  const { faults } = await signInAsNewcomer('STARTED')
  apiClient.encryptLinksWith(rsaEncrypt)
  expect(await checkContract()).toBe(true)
  faults.add({ path: 'v1/clientregistration/contractpdf', status: 404 })
  expect(await checkContract()).toBe(false)
})

it.each([
  ['NOT_STARTED', 'Стать клиентом', 'Подтверждение личности'],
  ['STARTED', 'Стать клиентом', 'Налоговое резидентство'],
  ['APPLICATION_SENT', 'ОК', undefined],
  ['APPLICATION_ERROR', 'ОК', undefined],
] as const)('guards a page in the state %s, with one question', async (state, answer, next) => {
  await signInAsNewcomer(state)
  // The spies call through to the real popups, so the buttons can still be tapped. They are set
  // before the render to catch a question asked at once.
  const dialogs = [vi.spyOn(popupService, 'showConfirm'), vi.spyOn(popupService, 'showAlert')]
  const Page = withBecomeClientGuard(becomeClientServices.OpenCard)(PopupView)
  renderPage(<Page />)
  await tap(answer)
  if (next) await sees(next)
  else await vi.waitFor(() => expect(getState().routing.location.pathname).toBe('/main'))
  // Confirmations and alerts are counted together: a second popup of either kind fails the test.
  expect(dialogs.flatMap(({ mock }) => mock.calls)).toHaveLength(1)
  vi.restoreAllMocks()
})
