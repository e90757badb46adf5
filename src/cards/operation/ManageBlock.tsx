import type { ReactNode } from 'react'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { modalActions } from '@/platform/modal/modalSlice'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import './ManageBlock.css'

const menus = { manage: 'cards/cardManage', 'manage/restrictions': 'cards/setRestrictions' } as const

interface ManageBlockProps {
  readonly header: TextKey
  readonly back?: keyof typeof menus
  /** On a route the content is a page, and there is no menu to go back to. */
  readonly isOnRoute?: boolean | undefined
  readonly children: ReactNode
}

/** A page under the management menu, with a link back to it. */
export const ManageBlock = ({ header, back = 'manage', isOnRoute, children }: ManageBlockProps) =>
  isOnRoute ? (
    children
  ) : (
    <HeaderBlock
      className="ryx-card-manage"
      header={<Text k={header} />}
      link={{ text: <Text k={menus[back]} />, onClick: () => modalActions.setPage(back) }}
    >
      {children}
    </HeaderBlock>
  )
