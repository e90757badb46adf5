import type { ReactNode } from 'react'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { Text } from '@/i18n/localize'
import { modalActions } from '@/platform/modal/modalSlice'
import { Button } from '@/ui/button/Button'
import { chargeSearchActions } from './chargeSearchActions'
import type { OfKind } from './requisitesSlice'
import { type SearchKind, type SearchRequisites, searchKinds } from './searchKinds'
import '../charges.css'

const { saveRequisites, removeRequisites, subscribeCharges, unsubscribeCharges } = chargeSearchActions

/** Saves the requisites of fines or taxes. The first ones also start the subscription, for which they are saved. */
export function saveAndSubscribe(kind: SearchKind, requisites: SearchRequisites) {
  const { requisites: saved, requisitesResult } = getState().charges.IP[kind]
  if (requisitesResult.updating) return
  void saveRequisites(kind, requisites)
  if (!saved) void subscribeCharges(kind)
}

interface RequisitesButtonsProps extends OfKind {
  /** Undefined while there is nothing to save. */
  readonly onSave: (() => void) | undefined
  /** The page's main button, if that isn't the one that saves. */
  readonly children?: ReactNode
}

export function RequisitesButtons({ kind, onSave, children }: RequisitesButtonsProps) {
  const isSaved = useSelector(({ charges }) => charges.IP[kind].requisites !== undefined)
  const isUpdating = useSelector(({ charges }) => charges.IP[kind].requisitesResult.updating)
  const isHousing = kind === 'housing'
  const texts = isHousing ? 'charges/housing/search' : (`charges/${kind}/ip/search` as const)
  const remove = () => {
    if (!isHousing) void unsubscribeCharges(kind)
    void removeRequisites(kind)
  }
  return (
    <div className="ryx-charges__buttons">
      {children}
      {onSave && (
        <Button classModifiers={isHousing ? 'second' : undefined} isBusy={isUpdating} onClick={onSave}>
          <Text k={`${texts}/saveButton`} />
        </Button>
      )}
      {isSaved && (
        <>
          <Button classModifiers="second" onClick={() => modalActions.openShell(searchKinds[kind].sheet)}>
            <Text k={isHousing ? 'charges/housing/search/autoSearchButton' : 'charges/autoSearchButton'} />
          </Button>
          <Button classModifiers="third" isBusy={isUpdating} onClick={remove}>
            <Text k={`${texts}/removeButton`} />
          </Button>
        </>
      )}
    </div>
  )
}
