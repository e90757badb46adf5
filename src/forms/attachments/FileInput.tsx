import type { ComponentProps, DragEvent } from 'react'

type OnFiles = (files: readonly File[]) => unknown

/** The hidden element behind a button. It is emptied after each choice, so that the same file can be chosen again. */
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

/** Makes an element accept the files that are dropped on it. */
export const dropHandlers = (onFiles: OnFiles) => ({
  onDragOver: (event: DragEvent) => event.preventDefault(),
  onDrop: (event: DragEvent) => {
    event.preventDefault()
    onFiles([...event.dataTransfer.files])
  },
})
