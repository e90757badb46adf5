/*
 * Draws the loader from the `appLoader` state alone, with no timers or state of its own. `isReady`
 * and `type` decide what it contains, while `isVisible` switches between the classes for showing
 * and hiding. The outer element stays rendered when nothing is loading, so the steps of the state
 * only change its classes and content.
 */
import { useSelector } from '@/core/store/hooks'
import { atou } from '@/core/utils/base64Text'
import { mergeClasses } from '@/core/utils/classNames'
import { getTimeOfDay } from '@/i18n/dates/timeOfDay'
import { Text } from '@/i18n/startText'
import { appLoaderConstants, type LoaderType } from './appLoaderSlice'
import './loaderOverlay.css'

interface LoaderOverlayProps {
  /** The customer's first name in Base64, as it is stored. */
  readonly clientName: string
}

const { LoaderTypes } = appLoaderConstants

/**
 * A local loader can come up like the others, but it gets the hidden class.
 */
const kindClasses: Readonly<Record<LoaderType, string>> = {
  MAIN: 'app-loader--main',
  WELCOME: 'app-loader--welcome',
  PAGE: 'app-loader--page',
  LOCAL: 'app-loader--hidden',
}

const greetings = {
  morning: 'user/welcome/morning',
  day: 'user/welcome/day',
  evening: 'user/welcome/evening',
} as const

/**
 * Each number is the key and the end of the class name, as in `app-loader-background-line--3`.
 */
const lines = [1, 2, 3, 4]

/** The loader that covers the window while the customer has to wait. */
export function LoaderOverlay({ clientName }: LoaderOverlayProps) {
  const { isReady, isVisible, type, isPageLoaded } = useSelector(state => state.appLoader)
  // The greeting also needs the welcome loader and a name that isn't empty.
  const isGreeting = useSelector(state => state.app.native && state.app.mobile)
  // `isReady` stays true during the fade, so the text goes only when the state is reset, not as
  // soon as `isVisible` turns false.
  const isCovering = isReady && type !== null && type !== LoaderTypes.LOCAL
  return (
    <div
      className={mergeClasses('app-loader', type && kindClasses[type], {
        'app-loader--ready': isReady,
        'app-loader--show': isVisible,
      })}
      data-page-loaded={isPageLoaded}
      role="status"
    >
      <div className="app-loader-background">
        <div className="app-loader-background-line">
          {lines.map(line => (
            <div key={line} className={`app-loader-background-line--${line}`} />
          ))}
        </div>
      </div>
      <div className="app-loader-layout">
        <div className="app-loader-container">
          {isGreeting && type === LoaderTypes.WELCOME && clientName && (
            <div className={isVisible ? 'app-loader-container__welcome' : 'app-loader-container__welcome--hide'}>
              <div className="app-loader-container__welcome-text">
                <Text k={greetings[getTimeOfDay()]} /> {atou(clientName)}
              </div>
            </div>
          )}
          <div className={mergeClasses('app-loader-tarvik-spinner', !isVisible && 'app-loader-tarvik-spinner--hide')} />
          {isCovering && (
            <span className="app-loader__text">
              <Text k="common/fetchInProgress" />
            </span>
          )}
        </div>
      </div>
    </div>
  )
}
