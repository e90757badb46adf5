/*
 * Loads the LiveTex widget in a browser and keeps it informed about the visitor. `load` places a
 * small object in the global `LiveTex`, the script extends it and calls `onLiveTexReady`, and only
 * then are the listeners added and the visitor's name and email passed on. The calls on the widget
 * are optional, so they do nothing until the script has supplied the methods. A change of visitor
 * reinitializes the widget and passes the attributes again.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { embeddableAddress } from '@/core/safeUrl'
import { getState } from '@/core/store/store'
import type { LivetexSdk } from '../adapters/sdk'
import { ChatConfig } from '../ChatConfig'
import { livetexActions } from '../chatSlices'
import { getChatUserName } from '../chatUserName'
import { onVisitorChange } from '../visitorChange'
import { addScript, useWidget } from './useWidget'

const activeEvents = ['WELCOME_WINDOW_SHOWN', 'INVITATION_WINDOW_SHOWN', 'CONVERSATION_STARTED'] as const

interface VisitorAttributes {
  readonly name: { readonly name: string | null; readonly is_editable: boolean }
  readonly contacts: readonly { readonly value?: string; readonly type?: string }[]
}

/** The client gives `onLiveTexReady`; the widget's script adds the rest and calls it. */
export interface LivetexWidget {
  onLiveTexReady(): void
  readonly Event?: Readonly<Record<(typeof activeEvents)[number], string>>
  readonly ContactType?: { readonly EMAIL: string }
  addEventListener?(event: string | undefined, listener: () => void): void
  setVisitorAttributes?(onSuccess: () => void, onError: () => void, attributes: VisitorAttributes): void
  hideLabel?(): void
  showWelcomeWindow?(): void
  reinit?(onReady: () => void, onError: () => void): void
}

declare global {
  /** The widget in a browser, the SDK in the phone's app. */
  var LiveTex: LivetexWidget | LivetexSdk | undefined
}

/**
 * The same global holds the SDK in the phone's app. `sendMessage` tells them apart: an object that
 * has it is the SDK and is never treated as the widget.
 */
function widget(): LivetexWidget | undefined {
  const found = globalThis.LiveTex
  return found && !('sendMessage' in found) ? found : undefined
}

const ignore = () => false

function initWidget() {
  // `id` and `addInfo` are taken out, and the remaining user data goes to the function that builds
  // the name.
  const { id, addInfo, ...user } = selectData(dataIds.USER)(getState())
  // A guest has no attributes to pass, but the label below is hidden for guests as well.
  if (getState().app.userIsAuthorized && id) {
    widget()?.setVisitorAttributes?.(ignore, ignore, {
      name: { name: getChatUserName(user), is_editable: true },
      contacts: [{ value: addInfo?.email, type: widget()?.ContactType?.EMAIL }],
    })
  }
  widget()?.hideLabel?.()
}

function onLiveTexReady() {
  for (const name of activeEvents) {
    widget()?.addEventListener?.(widget()?.Event?.[name], () => livetexActions.changeState('active'))
  }
  initWidget()
}

function load() {
  const { id, widgetUrl } = new ChatConfig().chatConfig.liveTex ?? {}
  const script = embeddableAddress(widgetUrl)
  // `load` runs again after a reconnect, so an existing global must stop it from adding the script
  // twice.
  if (globalThis.LiveTex || !script) return
  // These globals have to exist before the script is added, since it calls the `onLiveTexReady`
  // given here.
  Object.assign(globalThis, { liveTex: true, liveTexID: id, liveTex_object: true, LiveTex: { onLiveTexReady } })
  addScript(script, () => {
    // Removes the placeholder, which would otherwise make the next `load` return early.
    globalThis.LiveTex = undefined
  })
}

export function LivetexInit() {
  useWidget('isAvaliableLiveTex', load)
  return null
}

/** Returns false while the widget's script has not loaded. */
export function showLiveTexWindow(): boolean {
  widget()?.showWelcomeWindow?.()
  return widget()?.showWelcomeWindow !== undefined
}

onVisitorChange(() => widget()?.reinit?.(initWidget, ignore))
