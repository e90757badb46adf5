/*
 * Lets the customer upload, replace or delete the profile photo. ImageUploadField wraps Photo,
 * hands it the upload attributes and the delete function, and reports the outcome through its
 * callbacks. Both callbacks end in save, which sends the picture and, when done, shows a message
 * and reads the photo anew. Photo draws only what the store holds, so the new picture appears
 * through that reading and not from the upload itself.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { useSelector } from '@/core/store/hooks'
import { ImageUploadField, type ImageUploadTools } from '@/forms/attachments/ImageUploadField'
import { PictureRequirements } from '@/forms/attachments/PictureRequirements'
import { photo } from '@/i18n/details'
import { localize, Text, useTranslator } from '@/i18n/localize'
import { CameraIcon } from '@/icons/settings/CameraIcon'
import { popupService } from '@/platform/dialogs/popupService'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { Button } from '@/ui/button/Button'
import { RequireData } from '@/ui/data/RequireData'
import { Page } from '@/ui/page/Page'
import { changePhoto } from './changePhoto'
import './changePhoto.css'

/** Saves a new photo. An empty text deletes the present one. */
const save = (picture: string) =>
  void changePhoto({ photo: picture }, () => {
    const text = localize(picture ? 'photo/loadSuccess' : 'photo/deleteSuccess')
    void popupService.showAlert({ title: localize('photo/load'), text })
    // Forced, because the store already holds a photo entry that is now out of date.
    void fetchData([{ id: dataIds.USER_PHOTO, forced: true }])
  })

interface PhotoProps {
  readonly allowedFileTypes: readonly string[]
}

/**
 * The same dropAttributes go to the footer button and to the picture area, so either one starts an
 * upload.
 */
function Photo({ allowedFileTypes, dropAttributes, deleteImage }: PhotoProps & ImageUploadTools) {
  // An empty result means no photo: the camera icon is shown, the button offers to add, and there
  // is no delete button.
  const picture = photo(useSelector(selectData(dataIds.USER_PHOTO)))
  const translate = useTranslator()
  return (
    <Page
      footer={
        <>
          <Button {...dropAttributes} text={<Text k={picture ? 'common/change' : 'user/addBtn'} />} />
          {picture && <Button classModifiers="third" onClick={deleteImage} text={<Text k="common/delete" />} />}
        </>
      }
    >
      <HeaderBlock className="ryx-photo">
        <button
          {...dropAttributes}
          type="button"
          className="ryx-photo__area"
          aria-label={translate('user/changePhoto')}
        >
          {picture ? <img src={picture} alt="" /> : <CameraIcon width={48} />}
        </button>
        <PictureRequirements fileExtensions={allowedFileTypes} resolution="photo/requirements/resolution/userPhoto" />
      </HeaderBlock>
    </Page>
  )
}

/**
 * Created once, outside any component; made during a render, it would be a new component type each
 * time and would lose its state. The size limit is 10 * 1024 * 1024 = 10485760.
 */
const PhotoUpload = ImageUploadField<PhotoProps>(Photo, {
  maxFileSize: 10 * 1024 * 1024,
  maxWidth: 4096,
  maxHeight: 4096,
  errorBigSizeDescription: 'photo/loadError/size',
  errorResolutionDescription: 'photo/loadError/resolution',
  fileErrorDescription: 'photo/loadError/type',
  allowEdit: true,
  onLoadEndCallBack: ([, picture]) => save(picture),
  // The empty text is what save takes as a deletion.
  deletePhotoCallBack: () => save(''),
})

/** The page on which the customer adds, replaces or deletes the photo of their profile. */
export function ChangePhotoPage() {
  const { personalData } = useSelector(selectData(dataIds.CONFIGS))
  return (
    <RequireData types={[dataIds.USER_PHOTO]}>
      <PhotoUpload allowedFileTypes={personalData?.allowedPhotoTypes ?? []} />
    </RequireData>
  )
}
