import { useState } from 'react'
import { localize } from '@/i18n/localize'
import type { Attachment } from './attachmentsSlice'

const without = (files: readonly Attachment[], others: readonly Attachment[]) =>
  files.filter(({ fileId }) => !others.some(other => other.fileId === fileId))

const namesOf = (files: readonly Attachment[]) => files.map(({ name }) => name).join(', ')

/** Tells a screen reader which files have just come or gone. It stands beside the list also while that is empty. */
export function FilesStatus({ files }: { readonly files: readonly Attachment[] }) {
  const [{ known, came, gone }, setNews] = useState({ known: files, came: '', gone: '' })
  const added = without(files, known)
  const removed = without(known, files)
  if (added.length > 0 || removed.length > 0) setNews({ known: files, came: namesOf(added), gone: namesOf(removed) })
  return (
    <p role="status" className="ryx-unseen">
      {came && localize('attachments/attached', came)} {gone && localize('attachments/removed', gone)}
    </p>
  )
}
