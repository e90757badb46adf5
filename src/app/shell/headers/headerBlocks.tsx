import type { ComponentType } from 'react'
import { HomeHeader } from '@/home/HomeHeader'
import type { HeaderBlockName, HeaderSlot } from '@/navigation/types'
import { MainPageSearchBlock } from '../search/MainPageSearchBlock'
import { MobilePageHeader } from './MobilePageHeader'

type HeaderBlock = ComponentType<NonNullable<HeaderSlot['props']>>

/** What the route table calls by name. */
const headerBlocks: Readonly<Partial<Record<HeaderBlockName, HeaderBlock>>> = {
  mobilePageHeader: MobilePageHeader,
  mainPageSearchBlock: MainPageSearchBlock,
  headerPaymentsBlock: HomeHeader,
  operationsMainHeader: MobilePageHeader,
}

export const headerBlockOf = (slot: HeaderSlot | undefined): HeaderBlock | undefined =>
  slot?.baseComponent && headerBlocks[slot.baseComponent]
