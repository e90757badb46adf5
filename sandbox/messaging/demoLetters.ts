/*
 * Fills the mailboxes of two demo customers from tables of rows. For each table, fill makes a
 * function that turns a row into a letter by laying the row's own fields over the defaults for its
 * folder, and stores it in the mailbox by id. The rows go from the oldest to the newest, because
 * the mailbox keeps the order in which letters are added and its lists are served reversed. A
 * letter with an attachment also needs its file among the customer's uploads.
 */
import type { Bank } from '../bank'
import type { Customer } from '../customer'
import { uploadedFiles } from '../forms/files'
import { bankName, mailboxOf, type SandboxLetter } from './mailbox'
import { hoursAgo } from './moments'

/**
 * The hours count back from the bank's start, so a larger number means an older letter. The fields
 * in more override the defaults that fill sets.
 */
type Row = readonly [
  folder: 'input' | 'output',
  id: string,
  hours: number,
  title: string,
  text: string,
  more?: Partial<SandboxLetter>,
]

const tariffs = new File(['Тарифы Тарвикбанка\n\nОбслуживание зарплатной карты: 0 ₽\n'], 'Тарифы.txt', {
  type: 'text/plain; charset=utf-8',
})
const tariffsId = 'file-tariffs'

/**
 * Each reply joins conversation c1, begun by letter 705, and names the letter directly before it:
 * 706 answers 705, 707 answers 706.
 */
const reply = (replyForMessageId: string) => ({ conversationId: 'c1', replyForMessageId, type: 'Вопрос' })
const unread = { isRead: false }
const urgent = { ...unread, mustRead: true }

// biome-ignore format: a table
const annas: readonly Row[] = [
  ['input', '701', 900, 'Добро пожаловать в Тарвикбанк', 'Анна, спасибо, что выбрали нас.\nЗдесь можно задать любой вопрос о счетах и картах.', { isArchive: true }],
  ['input', '702', 700, 'Справка готова', 'Справку об остатке можно забрать в любом офисе.', { isArchive: true, isFavorite: true }],
  ['output', '703', 500, 'Темная тема', 'Было бы удобно пользоваться приложением в темной теме.', { type: 'Предложение' }],
  ['input', '704', 400, 'Реквизиты для зарплаты', 'Реквизиты для бухгалтерии есть в карточке счета, в разделе «Реквизиты».', { isFavorite: true }],
  ['input', '705', 200, 'Срок действия карты', 'Срок вашей карты подходит к концу. Где вам удобно получить новую?', { conversationId: 'c1', type: 'Вопрос' }],
  ['output', '706', 190, 'Ответ на: Срок действия карты', 'В офисе на Садовой. Он работает по субботам?', reply('705')],
  ['input', '707', 170, 'Ответ на: Срок действия карты', 'Да, с 10:00 до 16:00.', reply('706')],
  ['output', '708', 150, 'Ответ на: Срок действия карты', 'Спасибо! Что взять с собой?', reply('707')],
  ['input', '709', 120, 'Ответ на: Срок действия карты', 'Только паспорт. Карта будет ждать вас 60 дней.', reply('708')],
  ['input', '710', 72, 'Как защититься от мошенников', 'Сотрудники банка никогда не спрашивают коды из SMS.\nЕсли вас торопят, положите трубку и позвоните нам сами.'],
  ['input', '711', 26, 'Новые тарифы', 'С первого числа действуют новые тарифы. Они приложены к письму.', { ...unread, attachments: [{ id: tariffsId, fileName: tariffs.name, fileSize: tariffs.size }] }],
  ['input', '712', 2, 'Проценты по вкладу начислены', 'Проценты по вкладу «Копилка» зачислены на счет вклада.', unread],
]

// biome-ignore format: a table
const boriss: readonly Row[] = [
  ['input', '721', 96, 'Переводы по номеру телефона', 'Выберите счет, на который будут приходить переводы через СБП.', { ...urgent, routeTo: 'fpsAccount' }],
  ['input', '722', 72, 'Изменение условий договора', 'Условия обслуживания меняются. Подтвердите кодом, что вы ознакомились с ними.', { ...urgent, asksForCode: true }],
  ['input', '723', 48, 'Обновите паспортные данные', 'Срок действия вашего паспорта истек. Принесите новый в любой офис.', urgent],
  ['input', '724', 3, 'Вход с нового устройства', 'Если это были не вы, смените пароль и позвоните в банк.', urgent],
]

const fill = (rows: readonly Row[]) => (bank: Bank, customer: Customer) => {
  for (const [folder, id, hours, title, text, more] of rows) {
    const sides =
      folder === 'input'
        ? { senderName: bankName, isRead: true, isArchive: false, isFavorite: false, mustRead: false }
        : { recipientName: bankName }
    // The order of the spreads matters: letter 711 gets isRead true from sides, then false from
    // more. Without a type in more, the type stays «Другое».
    const letter = { id, type: 'Другое', title, text, date: hoursAgo(bank, hours), ...sides, ...more }
    mailboxOf(bank, customer)[folder].set(id, letter)
    // The file goes in under the one id that letter 711 refers to. A row with another attachment
    // would need its own file stored here.
    if (more?.attachments) uploadedFiles(bank, customer).set(tariffsId, tariffs)
  }
}

export const addAnnasLetters = fill(annas)
export const addBorissLetters = fill(boriss)
