import { useEffect, useRef } from 'react'
import { useSelector } from '@/core/store/hooks'
import { mergeModifiers } from '@/core/utils/classNames'
import { InputField } from '@/forms/fields/InputField'
import { anyField } from '@/forms/state/declareForm'
import { useFormPlace } from '@/forms/state/formPlace'
import { formActions } from '@/forms/state/formSlice'
import { check } from '@/forms/validation/check'
import { type StartText, Text } from '@/i18n/startText'
import { CaptchaImage, type CaptchaRefresher } from './CaptchaImage'
import { cleanCaptcha, refreshCaptcha, refuseCode } from './captchaActions'
import type { CaptchaPlacement } from './captchaSlice'
import './CaptchaBlock.css'

export interface CaptchaBlockProps {
  readonly placement: CaptchaPlacement
  /** The login in the form. The server decides by it whether a code is needed. */
  readonly login?: string | undefined
  /** Places the picture beside the field. */
  readonly isHorizontal?: boolean
  readonly label?: StartText
  readonly refresher?: CaptchaRefresher
}

const required = check((code): StartText | undefined => (code ? undefined : 'errors/mandatoryField'))

/**
 * The picture code of a form, with the field "captchaCode". It shows nothing until the server wants a code.
 * The form's submit goes through `captchaSubmitWrapper` of the same placement.
 */
export function CaptchaBlock({
  placement,
  login,
  isHorizontal = false,
  label = 'login/enterCode',
  refresher = isHorizontal ? 'small' : 'line',
}: CaptchaBlockProps) {
  const captcha = useSelector(state => state.captcha[placement])
  const form = useFormPlace().form.name
  const { data: picture, refusal } = captcha ?? {}
  const firstLogin = useRef(login)
  const block = useRef<HTMLDivElement>(null)
  useEffect(() => {
    cleanCaptcha(placement)
    void refreshCaptcha(placement, firstLogin.current)
    return () => void cleanCaptcha(placement)
  }, [placement])
  // A code belongs to its picture.
  useEffect(() => {
    if (picture) formActions.preset({ form, field: 'captchaCode', value: '' })
  }, [form, picture])
  useEffect(() => {
    if (refusal) block.current?.querySelector('input')?.focus()
  }, [refusal])

  if (!captcha?.showCaptcha) return null
  return (
    <div ref={block} className={mergeModifiers('ryx-captcha', isHorizontal && 'horizontal')}>
      {/* It appears while the customer is elsewhere in the form. */}
      <span role="alert" className="ryx-unseen">
        <Text k={label} />
      </span>
      <InputField
        name={anyField('captchaCode')}
        required
        validate={required}
        labelText={label}
        tipText={refusal}
        classModifiers={refusal && 'error'}
        onChangeValue={() => refusal && refuseCode({ placement, refusal: undefined })}
        autoComplete="off"
        autoCapitalize="none"
      />
      <CaptchaImage captcha={captcha} refresher={refresher} onRefresh={() => void refreshCaptcha(placement, login)} />
    </div>
  )
}
