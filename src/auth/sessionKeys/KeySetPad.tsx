import { useMountEffect } from '@/core/utils/useMountEffect'
import { isEmpty } from '@/core/utils/values'
import { Text } from '@/i18n/localize'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { RequisitesPad } from '@/ui/details/RequisitesPad'
import { refreshKeySet } from './sessionKeysActions'
import './sessionKeys.css'

type Facts = Readonly<Partial<Record<'activeUntil' | 'remainingNumber' | 'oldNumber', string | number | undefined>>>

const order = ['activeUntil', 'remainingNumber', 'oldNumber'] as const

/** The facts of the key set that is to be replaced. */
export function KeySetPad(facts: Facts) {
  // The customer spends and replaces keys on other devices, too.
  useMountEffect(refreshKeySet)
  const items = order
    .filter(name => facts[name] === 0 || !isEmpty(facts[name]))
    .map(name => ({ title: <Text k={`user/sessionKeys/${name}`} />, description: String(facts[name]) }))
  if (items.length === 0) return null
  return (
    <HeaderBlock className="ryx-key-set">
      <RequisitesPad items={items} />
    </HeaderBlock>
  )
}
