/*
 * Draws the phone book's sheet with 3,000 generated contacts. They are put into the store as if
 * their request had succeeded, which has to happen after `prepareClient` and is done before the
 * sheet is drawn.
 */
import { contactsActions } from '@/forms/phoneBook/contactsSlice'
import { PhoneBookSheet } from '@/forms/phoneBook/PhoneBookSheet'
import { drawPage, prepareClient } from '../measuredPage'
import '@/forms/phoneBook/phoneBook.css'
import '@/ui/tokens.css'
import '@/ui/base.css'

/**
 * With 15 first and 7 last names, which share no divisor, a full name comes again only after 105
 * contacts. The phone and the id still differ for each contact.
 */
const firstNames = 'Анна Борис Вера Галина Денис Егор Жанна Зоя Иван Кирилл Мария Ольга Пётр Роман Юлия'.split(' ')
const lastNames = 'Белых Волжских Громовых Долгих Седых Черных Тонких'.split(' ')

await prepareClient()
contactsActions.fetch.success(
  Array.from({ length: 3000 }, (_, place) => ({
    id: String(place),
    displayName: `${firstNames[place % firstNames.length]} ${lastNames[place % lastNames.length]}`,
    phone: { value: `+7900${5_550_000 + place}`, hash: '' },
    isClient: place % 9 === 0,
  })),
)
drawPage(
  <>
    <p>Телефон получателя</p>
    <PhoneBookSheet onPick={() => {}} onClose={() => {}} />
  </>,
)
