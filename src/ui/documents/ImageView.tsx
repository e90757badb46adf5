import { photo } from '@/i18n/details'

interface ImageViewProps {
  /** Base64 of a PNG picture, or a picture with its type. */
  readonly value: string | { readonly mimeType?: string; readonly photo?: string } | null | undefined
  readonly className?: string
}

/** A picture that came inside a record; the class gives its size. */
export function ImageView({ value, className }: ImageViewProps) {
  const address = photo(typeof value === 'string' ? { mimeType: 'image/png', photo: value } : (value ?? {}))
  return (
    <div
      className={className}
      style={address ? { background: `url("${address}") center / contain no-repeat` } : undefined}
    />
  )
}
