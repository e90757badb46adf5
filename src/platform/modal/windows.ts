import type { ComponentType } from 'react'
import type { EntityType } from '@/core/data/entityTypes'
import type { Modifier } from '@/core/utils/classNames'

/** The names of each window's pages, `never` for one that has none. A subject adds its own in its `windows.ts`. */
// biome-ignore lint/suspicious/noEmptyInterface: the subjects extend it
export interface WindowPages {}

/** Every kind of listed things may have a window. */
export type WindowName = EntityType | keyof WindowPages

type GivenPage = string & { readonly isGivenPage: true }

export type WindowPage = WindowPages[keyof WindowPages] | GivenPage

/** Lets through what the compiler can't know: the name of a page from the address or from another session. */
export const givenPage = (name: string) => name as GivenPage

/** How a window is laid out. */
export type WindowLook = Modifier<
  | 'centered'
  | 'confirm'
  | 'fitted'
  | 'full-layout'
  | 'full-screen'
  | 'long'
  | 'operation'
  | 'picker'
  | 'product'
  | 'result'
  | 'search'
  | 'short'
>

/** Called with the event when the customer closes the window, without one when the page under it is left. */
export type CloseRule = (event?: object) => void

export interface ShellWindow {
  /** Fetches the code of what the window shows. */
  readonly content: () => Promise<ComponentType>
  /** Without one the window just closes. */
  readonly onClose?: CloseRule
}

/** A subject's windows, by the `product` that `modalActions.setData` opens them with. */
export type WindowTable = { readonly [Name in WindowName]?: ShellWindow }
