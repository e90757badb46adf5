/*
 * Wraps a component with the means to choose, check, read and delete one picture. A file from the
 * hidden input, a drop or the phone's gallery goes to `saveImage`, which either tells why it was
 * refused or passes its two parts to the form's field and the callback. Deletion asks first and
 * then reports null to the field. The picture itself isn't kept here: the field or the callbacks
 * have to store it.
 */
import { type ComponentType, type DOMAttributes, useRef } from 'react'
import { dataIds } from '@/core/data/dataIds'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { keyboardAndCamera } from '@/platform/device/keyboardAndCamera'
import { isNative } from '@/platform/device/platform'
import { popupService } from '@/platform/dialogs/popupService'
import { usePageData } from '@/ui/data/useData'
import { checkPicture, type PictureLimits, type PictureRefusal, resolutionCodes } from './checkPicture'
import { dropHandlers, FileInput } from './FileInput'
import { tellFileError } from './uploadFiles'

export interface Picture {
  /** "data:image/png" */
  readonly mimeType: string
  /** In Base64. */
  readonly photo: string
}

/**
 * These prefixes build the option names: `errorResolution` gives `errorResolutionTitle` and
 * `errorResolutionDescription`.
 */
type Dialog = PictureRefusal | 'errorResolution' | 'delete'

export interface ImageUploadOptions
  extends PictureLimits,
    Readonly<Partial<Record<`${Dialog}${'Title' | 'Description'}` | 'deleteConfirmButton', TextKey>>> {
  /** The phone lets the customer crop the picture. */
  readonly allowEdit?: boolean
  /**
   * Runs after the customer has confirmed and before the field gets null.
   */
  readonly deletePhotoCallBack?: () => void
  /**
   * Runs after the field has got the picture, with the same two parts and the original file.
   */
  readonly onLoadEndCallBack?: (parts: readonly [mimeType: string, photo: string], file: File) => void
}

interface ImageUploadProps {
  /** "JPG", "PNG" */
  readonly allowedFileTypes: readonly string[]
  /** From the form's field that keeps the picture. */
  readonly input?: { readonly onChange: (picture: Picture | null) => void }
}

/** What the wrapped component gets besides its own properties. */
export interface ImageUploadTools {
  /** Deletes the picture after a confirmation. */
  readonly deleteImage: () => void
  /** For the element that opens the choice of a picture when tapped, and accepts a dropped one. */
  readonly dropAttributes: Pick<DOMAttributes<Element>, 'onDrop' | 'onDragOver' | 'onClick'>
}

/**
 * Wraps the event-based reader in a promise that gives a `data:` address. A failed read rejects,
 * and `saveImage` turns that into `fileError`.
 */
const readAsAddress = (file: File) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result))
    reader.onerror = reject
    reader.readAsDataURL(file)
  })

/**
 * Looks for a text from the particular to the general. A code among `resolutionCodes` tries its
 * own text, then that of `errorResolution`, then that of `fileError`. Another code, such as
 * `errorWrongType`, skips the middle step. If no title is found, `popup/error` is used.
 */
function tellRefusal(code: PictureRefusal, options: ImageUploadOptions) {
  const isOfResolution = resolutionCodes.some(one => one === code)
  const textOf = (part: 'Title' | 'Description') =>
    options[`${code}${part}`] ??
    (isOfResolution ? options[`errorResolution${part}`] : undefined) ??
    options[`fileError${part}`]
  const text = textOf('Description')
  // An empty element, because an alert without a text would show the usual one.
  void popupService.showAlert({
    title: localize(textOf('Title') ?? 'popup/error'),
    text: text ? localize(text) : <span />,
  })
}

/** Lets a component choose a picture from files or the phone's gallery, check it, read it and delete it. */
export function ImageUploadField<Props extends object>(
  Component: ComponentType<Props & ImageUploadTools>,
  options: ImageUploadOptions = {},
) {
  // Call the wrapper outside of rendering. Each call makes a new component type, which React would
  // mount afresh, losing the state beneath it.
  return function ImageUpload(props: Props & ImageUploadProps) {
    const { allowedFileTypes, input } = props
    const fileInput = useRef<HTMLInputElement>(null)
    usePageData([dataIds.USER_PHOTO])

    // Takes the first file only, and an empty choice ends silently.
    async function saveImage([file]: readonly File[]) {
      if (!file) return
      // A check that throws counts as `fileError`, so the customer gets an alert and not silence.
      // A refused file isn't read at all.
      const refusal = await checkPicture(file, allowedFileTypes, options).catch(() => 'fileError' as const)
      const address = refusal ? undefined : await readAsAddress(file).catch(() => undefined)
      if (!address) return tellRefusal(refusal ?? 'fileError', options)
      // "data:image/png;base64,AAAA" becomes "data:image/png" and "AAAA". The first part keeps its
      // `data:` prefix, so joining the two with the same separator restores the address.
      const [mimeType = '', photo = ''] = address.split(';base64,')
      input?.onChange({ mimeType, photo })
      options.onLoadEndCallBack?.([mimeType, photo], file)
    }

    async function deleteImage() {
      const question = popupService.showConfirm({
        title: localize(options.deleteTitle ?? 'photo/confirmDelete'),
        text: localize(options.deleteDescription ?? 'photo/confirmDeleteQuestion'),
        confirm: localize(options.deleteConfirmButton ?? 'common/delete'),
      })
      // A dialog that rejects counts as a refusal, and the picture stays.
      if (!(await question.catch(() => false))) return
      options.deletePhotoCallBack?.()
      input?.onChange(null)
    }

    function chooseOnPhone() {
      const { allowEdit = false, minWidth = 0, minHeight = 0 } = options
      // The crop is a square with the larger minimum as its side, so that it satisfies both: 100
      // by 200 asks for 200 by 200. Without `allowEdit`, or with no minimum, `side` is false or 0,
      // and spreading that adds no target size.
      const side = allowEdit && Math.max(minWidth, minHeight)
      keyboardAndCamera.openMediaFile({ allowEdit, ...(side && { targetWidth: side, targetHeight: side }) }).then(
        ({ file }) => saveImage([file]),
        () => tellFileError('photo/fileSelectFail'),
      )
    }

    const choose = isNative() ? chooseOnPhone : () => fileInput.current?.click()
    return (
      <>
        <Component
          {...props}
          deleteImage={deleteImage}
          dropAttributes={{ ...dropHandlers(saveImage), onClick: choose }}
        />
        <FileInput ref={fileInput} accept="image/*" onFiles={saveImage} />
      </>
    )
  }
}
