/*
 * Shows the requirements for attachments, open and folded, and the form for an e-mail address.
 * Nothing is sent: the link and the form's onSend both end in show, which puts the text it
 * receives into an alert.
 */
import { SendEmailForm } from '@/documents/SendEmailForm'
import { popupService } from '@/platform/dialogs/popupService'
import { AttachmentRequirements } from '@/ui/documents/AttachmentRequirements'
import { type CatalogueEntry, Example, Examples } from '../Example'

const few = ['jpg', 'png', 'pdf']
/**
 * Eleven extensions, the three of few first, for the folded example.
 */
const many = [...few, 'jpeg', 'gif', 'bmp', 'doc', 'docx', 'xls', 'xlsx', 'txt']
const limits = ['Минимальное разрешение – 800x600 px', 'Максимальный размер файла – 10 Мб']
/**
 * With void the handlers return nothing, so no caller waits for the alert.
 */
const show = (text: string) => void popupService.showAlert({ text: <>{text}</> })

const Sending = () => (
  <Examples>
    <Example name="AttachmentRequirements">
      <AttachmentRequirements
        header="Требования к изображению"
        fileExtensions={few}
        requirements={limits}
        linkTitle="Подробнее"
        onClickLink={() => show('Подробнее')}
      />
    </Example>
    <Example name="folded">
      <AttachmentRequirements header="Требования к файлам" fileExtensions={many} requirements={limits} collapseEnable />
    </Example>
    <Example name="SendEmailForm">
      <SendEmailForm title={<>Отправить на E-mail</>} onSend={show} />
    </Example>
  </Examples>
)

export const sendingEntry: CatalogueEntry = { title: 'Files and e-mail', Component: Sending }
