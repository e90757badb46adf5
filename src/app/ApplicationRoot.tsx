import { useCallback, useEffect, useRef, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { globals } from '@/core/globals'
import { omniEvents } from '@/core/omni/omniEvents'
import { sessionService } from '@/core/session/sessionService'
import { sessionTimer } from '@/core/session/sessionTimer'
import { localStore } from '@/core/storage/localStore'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { mergeClasses } from '@/core/utils/classNames'
import { timeout } from '@/core/utils/timing/async'
import { openFirstPage } from '@/core/utils/timing/firstPage'
import { useLazy } from '@/core/utils/useLazy'
import { localeConstants } from '@/i18n/locale'
import { localeService } from '@/i18n/translate'
import { antifraud } from '@/platform/device/antifraud'
import { device } from '@/platform/device/device'
import { AppLoader } from '@/platform/loader/appLoader'
import { LoaderOverlay } from '@/platform/loader/LoaderOverlay'
import { PopupView } from '@/ui/modal/PopupView'
import { AppShell } from './router/AppShell'
import { appStart } from './start/appStart'
import { fetchAhead } from './start/fetchAhead'
import { laterCode } from './start/laterCode'
import { takeLateSession } from './start/lateSession'
import { dropStaleSession, keepLivenessMark } from './start/liveness'
import { startState } from './start/startState'
import { UnavailablePage } from './UnavailablePage'
import './ApplicationRoot.css'

/** A page that is ready is drawn under the loader, an open one can be used. */
type Stage = 'starting' | 'ready' | 'open' | 'unavailable'

function storedClientName(): string {
  const name = localStore.get('welcomeUserName')
  return typeof name === 'string' ? name : ''
}

/** The next start uses some of this before the bank has answered. */
function cacheConfigs() {
  const configs: unknown = selectData(dataIds.CONFIGS)(getState())
  if (typeof configs === 'object' && configs !== null && 'appConfig' in configs && configs.appConfig) {
    localStore.set('configsCache', configs)
  }
}

const followCustomer = ({ type }: Event) => {
  void sessionService.updateSession()
  if (type === 'click') omniEvents.click()
  else omniEvents.keyPress()
}

/** A customer who only scrolls through a long text is at work, too. */
function followReader() {
  // The session is counted in seconds, and a scroll tells of itself much more often.
  if (Date.now() - sessionTimer.timeStart >= 1000) void sessionService.updateSession()
}

function useStart(): readonly [stage: Stage, start: () => Promise<void>] {
  const [stage, setStage] = useState<Stage>('starting')
  const lastRun = useRef(0)
  const start = useCallback(async () => {
    lastRun.current += 1
    const run = lastRun.current
    setStage('starting')
    startState.set(true)
    if (run === 1) AppLoader.showStartLoader()
    else AppLoader.showMainLoader(true)
    if (globals.emulatePlugins) {
      const { pluginEmulation } = await import('@/platform/device/pluginEmulation')
      await pluginEmulation.init()
    }
    const isAnswered = await appStart()
    if (run === lastRun.current) {
      startState.set(false)
      setStage(isAnswered ? 'ready' : 'unavailable')
      cacheConfigs()
    }
    const isOpen = AppLoader.hideMainLoader()
    antifraud.start(selectData(dataIds.CONFIGS)(getState()))
    if (isAnswered) fetchAhead()
    await isOpen
    // The loader still fades, and the customer may be tapping already.
    await timeout()
    openFirstPage()
    if (!isAnswered || run !== lastRun.current) return
    setStage('open')
    // What fails to load here is requested again at the sign-in.
    laterCode.loadAll().catch(() => undefined)
  }, [])
  return [stage, start]
}

/** The widgets of the chat and the banners of push messages. No page waits for them. */
const loadMessaging = () => import('@/messaging/MessagingLayer').then(module => module.MessagingLayer)

/** The root component. It starts the client, and starts it again after each sign-out. */
export function ApplicationRoot() {
  const [stage, start] = useStart()
  const userIsAuthorized = useSelector(state => state.app.userIsAuthorized)
  const shownLoader = useSelector(({ appLoader }) => (appLoader.isVisible ? appLoader.type : null))
  const isDrawn = stage === 'ready' || stage === 'open'
  const Messaging = useLazy(loadMessaging, stage === 'open')
  const wasKnown = useRef(false)

  useEffect(() => {
    device.hideSplashScreen()
    dropStaleSession()
    keepLivenessMark()
    takeLateSession(start)
    void start()
    localeService.setLocale(localStore.get(localeConstants.misc.cacheId), false)
    document.addEventListener('click', followCustomer)
    document.addEventListener('keydown', followCustomer)
    document.addEventListener('pointerdown', followReader, { passive: true })
    document.addEventListener('wheel', followReader, { passive: true })
  }, [start])

  useEffect(() => {
    const isSignOut = wasKnown.current && userIsAuthorized === null
    wasKnown.current = userIsAuthorized !== null
    if (isSignOut) void start()
  }, [userIsAuthorized, start])

  return (
    <div className={mergeClasses('ryx-app', stage === 'starting' && 'ryx-app--starting')}>
      {isDrawn && (
        <div
          className={mergeClasses('app-start-component', {
            'app-start-component-w-loader': shownLoader !== null,
            'app-start-component-w-loader--page': shownLoader === 'PAGE',
            'app-start-component-w-loader--main': shownLoader === 'MAIN',
          })}
        >
          <AppShell />
        </div>
      )}
      {stage === 'unavailable' && <UnavailablePage onRetry={start} />}
      {Messaging && <Messaging />}
      <PopupView />
      <LoaderOverlay clientName={storedClientName()} />
    </div>
  )
}
