import { useCallback, useEffect, useRef, useState } from 'react'
import { useSelector } from 'react-redux'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { globals } from '@/core/globals'
import { omniSync } from '@/core/omni/omniSync'
import { sessionService } from '@/core/session/sessionService'
import { localStore } from '@/core/storage/localStore'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { mergeClasses } from '@/core/utils/classNames'
import { whenIdle } from '@/core/utils/timing/async'
import { loadAllTexts } from '@/i18n/dictionary'
import { localeConstants } from '@/i18n/locale'
import { localeService } from '@/i18n/translate'
import { antifraud } from '@/platform/device/antifraud'
import { device } from '@/platform/device/device'
import { AppLoader } from '@/platform/loader/appLoader'
import { LoaderOverlay } from '@/platform/loader/LoaderOverlay'
import { PopupView } from '@/ui/modal/PopupView'
import { AppShell } from './router/AppShell'
import { fetchFrame } from './shell/PageLayout'
import { appStart } from './start/appStart'
import { dropStaleSession, keepLivenessMark } from './start/liveness'
import { startState } from './start/startState'
import { UnavailablePage } from './UnavailablePage'
import './ApplicationRoot.css'

type Stage = 'starting' | 'ready' | 'unavailable'

function storedClientName(): string {
  const name = localStore.get('welcomeUserName')
  return typeof name === 'string' ? name : ''
}

/** The next start needs some of it before the bank has answered. */
function cacheConfigs() {
  const configs: unknown = selectData(dataIds.CONFIGS)(getState())
  if (typeof configs === 'object' && configs !== null && 'appConfig' in configs && configs.appConfig) {
    localStore.set('configsCache', configs)
  }
}

/** Texts and frame of the pages behind the sign-in; a failure is made up for by the first page that needs them. */
function loadLater() {
  void loadAllTexts().catch(() => undefined)
  fetchFrame()
}

const followCustomer = ({ type }: Event) => {
  void sessionService.updateSession()
  if (type === 'click') omniSync.events.click()
  else omniSync.events.keyPress()
}

function useStart(): readonly [stage: Stage, start: () => Promise<void>] {
  const [stage, setStage] = useState<Stage>('starting')
  const lastRun = useRef(0)
  const start = useCallback(async () => {
    lastRun.current += 1
    const run = lastRun.current
    setStage('starting')
    startState.set(true)
    AppLoader.showMainLoader(true)
    if (globals.emulatePlugins) {
      const { pluginEmulation } = await import('@/platform/device/pluginEmulation')
      pluginEmulation.init()
    }
    const isAnswered = await appStart()
    if (run === lastRun.current) {
      startState.set(false)
      setStage(isAnswered ? 'ready' : 'unavailable')
      cacheConfigs()
    }
    await AppLoader.hideMainLoader()
    antifraud.start(selectData(dataIds.CONFIGS)(getState()))
    void whenIdle(loadLater)
  }, [])
  return [stage, start]
}

/** Everything on screen. It starts the client, and starts it anew after each sign-out. */
export function ApplicationRoot() {
  const [stage, start] = useStart()
  const userIsAuthorized = useSelector((state: RootState) => state.app.userIsAuthorized)
  const shownLoader = useSelector(({ appLoader }: RootState) => (appLoader.isVisible ? appLoader.type : null))
  const wasKnown = useRef(false)

  useEffect(() => {
    device.hideSplashScreen()
    dropStaleSession()
    keepLivenessMark()
    void start()
    localeService.setLocale(localStore.get(localeConstants.misc.cacheId), false)
    document.addEventListener('click', followCustomer)
    document.addEventListener('keydown', followCustomer)
  }, [start])

  useEffect(() => {
    const isSignOut = wasKnown.current && userIsAuthorized === null
    wasKnown.current = userIsAuthorized !== null
    if (isSignOut) void start()
  }, [userIsAuthorized, start])

  return (
    <div className={mergeClasses('ryx-app', stage === 'starting' && 'ryx-app--starting')}>
      {stage === 'ready' && (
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
      <PopupView />
      <LoaderOverlay clientName={storedClientName()} />
    </div>
  )
}
