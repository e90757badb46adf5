import { type ReactNode, useLayoutEffect, useRef } from 'react'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { Text } from '@/i18n/localize'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { InfoText } from '@/ui/loader/InfoText'
import { Loader } from '@/ui/loader/Loader'
import { reloadModules } from './pfmActions'
import type { ModuleSlot } from './pfmSlice'
import './finance.css'

const { FETCHED, FETCH_ERROR } = fetchStatuses

/** Holds the elements that the finance service draws into. React does not touch its content. */
export function ModuleNodes({ slots }: { readonly slots: readonly ModuleSlot[] }) {
  const place = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => {
    const nodes = slots.flatMap(({ data }) => data?.node ?? [])
    const held = place.current?.children ?? []
    // An iframe that is moved in the page loads again, so an element that is already in place is not touched.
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
  /** Is shown when all modules are ready and none has anything to draw. */
  readonly empty?: ReactNode
}

/** Shows modules, with a loader until all are ready and a message if one has failed. */
export function ModuleFrame({ slots, empty }: ModuleFrameProps) {
  const isLoading = slots.some(({ status }) => status !== FETCHED && status !== FETCH_ERROR)
  const hasFailed = slots.some(({ status }) => status === FETCH_ERROR)
  const isEmpty = !slots.some(({ data }) => data?.node)
  const failure = (
    <>
      <Text k="pfm/notAvailable" />{' '}
      <StyledLink onClick={reloadModules}>
        <Text k="common/reload" />
      </StyledLink>
    </>
  )
  const message = hasFailed ? failure : isEmpty && empty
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
