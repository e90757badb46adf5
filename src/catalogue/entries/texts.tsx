/*
 * Shows the helpers that make links out of text, the hint icons and the scroll area. Linkify wraps
 * plain text with bare addresses, while textLinkify.replaceAnchors is called on a string that
 * already holds an anchor tag, and its result is drawn in place.
 */
import { HelpIcon } from '@/ui/popup/HelpIcon'
import { QuestionMark } from '@/ui/popup/QuestionMark'
import { ScrollArea } from '@/ui/scroll/ScrollArea'
import { MailtoLink, PhoneLink } from '@/ui/text/ContactLinks'
import { Linkify, textLinkify } from '@/ui/text/Linkify'
import { type CatalogueEntry, Example, Examples } from '../Example'

/**
 * The subject of the letter has an ampersand, which separates fields in a mailto address and must
 * be encoded to arrive whole. The explicit space after HelpIcon is needed because JSX drops a line
 * break between elements. The thirty lines differ, so each can be its own key.
 */
const Texts = () => (
  <Examples>
    <Example name="Linkify">
      <Linkify>Пишите на anna.smirnova@bank.example или смотрите https://bank.example/tariffs?year=2026.</Linkify>
    </Example>
    <Example name="textLinkify.replaceAnchors">
      {textLinkify.replaceAnchors('Обновите приложение <a href="https://bank.example/app">на сайте</a> банка.')}
    </Example>
    <Example name="MailtoLink and PhoneLink">
      <p>
        <MailtoLink email="help@bank.example" subject="Вопрос & ответ">
          Написать в банк
        </MailtoLink>
        , <PhoneLink phone="8 (800) 555-01-01" />, <PhoneLink phone="8 (800) 555-01-01" withIcon />
      </p>
    </Example>
    <Example name="HelpIcon and QuestionMark (wide pages only)">
      <p>
        Код подразделения <HelpIcon>Шесть цифр на странице паспорта с фотографией, справа от даты выдачи.</HelpIcon>{' '}
        <QuestionMark message={{ text: 'Лимит обновляется каждый день в полночь.', textPlain: 'О лимите' }} />
      </p>
    </Example>
    <Example name="ScrollArea">
      <ScrollArea style={{ height: 120 }}>
        {Array.from({ length: 30 }, (_, number) => `Строка ${number + 1}`).map(line => (
          <p key={line}>{line}</p>
        ))}
      </ScrollArea>
    </Example>
  </Examples>
)

export const textsEntry: CatalogueEntry = { title: 'Links, hints and scrolling', Component: Texts }
