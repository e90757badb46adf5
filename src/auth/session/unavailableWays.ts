import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { getState } from '@/core/store/store'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'

/** After a sign-in by password, tells the customer if the bank does not allow them a PIN or biometrics. */
export async function tellUnavailableWays(): Promise<void> {
  const profile = selectData(dataIds.USER)(getState()).userProfileInfo
  if (!profile || (profile.pinAuthOn && profile.touchIdAuthOn)) return
  const text = localize(profile.pinAuthOn ? 'user/biometric/set/unavailable' : 'user/pin/set/unavailable')
  await popupService.showAlert({ text })
}
