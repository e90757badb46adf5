import { useEffect, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { useIsNarrow } from '@/core/store/hooks'
import { getState } from '@/core/store/store'

const importArea = () => import('@/products/banners/BannersArea').then(module => module.BannersArea)

/** The bank's banners on the sign-in page. Their code is fetched only when there are any. */
export function LoginBanners({ groundIds }: { readonly groundIds: readonly string[] }) {
  const isMobile = useIsNarrow()
  const [Area, setArea] = useState<Awaited<ReturnType<typeof importArea>>>()

  useEffect(() => {
    const load = async () => {
      await fetchData([{ id: dataIds.BANNERS, urlParams: { isMobile } }], true)
      if (selectData(dataIds.BANNERS)(getState()).length === 0) return
      const loaded = await importArea()
      setArea(() => loaded)
    }
    // The page is the same without them.
    load().catch(() => undefined)
  }, [isMobile])

  return Area && groundIds.map(groundId => <Area key={groundId} groundId={groundId} />)
}
