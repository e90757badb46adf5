/*
 * Gives the store the values that the platform's slices begin with. Its `modal` part is also what
 * `closeModal` and `closeShell` go back to, so a change there alters the state after closing as
 * well. `robTag03` begins as true and turns false once a move announced by `turnTrigger` is
 * checked.
 */
import type { StartingState } from '@/core/store/state'
import { coveredClass } from './layers'
import { routerHistory } from './routerHistory'

export const platformState: StartingState<
  | 'popup'
  | 'header'
  | 'appLoader'
  | 'leftInternalMenu'
  | 'modalMenu'
  | 'mobileMenu'
  | 'modal'
  | 'routing'
  | 'senderIndicatorFA'
> = {
  popup: {
    isVisible: false,
    title: '',
    subTitle: '',
    text: '',
    value: '',
    input: null,
    buttonSuccess: null,
    buttonFail: null,
    onSuccess: null,
    onFail: null,
    customBody: null,
    isVerticalButtons: false,
    nextPopups: [],
  },
  header: {
    sticked: false,
    fullHeader: null,
    topHeaderBlock: 60,
    midHeaderBlock: null,
    bottomHeaderBlock: null,
    data: null,
    params: null,
    heightAmount: null,
    resticked: false,
  },
  appLoader: { isReady: false, isVisible: false, type: null, isPageLoaded: false },
  leftInternalMenu: { isOpen: false },
  modalMenu: { isOpen: false },
  mobileMenu: {
    isBeforeOpen: false,
    isWillOpen: false,
    isOpen: false,
    isDrag: false,
    isDraggable: false,
    wWidth: null,
    pWidth: null,
  },
  modal: {
    page: null,
    pageParams: {},
    data: null,
    params: {},
    isOpen: false,
    toggleClose: false,
    isMainPage: false,
    scrolled: false,
    showLogo: false,
    openedClass: coveredClass,
    shell: { visible: false },
  },
  // A getter, so the location is taken when `routing` is read and not when this module loads;
  // `routerHistory` replaces the object at each move.
  get routing() {
    return { location: routerHistory.location }
  },
  senderIndicatorFA: { robTag01: false, robTag02: false, robTag03: true },
}
