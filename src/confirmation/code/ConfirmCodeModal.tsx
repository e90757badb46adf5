import { useMemo } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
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
import { ConfirmationDocumentView } from '../document/ConfirmationDocumentView'
import { confirmSteps } from '../flow/confirmSteps'
import { confirmationSmsForm } from '../stepForms'
import { codeRules } from '../stepRules'
import { CodeField } from './CodeField'
import { lockTextOf, resendTextOf, titleOf } from './codeTexts'
import { SignedSubject } from './SignedSubject'
import { useCodeLife } from './useCodeLife'
import '../steps/steps.css'
import './ConfirmCodeModal.css'

declare module '@/core/data/configs' {
  interface Configs {
    readonly fps?: { readonly defaultBank?: { readonly confirmCodeLength?: number } }
  }
  interface NotificationConfig {
    /** How the rest of a code's life is written. */
    readonly pushFormatTime?: string
  }
}

const accountsOfFps: readonly (string | undefined)[] = [DocType.setFpsAccount, DocType.fpsLinkDeleteService]
const selectConfigs = selectData(dataIds.CONFIGS)

/** Only the codes for accounts of the Faster Payments System have a known length. */
function useCodeLength({ params }: Confirmation): number | undefined {
  const ofFps = useSelector(state => selectConfigs(state).fps?.defaultBank?.confirmCodeLength)
  return accountsOfFps.includes(params?.operationId) ? ofFps : undefined
}

interface ConfirmCodeModalProps {
  readonly confirmation: Confirmation
  readonly onCloseModal: () => void
}

/** Asks for the code that the bank has sent. */
export function ConfirmCodeModal({ confirmation, onCloseModal }: ConfirmCodeModalProps) {
  const { params = {}, response = {}, reqs = [], displayStatusLoader, operationInProgress } = confirmation
  const isPushActivated = useSelector((state): boolean | undefined => state.pushNotifications.isActivated)
  const timeFormat = useSelector(state => selectConfigs(state).notification?.pushFormatTime)
  const locale = useSelector(state => state.locale)
  const { left, restart } = useCodeLife(response, displayStatusLoader)
  const length = useCodeLength(confirmation)
  const rules = useMemo(() => codeRules(length), [length])

  const situation = { params, response, left, isPushActivated }
  const confirmToken = response.confirm?.confirmToken
  const isAlive = left > 0

  const confirm = ({ value = '' }) => {
    if (!isAlive) return
    confirmSteps.confirmSms({ confirmToken, value }, { ...params, successFinishCallBack: undefined })
  }
  const resend = () => confirmSteps.resendSms({ confirmToken }, { ...params, successFinishCallBack: restart })

  return (
    <BoundForm form={confirmationSmsForm} id="smsSubmitForm" className="ryx-step" rules={rules} onSubmit={confirm}>
      <SignedSubject confirmation={confirmation} title={titleOf(situation)} />
      {isAlive && (
        <CodeField
          name={confirmationSmsForm.fields.value}
          mask={maskTemplates.smsCode}
          confirmation={confirmation}
          onTyped={confirmationActions.setValue}
        />
      )}
      <div className="ryx-confirm-code__notes">
        <StepMessage response={response} />
        {isAlive && (
          <p role="timer">
            <Text k="confirmations/newCodeIn" args={[formatSecondsToFormat(left, timeFormat, locale)]} />
          </p>
        )}
        <div className="ryx-confirm-code__lock">{lockTextOf(situation)}</div>
      </div>
      {params.type === 'doc' && <ConfirmationDocumentView items={reqs} title={params.reqsTitle} params={params} />}
      <ModalButtons>
        {isAlive ? (
          <SubmitButton isBusy={operationInProgress}>
            <Text k="common/confirm" />
          </SubmitButton>
        ) : (
          // The field that had the focus is gone.
          <Button key="resend" autoFocus disabled={operationInProgress} onClick={resend}>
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
