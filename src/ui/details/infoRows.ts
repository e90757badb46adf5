import type { MouseEventHandler, ReactElement, ReactNode } from 'react'
import type { Address } from '@/core/address'
import type { Modifier } from '@/core/utils/classNames'
import { isEmpty } from '@/core/utils/values'

export type StatusLook = 'active' | 'forbidden' | 'foreign' | 'inactive' | 'unknown'

export interface InfoLink {
  readonly href?: Address
  readonly onClick?: MouseEventHandler
  readonly text?: ReactNode
  /** Shows the kind of the file behind the link instead of a text. */
  readonly iconLink?: boolean
}

/** One detail of an operation, a document or a product. */
export interface InfoRow {
  readonly name?: ReactNode
  /** "%HEADER%" and "%SUBHEADER%" make the name a heading of the rows that follow. */
  readonly value?: ReactNode
  readonly description?: ReactNode
  readonly addDescription?: ReactNode
  readonly link?: InfoLink | readonly InfoLink[]
  /** A picture beside the value, or the address of one. */
  readonly icon?: string | ReactElement | undefined
  /** "BASE64": the value is a picture. */
  readonly id?: string
  readonly modifiers?: Modifier<StatusLook>
  /** Shown even without a name or a value. */
  readonly forceDisplay?: boolean
  /** Whether the row belongs to the list. */
  readonly check?: unknown
  readonly children?: ReactNode
}

const isThere = (value: unknown) => value === 0 || !isEmpty(value)

/** The rows whose `check` is truthy or 0. */
export const checkItems = <Row extends InfoRow>(rows: readonly (Row | null | undefined | false)[]): readonly Row[] =>
  rows.filter((row): row is Row => Boolean(row && (row.check || row.check === 0)))

export const isShown = ({ name, value, description, forceDisplay }: InfoRow): boolean =>
  forceDisplay ? [name, value, description].some(isThere) : isThere(name) && isThere(value)
