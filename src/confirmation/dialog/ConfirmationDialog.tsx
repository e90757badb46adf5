import type { ComponentType, ReactNode } from 'react'
import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react'
import { useSelector } from '@/core/store/hooks'
import { sameCustomer } from '@/core/store/reset'
import { getState } from '@/core/store/store'
import { endStep, historyStep } from '@/platform/browserSteps'
import { headerActions } from '@/platform/header/headerSlice'
import { navigation } from '@/platform/navigation'
import { useLocation } from '@/platform/routerAdapter'
import { ModalContainer } from '@/ui/modal/ModalContainer'
import { ConfirmCodeModal } from '../code/ConfirmCodeModal'
import { type Confirmation, confirmationActions } from '../confirmationSlice'
import { ConfirmLoginStep } from '../credentials/ConfirmLoginStep'
import { ConfirmPasswordStep } from '../credentials/ConfirmPasswordStep'
import { confirmSteps } from '../flow/confirmSteps'
import { stepOf } from '../flow/stepOf'
import { ChooseSignStep } from '../steps/ChooseSignStep'
import { CodeConfirmStep } from '../steps/CodeConfirmStep'
import { RedirectConfirmStep } from '../steps/RedirectConfirmStep'
import { WarningStep } from '../steps/WarningStep'

type ResultPage = ComponentType<{ readonly confirmation: Confirmation; readonly onClose: () => void }>

const shownStep = ({ params, response }: Confirmation) => stepOf(params, response)

/** What the dialog shows for a step. */
function contentOf(confirmation: Confirmation, close: () => void, Result: ResultPage): ReactNode {
  const { params, response } = confirmation
  switch (shownStep(confirmation)) {
    case 'login':
      return <ConfirmLoginStep confirmation={confirmation} />
    case 'password':
      return <ConfirmPasswordStep confirmation={confirmation} />
    case 'chooseSign':
      return <ChooseSignStep confirmation={confirmation} />
    case 'warning':
    case 'questionnaire':
      return <WarningStep confirmation={confirmation} />
    case 'validate':
      return response?.type === 'sms' || response?.type === 'fps' ? (
        <ConfirmCodeModal confirmation={confirmation} onCloseModal={close} />
      ) : (
        <CodeConfirmStep confirmation={confirmation} onCloseModal={close} />
      )
    case 'redirect':
      return params?.type === 'doc' ? <RedirectConfirmStep confirmation={confirmation} /> : null
    case 'success':
      return params?.type === 'doc' ? <Result confirmation={confirmation} onClose={close} /> : null
    default:
      return null
  }
}

/** The step of the browser's history at which a document was sent. */
interface Place {
  readonly pathname: string
  readonly step: number
}

/**
 * Leaves the result for the main page, unless the customer's page has already opened another one. No way back leads to
 * the form then.
 */
async function leaveResult({ params, response }: Confirmation, { pathname, step }: Place) {
  const { location } = getState().routing
  if (!(await confirmSteps.confirmSuccess(params, response))) return
  headerActions.setParams({ hideHeader: false })
  const isOnItsPage = location.pathname === pathname
  if (isOnItsPage && !params?.staysOnPage && getState().routing.location === location) navigation.move('/main')
  if (historyStep() > step) endStep(step)
}

/** Ends an open step when the session ends. If a step is being sent then, the flow ends it. */
function useSessionEnd(confirmation: Confirmation) {
  const latest = useRef(confirmation)
  useLayoutEffect(() => {
    if (confirmation.visible) latest.current = confirmation
  })
  useEffect(() => {
    if (!confirmation.visible) return
    const isSameCustomer = sameCustomer()
    return () => {
      const { params, response, operationInProgress } = latest.current
      const isOpenStep = !operationInProgress && shownStep(latest.current) !== 'success'
      if (!isSameCustomer() && isOpenStep) params?.onClose?.(response)
    }
  }, [confirmation.visible])
}

/** The one window in which documents are signed and their results are shown. */
export function ConfirmationDialog({ resultPage }: { readonly resultPage: ResultPage }) {
  const confirmation = useSelector(state => state.confirmation)
  const { visible, params, response, operationInProgress, confirmType } = confirmation
  const { pathname } = useLocation()
  const openedAt = useRef<Place>(undefined)
  const isLeaving = useRef(false)
  const isResult = shownStep(confirmation) === 'success'
  useSessionEnd(confirmation)

  /** Does nothing while something is being sent: the outcome has to come first. */
  const close = () => {
    if (operationInProgress || isLeaving.current) return
    if (!isResult) {
      confirmSteps.giveUp(params, response)
      return
    }
    isLeaving.current = true
    void leaveResult(confirmation, openedAt.current ?? { pathname, step: historyStep() }).finally(() => {
      isLeaving.current = false
    })
  }

  const closeWithPage = useEffectEvent(close)
  useEffect(() => {
    if (!visible) {
      openedAt.current = undefined
      // If the session has ended, a question that the page was asking is never answered.
      isLeaving.current = false
    } else if (openedAt.current === undefined) openedAt.current = { pathname, step: historyStep() }
    else if (openedAt.current.pathname !== pathname && !operationInProgress) closeWithPage()
  }, [visible, pathname, operationInProgress])

  // The customer agrees to the fee with the document, so its step isn't shown. Only a document has a result to show.
  const step = visible ? shownStep(confirmation) : undefined
  const goOn = useEffectEvent(() => {
    if (step === 'success' && params?.type !== 'doc') close()
    if (step !== 'commission' || confirmType === step) return
    confirmationActions.setType(step)
    confirmSteps.confirmCommission({ confirmToken: response?.confirm?.confirmToken }, params)
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs once for each answer
  useEffect(goOn, [step, response])

  const content = visible && params?.type ? contentOf(confirmation, close, resultPage) : null
  if (!content) return null
  return (
    <ModalContainer
      isConfirmation
      isOpen
      page={step}
      onRequestClose={event => event && close()}
      hideBar={isResult}
      unDraggable={isResult}
      hiddenCloseButton={isResult}
      toY={isResult ? 0.1 : undefined}
      classModifiers={isResult ? ['product', 'result'] : 'confirm'}
    >
      {content}
    </ModalContainer>
  )
}
