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

// A file that is let go beside such an element would open in place of the bank.
for (const name of ['dragover', 'drop'] as const) {
  addEventListener(name, event => {
    if (event.dataTransfer?.types.includes('Files')) event.preventDefault()
  })
}

/** Makes an element accept the files that are dropped on it. */
export const dropHandlers = (onFiles: OnFiles) => ({
  onDragOver: (event: DragEvent) => event.preventDefault(),
  onDrop: (event: DragEvent) => {
    event.preventDefault()
    onFiles([...event.dataTransfer.files])
  },
})
