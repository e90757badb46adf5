import type { ReactNode } from 'react'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { localize, Text } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { modalActions } from '@/platform/modal/modalSlice'
import { Button } from '@/ui/button/Button'
import { chargeSearchActions } from './chargeSearchActions'
import type { OfKind } from './requisitesSlice'
import { type SearchKind, type SearchRequisites, searchKinds } from './searchKinds'
import '../charges.css'

const { saveRequisites, removeRequisites, subscribeCharges, endSubscription } = chargeSearchActions

/** Saves the requisites of fines or taxes. The first ones also start the subscription, for which they are saved. */
export function saveAndSubscribe(kind: SearchKind, requisites: SearchRequisites) {
  const { requisites: saved, requisitesResult } = getState().charges.IP[kind]
  if (requisitesResult.updating) return
  // The subscription is for the saved documents: the bank may refuse them.
  void saveRequisites(kind, requisites).then(isDone => {
    if (isDone && !saved) void subscribeCharges(kind)
  })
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
  const remove = async () => {
    const question = {
      text: localize('charges/ip/remove/question'),
      confirm: localize('charges/ip/remove/yes'),
      cancel: localize('charges/ip/remove/no'),
    }
    if (!(await popupService.askYesOrNo(question))) return
    // Without the documents nothing could end the subscription any more.
    if (isHousing || (await endSubscription(kind))) await removeRequisites(kind)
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
          <Button classModifiers="third" isBusy={isUpdating} onClick={() => void remove()}>
            <Text k={`${texts}/removeButton`} />
          </Button>
        </>
      )}
    </div>
  )
}
