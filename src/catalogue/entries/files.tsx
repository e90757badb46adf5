/*
 * Builds a catalogue entry showing attachment fields, a picture upload, a card scanner and an
 * embedded frame, mostly inside one bound form. The attachment form field and the card input write
 * to names declared on that form. The chosen picture and the scanner's report stay in local
 * component state instead. An upload or scan result comes back through a callback, and setting
 * state redraws the example.
 */
import { useState } from 'react'
import { AttachmentsField } from '@/forms/attachments/AttachmentsField'
import { AttachmentsFormField } from '@/forms/attachments/AttachmentsFormField'
import { ImageUploadField, type ImageUploadTools, type Picture } from '@/forms/attachments/ImageUploadField'
import { CardScanner } from '@/forms/fields/CardScanner'
import { InputField } from '@/forms/fields/InputField'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { Button } from '@/ui/button/Button'
import { TransferFrame } from '@/ui/frame/TransferFrame'
import { type CatalogueEntry, Example, Examples } from '../Example'

const form = declareForm<{ files: unknown; card: string }>('CatalogueFiles')
/**
 * Both attachment examples share these limits. The extensions deliberately mix a leading dot and
 * upper case. The total is tighter than four files at the single limit: two files of size 1 each
 * meet maxOneFileSize, yet their sum of 2 exceeds 1.5.
 */
const settings = { fileExtensions: ['pdf', '.txt', 'JPG', 'png'], count: 4, maxOneFileSize: 1, maxAllFilesSize: 1.5 }
const pictureTypes = ['JPG', 'PNG']

function PictureLook({
  picture,
  dropAttributes,
  deleteImage,
}: { readonly picture: Picture | null } & ImageUploadTools) {
  // The image address is joined without a "data:" prefix, so picture.mimeType has to carry it
  // already. A null picture shows the prompt text and hides the delete button.
  return (
    <div className="ryx-form">
      <button type="button" className="attachments__drop" {...dropAttributes}>
        {picture ? <img src={`${picture.mimeType};base64,${picture.photo}`} alt="Фото" width={120} /> : 'Выберите фото'}
      </button>
      <Button classModifiers="third" text="Удалить фото" visible={picture !== null} onClick={deleteImage} />
    </div>
  )
}

/**
 * Created once at module level: calling ImageUploadField during rendering would give React a new
 * component type each time and remount the field.
 */
const PictureField = ImageUploadField<{ readonly picture: Picture | null }>(PictureLook, {
  minWidth: 100,
  minHeight: 100,
  fileErrorDescription: 'photo/fileSelectFail',
})

function Files() {
  const [picture, setPicture] = useState<Picture | null>(null)
  // Holds either the cancel message or the whole scan as JSON, shown as the field's tip.
  const [scanned, setScanned] = useState('')
  return (
    <BoundForm form={form}>
      <Examples>
        <Example name="AttachmentsField">
          <AttachmentsField pageName="catalogue" settings={settings} />
        </Example>
        <Example name="AttachmentsFormField">
          <AttachmentsFormField name={form.fields.files} labelText="mails/attachments" settings={settings} />
        </Example>
        <Example name="ImageUploadField: JPG or PNG, from 100 px">
          <PictureField picture={picture} allowedFileTypes={pictureTypes} input={{ onChange: setPicture }} />
        </Example>
        <Example name="CardScanner, on phone.html">
          <InputField
            name={form.fields.card}
            labelText={<span>Номер карты</span>}
            tipText={<span>{scanned}</span>}
            rightPicker={(_, change) => (
              <CardScanner
                onCancel={() => setScanned('Отменено')}
                onScan={card => {
                  // Only the number enters the form; the other scanned details reach the tip
                  // alone. Cancelling leaves the field's value as it was.
                  change(card.cardNumber)
                  setScanned(JSON.stringify(card, null, 1))
                }}
              />
            )}
          />
        </Example>
        <Example name="TransferFrame">
          <TransferFrame source="api/partners/page" />
        </Example>
        <Example name="TransferFrame with an address that is refused">
          <TransferFrame source="http://example.com/" />
        </Example>
      </Examples>
    </BoundForm>
  )
}

export const filesEntry: CatalogueEntry = { title: 'Files, camera, frame', Component: Files }
