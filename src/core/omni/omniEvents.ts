import { dispatch, getState } from '../store/store'
import { omniActions } from './omniActions'

function tell(event: ReturnType<(typeof omniActions)['click' | 'keyPress' | 'fieldBlur']>) {
  if (getState().omni.events.includes(event.type)) dispatch(event)
  return true
}

/** What the customer does, for banks that let only that count as a change. Apart from `omniSync`, which comes later. */
export const omniEvents = {
  click: () => tell(omniActions.click()),
  keyPress: () => tell(omniActions.keyPress()),
  fieldBlur: () => tell(omniActions.fieldBlur()),
}
