/*
 * Lets the customer add, replace or delete the picture for the card, which is held in the image
 * field of the order form. CardImageBlock reads that field and the allowed file types,
 * DesignUpload supplies the upload tools and limits, and Design only draws what it is given.
 */
import { useSelector } from '@/core/store/hooks'
import { isRecord } from '@/core/utils/paths'
import { ImageUploadField, type ImageUploadTools } from '@/forms/attachments/ImageUploadField'
import { PictureRequirements } from '@/forms/attachments/PictureRequirements'
import { useField } from '@/forms/state/useField'
import { Text, useTranslator } from '@/i18n/localize'
import { modalActions } from '@/platform/modal/modalSlice'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { Button } from '@/ui/button/Button'
import { ImageView } from '@/ui/documents/ImageView'
import { cardRequestForm } from '../cardRequestSlice'
import { cardInfoOf } from '../orderSelectors'
import './blocks.css'

/**
 * The props that CardImageBlock passes itself; dropAttributes and deleteImage come from
 * ImageUploadTools.
 */
interface DesignProps {
  readonly picture: object | undefined
  readonly allowedFileTypes: readonly string[]
}

const showRequirements = () => modalActions.setData({ product: 'imageRequirements' }, { classModifiers: 'centered' })

/**
 * The preview and the upload button share the same dropAttributes, so a picture can be replaced
 * from either. Without a picture there is no preview and no delete button, and the label is upload
 * instead of change. On the preview, type stands after the spread, so it stays a plain button and
 * does not submit the order form around it.
 */
function Design({ picture, allowedFileTypes, dropAttributes, deleteImage }: DesignProps & ImageUploadTools) {
  const translate = useTranslator()
  return (
    <HeaderBlock header={<Text k="cards/open/cardImage" />}>
      <div className="ryx-card-image">
        {picture && (
          <button
            {...dropAttributes}
            type="button"
            className="ryx-card-image__preview"
            aria-label={translate('cards/open/cardImage')}
          >
            <ImageView value={picture} className="ryx-card-image__picture" />
          </button>
        )}
        <div className="ryx-card-image__buttons">
          <Button
            {...dropAttributes}
            classModifiers="second"
            text={<Text k={picture ? 'common/change' : 'common/upload'} />}
          />
          {picture && <Button classModifiers="third" onClick={deleteImage} text={<Text k="common/delete" />} />}
        </div>
        <PictureRequirements
          fileExtensions={allowedFileTypes}
          resolution="photo/requirements/resolution/cardImage"
          linkTitle={<Text k="cards/open/more" />}
          onClickLink={showRequirements}
        />
      </div>
    </HeaderBlock>
  )
}

/**
 * Built once at module level: a component created during a render would be a new type each time,
 * and React would mount it afresh and lose its state. The size limit comes to 10,485,760 bytes.
 */
const DesignUpload = ImageUploadField<DesignProps>(Design, {
  maxFileSize: 10 * 1024 * 1024,
  minWidth: 800,
  minHeight: 600,
  fileErrorDescription: 'cards/open/uploadingFailed',
  deleteTitle: 'cards/open/confirmDelete',
  deleteDescription: 'cards/open/confirmDeleteText',
  deleteConfirmButton: 'common/yes',
})

/** Lets the customer upload a picture for the card. */
export function CardImageBlock() {
  const { input } = useField(cardRequestForm.fields.image)
  const { allowedImageTypes = [] } = useSelector(cardInfoOf)
  // A value that is not a record counts as no picture, so Design then offers an upload.
  const picture = isRecord(input.value) ? input.value : undefined
  return <DesignUpload picture={picture} allowedFileTypes={allowedImageTypes} input={input} />
}
