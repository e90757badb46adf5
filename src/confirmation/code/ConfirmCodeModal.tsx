import { useMemo } from 'react'
import { useSelector } from 'react-redux'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { DocType } from '@/documents/documentTypes'
import { BoundForm } from '@/forms/state/BoundForm'
import type { FormValues } from '@/forms/state/formSlice'
import { asText } from '@/forms/state/useField'
import { useForm } from '@/forms/state/useForm'
import { formatSecondsToFormat } from '@/i18n/dates/durations'
import { Text } from '@/i18n/localize'
import { Button } from '@/ui/button/Button'
import { ModalButtons } from '@/ui/modal/DialogModal'
import { type Confirmation, confirmationActions } from '../confirmationSlice'
import { StepMessage } from '../dialog/StepMessage'
import { ConfirmationDocumentView } from '../document/ConfirmationDocumentView'
import { confirmSteps } from '../flow/confirmSteps'
import { codeRules } from '../stepRules'
import { CodeField } from './CodeField'
import { lockTextOf, resendTextOf, titleOf } from './codeTexts'
import { SignedSubject } from './SignedSubject'
import { useCodeLife } from './useCodeLife'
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

const formName = 'ConfirmationSmsForm'
const accountsOfFps: readonly (string | undefined)[] = [DocType.setFpsAccount, DocType.fpsLinkDeleteService]
const selectConfigs = selectData(dataIds.CONFIGS)

/** Only the codes for accounts of the Faster Payments System have a known length. */
function useCodeLength({ params }: Confirmation): number | undefined {
  const ofFps = useSelector((state: RootState) => selectConfigs(state).fps?.defaultBank?.confirmCodeLength)
  return accountsOfFps.includes(params?.operationId) ? ofFps : undefined
}

interface ConfirmCodeModalProps {
  readonly confirmation: Confirmation
  readonly onCloseModal: () => void
}

/** Asks for the code that the bank has sent. */
export function ConfirmCodeModal({ confirmation, onCloseModal }: ConfirmCodeModalProps) {
  const { params = {}, response = {}, reqs = [], displayStatusLoader, operationInProgress } = confirmation
  const isPushActivated = useSelector((state: RootState): boolean | undefined => state.pushNotifications.isActivated)
  const timeFormat = useSelector((state: RootState) => selectConfigs(state).notification?.pushFormatTime)
  const locale = useSelector((state: RootState) => state.locale)
  const { left, restart } = useCodeLife(response, displayStatusLoader)
  const length = useCodeLength(confirmation)
  const rules = useMemo(() => codeRules(length), [length])
  const { valid } = useForm(formName)

  const situation = { params, response, left, isPushActivated }
  const confirmToken = response.confirm?.confirmToken
  const isAlive = left > 0

  const confirm = ({ value }: FormValues) => {
    if (!isAlive) return
    confirmSteps.confirmSms({ confirmToken, value: asText(value) }, { ...params, successFinishCallBack: undefined })
  }
  const resend = () => confirmSteps.resendSms({ confirmToken }, { ...params, successFinishCallBack: restart })

  return (
    <BoundForm name={formName} id="smsSubmitForm" className="ryx-confirm-code" rules={rules} onSubmit={confirm}>
      <SignedSubject confirmation={confirmation} title={titleOf(situation)} />
      {isAlive && (
        <CodeField
          isWrong={Boolean(response.messages?.[0])}
          readOnly={operationInProgress}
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
          <Button type="submit" classDisabled={!valid} disabled={operationInProgress}>
            <Text k="common/confirm" />
          </Button>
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
