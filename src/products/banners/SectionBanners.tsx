import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { BannersArea } from './BannersArea'
import { bannerAreaCodes } from './bannerGrounds'
import { HeldPlace } from './HeldPlace'

const { IC_ALL_MIDDLE } = bannerAreaCodes

const isFetching = (state: RootState) => selectData(dataIds.BANNERS, true)(state).status === dataIds.FETCHING

/** The banners above a page of a section. Most pages have none, so that no room is reserved for them at first. */
export function SectionBanners({ page }: { readonly page: string }) {
  const isWaiting = useSelector(isFetching)
  return (
    <HeldPlace key={page} name={`${IC_ALL_MIDDLE} ${page}`} isWaiting={isWaiting} usualHeight={0}>
      <BannersArea groundId={IC_ALL_MIDDLE} withBottomMargin />
    </HeldPlace>
  )
}
