import { type ReactNode, useLayoutEffect, useRef } from 'react'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { Text } from '@/i18n/localize'
import { InfoText } from '@/ui/loader/InfoText'
import { Loader } from '@/ui/loader/Loader'
import type { ModuleSlot } from './pfmSlice'
import './finance.css'

const { FETCHED, FETCH_ERROR } = fetchStatuses

/** The place of the elements that the service draws into. React leaves what is in it alone. */
export function ModuleNodes({ slots }: { readonly slots: readonly ModuleSlot[] }) {
  const place = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => {
    const nodes = slots.flatMap(({ data }) => data?.node ?? [])
    const held = place.current?.children ?? []
    // A frame that is put into the page again loads again, so what stands in its place is not moved.
    for (const child of [...held]) if (!nodes.some(node => node === child)) child.remove()
    for (const [index, node] of nodes.entries()) {
      if (held[index] !== node) place.current?.insertBefore(node, held[index] ?? null)
    }
    for (const { data, status } of slots) data?.node?.toggleAttribute('hidden', status !== FETCHED)
  }, [slots])
  return <div ref={place} className="ryx-pfm__nodes" />
}

export const ModuleMessage = ({ children }: { readonly children: ReactNode }) => (
  <div className="ryx-pfm__message" role="status">
    <InfoText classModifiers="pfm-error">{children}</InfoText>
  </div>
)

interface ModuleFrameProps {
  readonly slots: readonly ModuleSlot[]
  /** Stands for modules that are ready and have nothing to draw. */
  readonly empty?: ReactNode
}

/** Modules, and how they stand while any of them is not ready. */
export function ModuleFrame({ slots, empty }: ModuleFrameProps) {
  const isLoading = slots.some(({ status }) => status !== FETCHED && status !== FETCH_ERROR)
  const hasFailed = slots.some(({ status }) => status === FETCH_ERROR)
  const message = hasFailed ? <Text k="pfm/notAvailable" /> : !slots.some(({ data }) => data?.node) && empty
  return (
    <div className="ryx-pfm" aria-busy={isLoading}>
      {isLoading ? (
        <div className="ryx-pfm__message">
          <Loader themeLoader="text" />
        </div>
      ) : (
        message && <ModuleMessage>{message}</ModuleMessage>
      )}
      <ModuleNodes slots={slots} />
    </div>
  )
}
