// Built into the script that LiveTex would serve.
import type { LivetexWidget } from '@/messaging/chat/widgets/livetexWidget'
import { widgetWindow } from './widgetWindow'

const { open, changeVisitor } = widgetWindow('LiveTex')
const events = new EventTarget()

const offered: Omit<LivetexWidget, 'onLiveTexReady'> = {
  Event: { WELCOME_WINDOW_SHOWN: 'welcome', INVITATION_WINDOW_SHOWN: 'invitation', CONVERSATION_STARTED: 'started' },
  ContactType: { EMAIL: 'email' },
  addEventListener: (event = '', listener) => events.addEventListener(event, listener),
  setVisitorAttributes(onSuccess, _, { name }) {
    // An empty name makes the visitor a new guest.
    changeVisitor(name.name ?? '')
    onSuccess()
  },
  showWelcomeWindow() {
    // Opened first, so that a listener of the event finds the window on the page.
    open()
    events.dispatchEvent(new Event('welcome'))
  },
  reinit(onReady) {
    changeVisitor()
    onReady()
  },
}

const widget = globalThis.LiveTex
// Acts only if the page has prepared its LiveTex object. The methods are added before the ready
// callback, which may call them at once.
if (widget && 'onLiveTexReady' in widget) Object.assign(widget, offered).onLiveTexReady()
