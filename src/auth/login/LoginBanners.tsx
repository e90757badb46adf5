import { type ReactNode, useEffect, useState } from 'react'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { useIsNarrow } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { useFirstSight } from '@/ui/loader/useFirstSight'

interface LoginBannersProps {
  readonly groundIds: readonly string[]
  /** At the end of the page the banners and their pictures load only when the customer scrolls there. */
  readonly isAtFoot?: boolean
}

const importArea = () => import('@/products/banners/BannersArea').then(module => module.BannersArea)

function OnceInSight({ children }: { readonly children: ReactNode }) {
  const [place, isSeen] = useFirstSight()
  return isSeen ? children : <div ref={place} />
}

/** The bank's banners on the sign-in page. Their code is fetched only when there are any. */
export function LoginBanners({ groundIds, isAtFoot = false }: LoginBannersProps) {
  const isMobile = useIsNarrow()
  const [Area, setArea] = useState<Awaited<ReturnType<typeof importArea>>>()

  useEffect(() => {
    const load = async () => {
      // The addresses of the pictures name a session. After a recovery there is none, and the request opens one.
      await fetchData([{ id: dataIds.BANNERS, urlParams: { isMobile }, forced: !apiClient.checkToken() }], true)
      if (selectData(dataIds.BANNERS)(getState()).length === 0) return
      const loaded = await importArea()
      setArea(() => loaded)
    }
    // The page works without banners.
    load().catch(() => undefined)
  }, [isMobile])

  if (!Area) return null
  const areas = groundIds.map(groundId => <Area key={groundId} groundId={groundId} />)
  return isAtFoot ? <OnceInSight>{areas}</OnceInSight> : areas
}
