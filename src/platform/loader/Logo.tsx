import type { CSSProperties } from 'react'
import type { Configs } from '@/core/data/configs'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { type Modifier, mergeModifiers } from '@/core/utils/classNames'
import { imagePath } from '../imagePath'
import { logotypeUrl } from './logotypes'
import './logo.css'

interface LogoProps {
  readonly classModifiers?: Modifier<'auth' | 'centered' | 'desktop' | 'mobile' | 'small'>
  /** Shows the bank's picture alone, without the background that replaces a missing one. */
  readonly imgOnly?: boolean
}

interface LogoLoaderProps extends LogoProps {
  /** For the sign-in page, whose narrow layout shows no loader in place of the logo. */
  readonly onLogin?: boolean
}

const selectConfigs = selectData(dataIds.CONFIGS)

function logoStyle(configs: Configs, localeId: string): CSSProperties | undefined {
  const url = logotypeUrl(configs, localeId, 'LOCALE')
  return url ? { background: `url(${JSON.stringify(imagePath.getAbsolutePath(url))}) no-repeat 0 0 / 100%` } : undefined
}

/** The logo from the bank's configuration, with a loader in its place while the customer waits. */
export function LogoLoader({ classModifiers, imgOnly = false, onLogin = false }: LogoLoaderProps) {
  const configs = useSelector(selectConfigs)
  const localeId = useSelector(state => state.locale.id)
  const isNarrow = useIsNarrow()
  const isLoading = useSelector(({ appLoader }) => appLoader.isVisible || appLoader.isReady)

  const info = configs?.logotypeInfo
  const style = isLoading && isNarrow ? undefined : logoStyle(configs, localeId)
  const background = isLoading ? 'default-loader-background' : 'default-background'
  const replacement = info && !style && (imgOnly ? 'image-only-logo-background' : background)
  return (
    <div className={mergeModifiers('ryx-logo__block', classModifiers, replacement)} style={style}>
      {isLoading && !isNarrow && <div className="logo-loader" />}
      {isLoading && isNarrow && !onLogin && <div className="logo-loader-custom" />}
    </div>
  )
}

/** Draws nothing if the bank's configuration has no pictures. */
export function Logo({ classModifiers, imgOnly = false }: LogoProps) {
  const hasLogotype = useSelector(state => selectConfigs(state)?.logotypeInfo !== undefined)
  if (!hasLogotype) return null
  return (
    <div className={mergeModifiers('ryx-logo', classModifiers)}>
      <LogoLoader onLogin imgOnly={imgOnly} classModifiers={imgOnly ? 'centered' : ['auth', 'centered']} />
    </div>
  )
}
