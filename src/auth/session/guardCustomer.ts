import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { getState } from '@/core/store/store'
import { applyScreenshotPermission } from '../access/screenshotPermission'
import { wizardWindow } from '../wizard/wizardWindow'

/** What the customer and the bank have decided for his safety, put into effect at the start of his session. */
export function guardCustomer() {
  void applyScreenshotPermission()
  if (selectData(dataIds.USER)(getState()).mustChangeAuthData) wizardWindow.open()
}
