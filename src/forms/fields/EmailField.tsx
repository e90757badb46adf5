import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { Text } from '@/i18n/localize'
import { InputField, type InputFieldProps } from './InputField'

declare module '@/core/data/configs' {
  interface UserConfig {
    /** The address is changed in an office only. */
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
