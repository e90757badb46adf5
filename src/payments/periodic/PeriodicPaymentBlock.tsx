/*
 * Shows a switch that turns a payment into a periodic one, a summary of the saved schedule and the
 * window for editing it. What is shown comes from the store: `savedData` decides whether the
 * switch is on, `isOpen` whether the window is visible. Switching on validates the payment first
 * and then opens the window, while switching off asks for confirmation and resets the schedule.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { PeriodicPaymentInfo } from '@/documents/periodic/PeriodicPaymentInfo'
import { SwitchField } from '@/forms/fields/SwitchField'
import { localize, Text } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { DialogModal } from '@/ui/modal/DialogModal'
import { PeriodicPaymentForm } from './PeriodicPaymentForm'
import { periodicPaymentActions, type Schedule, selectSchedule } from './scheduleSlice'
import './schedule.css'

interface PeriodicPaymentBlockProps {
  /** The name of the payment's form. */
  readonly id: string
  /** The currency of the payment's source. */
  readonly currency: string | undefined
  /** Called before the window opens. Shows the payment's errors, or calls `goOn` if there are none. */
  readonly validateBefore: (goOn: () => void) => void
  /**
   * Locks the switch, explains why in a tip and hides the link to the settings.
   */
  readonly readOnly?: boolean
  /**
   * A saved schedule counts for this block only if it was saved with the same `serviceId`.
   */
  readonly serviceId?: string
}

/**
 * The store marks unset values with an empty string or null, and these become undefined here.
 * Dates use `||` because an empty string means no date, whereas `??` replaces nothing but null and
 * undefined.
 */
function Summary({ schedule, currency }: { readonly schedule: Schedule; readonly currency: string | undefined }) {
  const data = {
    ...schedule,
    startDate: schedule.startDate || undefined,
    endDate: schedule.endDate || undefined,
    minAmount: schedule.minAmount ?? undefined,
    repeatPeriod: schedule.repeatPeriod ?? undefined,
    fromCurrencyIsoCode: currency,
  }
  return <PeriodicPaymentInfo data={data} />
}

/** The row of a payment form that makes its payment a periodic one. */
export function PeriodicPaymentBlock({
  id,
  currency,
  validateBefore,
  readOnly = false,
  serviceId,
}: PeriodicPaymentBlockProps) {
  const isOffered = useSelector(selectData(dataIds.USER_SERVICES)).PeriodPayCreateDesc
  const isOpen = useSelector(state => selectSchedule(state, id).isOpen === true)
  const saved = useSelector(state => selectSchedule(state, id).savedData)
  // This return has to stay below the selectors, as React needs the same hooks in the same order
  // on every render.
  if (!isOffered) return null
  // With no `serviceId` on either side the two match as undefined. A schedule saved for service A
  // is shown as absent in a block for service B, so the switch there is off.
  const schedule = saved?.serviceId === serviceId ? saved : null

  // The window opens only if the payment's own validation calls back.
  const openModal = () => validateBefore(() => periodicPaymentActions.open({ id, serviceId }))
  async function cancel() {
    const question = {
      text: localize('periodicPayment/cancelPaymentConfirmation'),
      confirm: localize('popup/answer/remove'),
      cancel: localize('popup/answer/keep'),
    }
    // If the customer declines, the store stays unchanged and the switch therefore remains on.
    if (await popupService.askYesOrNo(question)) periodicPaymentActions.setInitial(id)
  }
  return (
    <>
      <SwitchField
        switch
        id="createPeriodicPayment"
        labelText="history/periodicPayment"
        value={schedule !== null}
        readOnly={readOnly}
        tipText={readOnly && 'periodicPayment/notForBills'}
        onSwitch={schedule ? cancel : openModal}
      >
        <div className="ryx-schedule__summary">
          {schedule && <Summary schedule={schedule} currency={currency} />}
          {!readOnly && (
            <StyledLink onClick={openModal}>
              <Text k="periodicPayment/changeSettings" />
            </StyledLink>
          )}
        </div>
      </SwitchField>
      <DialogModal
        open={isOpen}
        title={<Text k="periodicPayment/choosePeriod" />}
        onClose={() => periodicPaymentActions.close({ id })}
      >
        <PeriodicPaymentForm id={id} currency={currency} />
      </DialogModal>
    </>
  )
}
