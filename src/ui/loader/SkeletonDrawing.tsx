/*
 * Draws each shape as a rectangle filled with its own gradient, whose slant swings back and forth
 * to make the shine move. A rectangle finds its gradient through an id built from the drawing's id
 * and the shape's corner.
 */
import { useId } from 'react'
import './skeleton.css'

export interface SkeletonShape {
  readonly x: number
  readonly y: number
  readonly width: number
  readonly height: number
  readonly radius: number
}

interface SkeletonDrawingProps {
  readonly className: string
  readonly width: number
  readonly height: number
  /**
   * No two shapes may share both `x` and `y`, since these form the keys and the gradient ids.
   */
  readonly shapes: readonly SkeletonShape[]
}

const cycle = `${25 / 27}s`
/**
 * Read at each render without listening, so a changed setting counts from the next render.
 */
const isCalm = () => matchMedia('(prefers-reduced-motion: reduce)').matches

/** Grey or blue shapes with a moving shine, in place of content that is loading. */
export function SkeletonDrawing({ className, width, height, shapes }: SkeletonDrawingProps) {
  // Keeps gradient ids apart when several drawings are on one page.
  const id = useId()
  const calm = isCalm()
  return (
    <svg className={className} width={width} height={height} viewBox={`0 0 ${width} ${height}`} aria-hidden="true">
      <defs>
        {shapes.map(({ x, y }) => (
          <linearGradient key={`${x} ${y}`} id={`${id}${x}-${y}`} x1="-0.1" y1="0" x2="1.1" y2="-0.5">
            <stop offset="0" className="skeleton-shade" />
            <stop offset="0.5" className="skeleton-shine" />
            <stop offset="1" className="skeleton-shade" />
            {!calm && (
              <animate
                attributeName="y2"
                values="-0.5; 0.5; -0.5"
                keyTimes="0; 0.5; 1"
                calcMode="spline"
                keySplines="0.5 0 0.5 1; 0.5 0 0.5 1"
                dur={cycle}
                repeatCount="indefinite"
              />
            )}
          </linearGradient>
        ))}
      </defs>
      {shapes.map(({ x, y, radius, ...size }) => (
        <rect key={`${x} ${y}`} x={x} y={y} rx={radius} {...size} fill={`url(#${id}${x}-${y})`} />
      ))}
    </svg>
  )
}
