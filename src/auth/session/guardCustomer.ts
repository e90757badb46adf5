import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { getState } from '@/core/store/store'
import { applyScreenshotPermission } from '../access/screenshotPermission'
import { wizardWindow } from '../wizard/wizardWindow'

/** Applies the security settings of the customer and of the bank at the start of the session. */
export function guardCustomer() {
  void applyScreenshotPermission()
  if (selectData(dataIds.USER)(getState()).mustChangeAuthData) wizardWindow.open()
}
