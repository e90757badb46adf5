let tell: () => void

/** Resolves when the first page can be used. What that page doesn't need runs only then. */
export const firstPage = new Promise<void>(resolve => {
  tell = resolve
})

export const openFirstPage = () => tell()
