/*
 * Gives the confirmation slice its initial values: dialog hidden, no operation running, no login
 * or signature set.
 */
import type { StartingState } from '@/core/store/state'

export const confirmationState: StartingState<'confirmation'> = {
  confirmation: {
    visible: false,
    scrolled: false,
    repeatPassword: '',
    oldPassword: '',
    login: null,
    sign: null,
    signSwitcher: false,
    displayStatusLoader: false,
    operationInProgress: false,
    waitingOmni: false,
  },
}
