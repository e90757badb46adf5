import { type ReactNode, type SVGProps, useId } from 'react'
import { mergeClasses } from '@/core/utils/classNames'
import './drawing.css'

export interface DrawingProps {
  readonly className?: string | undefined
  /** Without a height the picture keeps its proportions. */
  readonly width?: number | string | undefined
  readonly height?: number | string | undefined
  /** Read out by screen readers. Leave it out if the words beside the picture say the same. */
  readonly title?: string | undefined
}

export type Drawing = (props: DrawingProps) => ReactNode

/** A picture with colours of its own, in a frame of the given size. */
export function drawing(
  frameWidth: number,
  frameHeight: number,
  shapes: ReactNode,
  root?: SVGProps<SVGSVGElement>,
): Drawing {
  const viewBox = `0 0 ${frameWidth} ${frameHeight}`
  return ({ className, width, height, title }) => (
    <svg
      viewBox={viewBox}
      fill="none"
      {...root}
      className={mergeClasses('ryx-icon', className)}
      width={width ?? (height === undefined ? frameWidth : undefined)}
      height={height}
      role={title ? 'img' : undefined}
      aria-label={title}
      aria-hidden={title ? undefined : true}
    >
      {shapes}
    </svg>
  )
}

const line = {
  stroke: 'currentColor',
  strokeWidth: 1.7,
  strokeLinecap: 'round',
  strokeLinejoin: 'round',
} as const

/**
 * A pictogram of lines in the colour of the text around it, drawn in 24 units.
 * Most shapes are Lucide's: `public/licenses/lucide.txt`.
 */
export const lineIcon = (path: string): Drawing => drawing(24, 24, <path d={path} />, line)

/** A filled sign in the colour of the text around it, drawn in 24 units. */
export const solidIcon = (path: string): Drawing => drawing(24, 24, <path d={path} />, { fill: 'currentColor' })

interface OwnIdProps {
  /** The drawing's name. */
  readonly name: string
  readonly children: (id: string) => ReactNode
}

/**
 * Makes an id for the gradients and shadows of each single picture. If all shared one, they would disappear while the
 * first picture with it is in a hidden part of the page.
 */
export const OwnId = ({ name, children }: OwnIdProps) => children(`${name}_svg__${useId()}`)
