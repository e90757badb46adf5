import type { Drawing, DrawingProps } from './drawing'

interface IconProps extends DrawingProps {
  readonly source: Drawing | undefined
}

/** Draws a picture that was looked up by data, or nothing if none was found. */
export function Icon({ source: Source, ...props }: IconProps) {
  return Source ? <Source {...props} /> : null
}
