import type { ReactNode } from 'react'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { useMountEffect } from '@/core/utils/useMountEffect'
import { localize, Text } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { modalActions } from '@/platform/modal/modalSlice'
import { Button } from '@/ui/button/Button'
import { FetchFailure } from '@/ui/status/FetchStatusView'
import { chargeSearchActions } from './chargeSearchActions'
import type { OfKind } from './requisitesSlice'
import { type SearchKind, type SearchRequisites, searchKinds } from './searchKinds'
import '../charges.css'

const failureText = { error: <Text k="charges/ip/requisites/error" /> }
const { fetchInitialCharges, saveRequisites, removeRequisites, subscribeCharges, endSubscription, fetchSubscription } =
  chargeSearchActions

/** Saves the requisites of fines or taxes. The first ones also start the subscription, for which they are saved. */
export function saveAndSubscribe(kind: SearchKind, requisites: SearchRequisites) {
  const { requisites: saved, requisitesResult } = getState().charges.IP[kind]
  if (requisitesResult.updating) return
  // The subscription is for the saved documents: the bank may refuse them.
  void saveRequisites(kind, requisites).then(isDone => {
    if (isDone && !saved) void subscribeCharges(kind)
  })
}

/** Tells whether the bank searches by the saved requisites: the customer may have cancelled the code for that. */
function SearchState({ kind }: OfKind) {
  const isOn = useSelector(({ charges }) => charges.IP[kind].subscription)
  useMountEffect(() => void fetchSubscription(kind))
  return (
    <p role="status">{isOn !== undefined && <Text k={isOn ? 'charges/autoSearch/on' : 'charges/autoSearch/off'} />}</p>
  )
}

/** Says that the saved requisites could not be read. An empty form would look as if there were none. */
export function RequisitesFailure({ kind }: OfKind) {
  const isUnknown = useSelector(({ charges }) => charges.IP[kind].requisitesResult.error)
  return isUnknown && <FetchFailure textResource={failureText} onReload={() => void fetchInitialCharges(kind)} />
}

interface RequisitesButtonsProps extends OfKind {
  /** Undefined while there is nothing to save. */
  readonly onSave: (() => void) | undefined
  /** While a field is wrong the button looks disabled, but a tap still shows which field it is. */
  readonly isValid?: boolean
  /** The page's main button, if that isn't the one that saves. */
  readonly children?: ReactNode
}

export function RequisitesButtons({ kind, onSave, isValid = true, children }: RequisitesButtonsProps) {
  const isSaved = useSelector(({ charges }) => charges.IP[kind].requisites !== undefined)
  const { updating: isUpdating, error: isUnknown } = useSelector(({ charges }) => charges.IP[kind].requisitesResult)
  const isHousing = kind === 'housing'
  const texts = isHousing ? 'charges/housing/search' : (`charges/${kind}/ip/search` as const)
  const remove = async () => {
    const question = {
      text: localize(isHousing ? 'charges/housing/remove/question' : 'charges/ip/remove/question'),
      confirm: localize('charges/ip/remove/yes'),
      cancel: localize('charges/ip/remove/no'),
    }
    if (!(await popupService.askYesOrNo(question))) return
    // Without them nothing could end the subscription any more.
    if (await endSubscription(kind)) await removeRequisites(kind)
  }
  return (
    <>
      {isSaved && <SearchState kind={kind} />}
      <div className="ryx-charges__buttons">
        {children}
        {onSave && !isUnknown && (
          <Button
            classModifiers={isHousing ? 'second' : undefined}
            classDisabled={!isValid}
            isBusy={isUpdating}
            onClick={onSave}
          >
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
    </>
  )
}
