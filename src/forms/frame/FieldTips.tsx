import { memo, type ReactElement } from 'react'
import type { TextKey } from '@/i18n/dictionary'
import { localize, type TextLike } from '@/i18n/localize'
import { SafeHtml } from '@/ui/SafeHtml'

/** One tip or a list of them. A tip with arguments is a list inside that list: `[['key', 5]]`. */
export type Tips = TextKey | ReactElement | readonly TextLike[] | null | undefined | false

const isList = (tips: Tips): tips is readonly TextLike[] => Array.isArray(tips)
const tipsOf = (tips: Tips): readonly TextLike[] => (isList(tips) ? tips : [tips]).filter(Boolean)

interface FieldTipsProps {
  readonly id: string
  readonly tipText: Tips
  readonly activeTipText: Tips
  readonly unsafeTip: string | null | undefined
  /** Read aloud when it appears. */
  readonly isUrgent: boolean
}

export const FieldTips = memo(({ id, tipText, activeTipText, unsafeTip, isUrgent }: FieldTipsProps) => (
  <ul id={id} className="ryx-form__tips">
    {[...tipsOf(activeTipText), ...tipsOf(tipText)].map((tip, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a tip has no id
      <li key={index} className="ryx-form__tip">
        <span role={isUrgent ? 'alert' : undefined}>{localize.textPropsPrepare(tip)}</span>
      </li>
    ))}
    {unsafeTip && (
      <li className="ryx-form__tip">
        <SafeHtml html={unsafeTip} as="span" />
      </li>
    )}
  </ul>
))
