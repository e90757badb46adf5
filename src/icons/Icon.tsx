import type { Drawing, DrawingProps } from './drawing'

interface IconProps extends DrawingProps {
  readonly source: Drawing | undefined
}

/** Draws a picture that was looked up by data, and nothing where there is none for it. */
export function Icon({ source: Source, ...props }: IconProps) {
  return Source ? <Source {...props} /> : null
}
