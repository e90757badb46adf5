import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { Text } from '@/i18n/localize'
import { maskingFieldsSelector } from '../state/maskingFields'
import { InputField, type InputFieldProps } from './InputField'

declare module '@/core/data/configs' {
  interface UserConfig {
    /** The address can be changed only in an office. */
    readonly restrictFreeEmailChoice?: boolean
  }
}

const selectConfigs = selectData(dataIds.CONFIGS)

export const disabledEmailFieldSelector = (state: RootState): boolean =>
  selectConfigs(state)?.userConfig?.restrictFreeEmailChoice === true

/** The customer has no address and can't give one here. */
export const invalidEmailFieldSelector = (state: RootState, email: string | null | undefined): boolean =>
  disabledEmailFieldSelector(state) && email === ''

interface EmailFieldProps extends Omit<InputFieldProps, 'type'> {
  /** Says that the bank's office adds the address. */
  readonly showEmailInfo?: boolean
}

export const EmailField = ({ showEmailInfo = false, ...field }: EmailFieldProps) => (
  <div>
    <InputField {...field} type="email" />
    {showEmailInfo && (
      <p className="ryx-form__note">
        <Text k="user/noData/email" />
      </p>
    )}
  </div>
)

/** The customer's address that the bank has; empty if it has none. */
export const ownEmailSelector = (state: RootState): string => selectData(dataIds.USER)(state).addInfo?.email ?? ''

export const isOwnEmailMissing = (state: RootState): boolean =>
  invalidEmailFieldSelector(state, ownEmailSelector(state))

/** A field that starts with the customer's own address, which the bank may mask or keep from being changed. */
export function OwnEmailField({ placeholderText, ...field }: Omit<EmailFieldProps, 'showEmailInfo'>) {
  const isFixed = useSelector(disabledEmailFieldSelector)
  return (
    <EmailField
      {...field}
      placeholderText={isFixed ? 'user/noData' : placeholderText}
      disabled={isFixed}
      sensitiveData={useSelector(maskingFieldsSelector).email}
      showEmailInfo={useSelector(isOwnEmailMissing)}
    />
  )
}
