import type { ComponentProps, DragEvent } from 'react'

type OnFiles = (files: readonly File[]) => unknown

/** The unseen element behind a button. It forgets each choice, so that the same file can be chosen again. */
export const FileInput = ({ onFiles, ...attributes }: ComponentProps<'input'> & { readonly onFiles: OnFiles }) => (
  <input
    {...attributes}
    type="file"
    hidden
    onChange={({ currentTarget }) => {
      const files = [...(currentTarget.files ?? [])]
      currentTarget.value = ''
      onFiles(files)
    }}
  />
)

/** Makes an element take the files that are dropped on it. */
export const dropHandlers = (onFiles: OnFiles) => ({
  onDragOver: (event: DragEvent) => event.preventDefault(),
  onDrop: (event: DragEvent) => {
    event.preventDefault()
    onFiles([...event.dataTransfer.files])
  },
})
