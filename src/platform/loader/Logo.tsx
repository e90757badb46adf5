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
  /** The bank's picture alone, without the ground that stands in for it. */
  readonly imgOnly?: boolean
}

interface LogoLoaderProps extends LogoProps {
  /** On the sign-in page, whose narrow layout shows no loader in the logo's place. */
  readonly onLogin?: boolean
}

const selectConfigs = selectData(dataIds.CONFIGS)

function logoStyle(configs: Configs, localeId: string): CSSProperties | undefined {
  const url = logotypeUrl(configs, localeId, 'LOCALE')
  return url ? { background: `url(${JSON.stringify(imagePath.getAbsolutePath(url))}) no-repeat 0 0 / 100%` } : undefined
}

/** The bank's logo as its configuration gives it, with a loader in its place while the customer waits. */
export function LogoLoader({ classModifiers, imgOnly = false, onLogin = false }: LogoLoaderProps) {
  const configs = useSelector(selectConfigs)
  const localeId = useSelector(state => state.locale.id)
  const isNarrow = useIsNarrow()
  const isLoading = useSelector(({ appLoader }) => appLoader.isVisible || appLoader.isReady)

  const info = configs?.logotypeInfo
  const style = isLoading && isNarrow ? undefined : logoStyle(configs, localeId)
  const ground = isLoading ? 'default-loader-background' : 'default-background'
  const standIn = info && !style && (imgOnly ? 'image-only-logo-background' : ground)
  return (
    <div className={mergeModifiers('ryx-logo__block', classModifiers, standIn)} style={style}>
      {isLoading && !isNarrow && <div className="logo-loader" />}
      {isLoading && isNarrow && !onLogin && <div className="logo-loader-custom" />}
    </div>
  )
}

/** Takes no room where the bank has given no pictures. */
export function Logo({ classModifiers, imgOnly = false }: LogoProps) {
  const hasLogotype = useSelector(state => selectConfigs(state)?.logotypeInfo !== undefined)
  if (!hasLogotype) return null
  return (
    <div className={mergeModifiers('ryx-logo', classModifiers)}>
      <LogoLoader onLogin imgOnly={imgOnly} classModifiers={imgOnly ? 'centered' : ['auth', 'centered']} />
    </div>
  )
}
