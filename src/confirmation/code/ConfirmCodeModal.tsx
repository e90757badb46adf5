/*
 * Shows the window in which the customer types a code, sends it, or asks for a new one. The
 * seconds in `left` decide what is on screen: above zero the field, the timer and the submit
 * button, otherwise a button to resend. Confirming and resending go through `confirmSteps`, or
 * through the `external` functions if the window is used outside the dialog. Both ways pass the
 * `confirmToken` of the latest response. The texts are chosen in `codeTexts` from one `situation`
 * object, built anew on each render.
 */
import { type ReactNode, useMemo, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { DocType } from '@/documents/documentTypes'
import { BoundForm } from '@/forms/state/BoundForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { formatSecondsToFormat } from '@/i18n/dates/durations'
import { Text } from '@/i18n/localize'
import { maskTemplates } from '@/i18n/masks/templates'
import { Button } from '@/ui/button/Button'
import { ModalButtons } from '@/ui/modal/DialogModal'
import { type Confirmation, confirmationActions } from '../confirmationSlice'
import { StepMessage } from '../dialog/StepMessage'
import { ChargeConfirmDetails, isChargeByFps } from '../document/ChargeConfirmDetails'
import { ConfirmationDocumentView } from '../document/ConfirmationDocumentView'
import { FoldedDetails } from '../document/FoldedDetails'
import { confirmSteps } from '../flow/confirmSteps'
import { type ExternalCodeOptions, externalConfirmSms, externalResendSms } from '../flow/externalCode'
import { confirmationSmsForm } from '../stepForms'
import { codeRules } from '../stepRules'
import { CodeField } from './CodeField'
import { lockTextOf, resendTextOf, titleOf } from './codeTexts'
import { isToFoundClient, SourceCardLine } from './phoneTransferLines'
import { SignedSubject } from './SignedSubject'
import { saidInHead } from './saidInHead'
import { useCodeLife } from './useCodeLife'
import '../steps/steps.css'
import './ConfirmCodeModal.css'

/**
 * Merged into the shared `Configs` type at compile time only. The fields are optional, so code
 * that reads them must allow for their absence.
 */
declare module '@/core/data/configs' {
  interface Configs {
    readonly fps?: FpsConfig
  }
  interface FpsConfig {
    readonly defaultBank?: DefaultBankConfig
  }
  interface DefaultBankConfig {
    readonly confirmCodeLength?: number
  }
  interface NotificationConfig {
    /** The format of the time until a code expires. */
    readonly pushFormatTime?: string
  }
}

/**
 * The element type includes undefined so that `includes` accepts a missing `operationId`, for
 * which it returns false.
 */
const accountsOfFps: readonly (string | undefined)[] = [DocType.setFpsAccount, DocType.fpsLinkDeleteService]
const selectConfigs = selectData(dataIds.CONFIGS)

/** Only the codes for accounts of the Faster Payments System have a known length. */
function useCodeLength({ params }: Confirmation): number | undefined {
  // Read before the operation is checked, because a hook must run on every render.
  const ofFps = useSelector(state => selectConfigs(state).fps?.defaultBank?.confirmCodeLength)
  return accountsOfFps.includes(params?.operationId) ? ofFps : undefined
}

/** For a window outside the dialog, which handles the answers itself. Its codes come by SMS only. */
export interface ExternalCode extends Omit<ExternalCodeOptions, 'successFinishCallBack'> {
  /**
   * Mandatory here. `successFinishCallBack` is left out of this type because `resend` supplies its
   * own.
   */
  readonly onConfirm: NonNullable<ExternalCodeOptions['onConfirm']>
  /** Shown above the field. */
  readonly prompt?: ReactNode
  /**
   * Replaces the usual line about a new code. If it returns null or undefined, the usual line is
   * shown.
   */
  readonly counterText?: (time: string) => ReactNode
}

interface ConfirmCodeModalProps {
  readonly external?: ExternalCode
  readonly confirmation: Confirmation
  readonly onCloseModal: () => void
}

/** Asks for the code that the bank has sent. */
export function ConfirmCodeModal({ confirmation, external, onCloseModal }: ConfirmCodeModalProps) {
  const { params = {}, response = {}, reqs = [], displayStatusLoader, operationInProgress } = confirmation
  // False and undefined differ. False, as for an external window, makes `resendTextOf` offer an
  // SMS code; undefined makes it offer a push code, except for `setFpsAccount`.
  const isPushActivated = useSelector((state): boolean | undefined => !external && state.pushNotifications.isActivated)
  const timeFormat = useSelector(state => selectConfigs(state).notification?.pushFormatTime)
  const locale = useSelector(state => state.locale)
  const { left, restart } = useCodeLife(response, displayStatusLoader)
  const length = useCodeLength(confirmation)
  // Kept between renders, so the form gets the same rules while the countdown redraws the window.
  const rules = useMemo(() => codeRules(length), [length])

  const isToClient = useSelector(isToFoundClient)
  // On a narrow page the header already shows what matters about such a transfer.
  const isFolded = useIsNarrow() && isToClient

  const triesAtFirst = confirmation.sms?.attemptsRemaining ?? 0
  // With 3 attempts at first and 2 left now, the customer has erred; with 3 and 3 not.
  // `lockTextOf` uses this to hold back the warning that only the code is at stake.
  const hasErred = (response.smsInfo?.attemptsRemaining ?? 0) < triesAtFirst
  const [isTried, setTried] = useState(false)
  // Until the customer submits a code, the bank's message is a note and doesn't mark the field as
  // wrong. An unsent code is the exception: its message counts as a refusal at once.
  const isNote = !isTried && !response.isUnsent
  const situation = { params, response, left, isPushActivated, hasErred }
  const confirmToken = response.confirm?.confirmToken
  const isAlive = left > 0
  const isCharge = isChargeByFps(response)
  const Details = isCharge ? ChargeConfirmDetails : ConfirmationDocumentView
  const details = params.type === 'doc' && (
    <Details items={reqs} title={params.reqsTitle} params={params} isSaid={saidInHead(confirmation)} />
  )

  const confirm = ({ value = '' }) => {
    // An expired code isn't sent, even if the form is submitted.
    if (!isAlive) return
    // Set before the request, so that the message in the answer already counts as a refusal.
    setTried(true)
    if (external) void externalConfirmSms({ confirmToken, value }, external)
    else confirmSteps.confirmSms({ confirmToken, value }, { ...params, successFinishCallBack: undefined })
  }
  // The message that comes with a new code is a note again. `restart` runs only as the success
  // callback, and once `left` is above zero the field replaces this button.
  const resend = () => {
    setTried(false)
    // `successFinishCallBack` must stay after the spread, or one held in `params` would take the
    // place of `restart`.
    return external
      ? externalResendSms({ confirmToken }, { ...external, successFinishCallBack: restart })
      : confirmSteps.resendSms({ confirmToken }, { ...params, successFinishCallBack: restart })
  }
  const time = formatSecondsToFormat(left, timeFormat, locale)
  // Outside the dialog the customer has no login yet that wrong codes could lock.
  const lockText = lockTextOf(external ? { ...situation, locksCodeOnly: true } : situation)

  return (
    <BoundForm form={confirmationSmsForm} id="smsSubmitForm" className="ryx-step" rules={rules} onSubmit={confirm}>
      <SignedSubject confirmation={confirmation} title={titleOf(situation)} />
      {external?.prompt && <p className="ryx-step__notes">{external.prompt}</p>}
      {isAlive && (
        <CodeField
          name={confirmationSmsForm.fields.value}
          mask={maskTemplates.smsCode}
          confirmation={confirmation}
          isRefused={!isNote}
          onTyped={confirmationActions.setValue}
        />
      )}
      <div className="ryx-confirm-code__notes">
        <StepMessage response={response} isNote={isNote} />
        {isAlive && (
          <p role="timer">{external?.counterText?.(time) ?? <Text k="confirmations/newCodeIn" args={[time]} />}</p>
        )}
        <div className="ryx-confirm-code__lock">{lockText}</div>
      </div>
      {isToClient && <SourceCardLine />}
      {isFolded ? <FoldedDetails>{details}</FoldedDetails> : details}
      <ModalButtons>
        {isAlive ? (
          <SubmitButton isBusy={operationInProgress}>
            <Text k={isCharge ? 'common/next' : 'common/confirm'} />
          </SubmitButton>
        ) : (
          // Takes the focus, since the field that had it is gone.
          <Button key="resend" autoFocus isBusy={operationInProgress} onClick={resend}>
            {resendTextOf(situation)}
          </Button>
        )}
        <Button classModifiers="third" disabled={operationInProgress} onClick={onCloseModal}>
          <Text k="common/cancel" />
        </Button>
      </ModalButtons>
    </BoundForm>
  )
}
