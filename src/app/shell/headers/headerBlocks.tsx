/*
 * Turns the block names used in header configurations into components. Some blocks are imported
 * directly, while the others are wrapped by lazyBlock, so that their modules are loaded on demand.
 * headerBlockOf is the way in for the headers that draw a slot.
 */
import type { ComponentType } from 'react'
import { retryingLazy } from '@/core/utils/retryingLazy'
import { MainPaymentsHeader } from '@/home/MainPaymentsHeader'
import type { HeaderBlockName, HeaderSlot } from '@/navigation/types'
import { LazyView } from '../../router/LazyView'
import { MainPageSearchBlock } from '../search/MainPageSearchBlock'
import { MobilePageHeader } from './MobilePageHeader'

type HeaderBlock = ComponentType<NonNullable<HeaderSlot['props']>>

/** A block that only one page needs, so it is loaded with that page. */
function lazyBlock(load: () => Promise<ComponentType>): HeaderBlock {
  const view = retryingLazy(load)
  return () => <LazyView view={view} address="" props={{}} />
}

/** The blocks that the route table refers to by name. */
const headerBlocks: Readonly<Partial<Record<HeaderBlockName, HeaderBlock>>> = {
  mobilePageHeader: MobilePageHeader,
  mainPageSearchBlock: MainPageSearchBlock,
  headerPaymentsBlock: MainPaymentsHeader,
  mobileCardsHeader: lazyBlock(() =>
    import('@/cards/phone/MobileCardsHeader').then(module => module.MobileCardsHeader),
  ),
  accountsMobileSlider: lazyBlock(() =>
    import('@/accounts/phone/AccountsMobileSlider').then(module => module.AccountsMobileSlider),
  ),
  depositsMobileSlider: lazyBlock(() =>
    import('@/deposits/phone/DepositsMobileSlider').then(module => module.DepositsMobileSlider),
  ),
  creditsMobileSlider: lazyBlock(() =>
    import('@/credits/phone/CreditsMobileSlider').then(module => module.CreditsMobileSlider),
  ),
  bankServicesListMobileHeader: lazyBlock(() =>
    import('@/profile/hub/ProfileHeader').then(module => module.ProfileHeader),
  ),
  analyticsHeader: lazyBlock(() =>
    import('@/history/analytics/AnalyticsHeader').then(module => module.AnalyticsHeader),
  ),
  operationsMainHeader: MobilePageHeader,
}

/**
 * Undefined for a missing slot, for a slot without a name and for a name that the table lacks, so
 * callers must check before drawing.
 */
export const headerBlockOf = (slot: HeaderSlot | undefined): HeaderBlock | undefined =>
  slot?.baseComponent && headerBlocks[slot.baseComponent]
