import { FolderToggle } from '@/ui/blocks/FolderToggle'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { Button } from '@/ui/button/Button'
import { type CatalogueEntry, Example, Examples } from '../Example'

const Headers = () => (
  <Examples>
    <Example name="with a link">
      <HeaderBlock header="Заголовок" link={{ text: 'Ссылка вникуда', href: '#/appComponents' }}>
        Содержимое блока
      </HeaderBlock>
    </Example>
    <Example name="printIcon and timeStamp">
      <HeaderBlock
        header="Детальная информация"
        timeStamp={Date.UTC(2026, 11, 26, 11, 5)}
        link={{ text: 'Распечатать', printIcon: true, onClick: () => undefined }}
      >
        Содержимое блока
      </HeaderBlock>
    </Example>
    <Example name="FolderToggle: two of one name fold together">
      <FolderToggle headerText="Курс валют">$ 92,40 / 95,10</FolderToggle>
      <FolderToggle headerText="Курс валют">€ 99,80 / 103,20</FolderToggle>
    </Example>
    <Example name="plain: for forms">
      <HeaderBlock header="Смена пароля" plain>
        <Button>Далее</Button>
      </HeaderBlock>
    </Example>
    <Example name="StyledLink: a page, an outside address, an action, an unsafe address">
      <p>
        <StyledLink to="/main">Главная</StyledLink> · <StyledLink to="https://bank.example">Сайт</StyledLink> ·{' '}
        <StyledLink onClick={() => undefined}>Повторить</StyledLink> ·{' '}
        <StyledLink to="data:text/html,no">Никуда</StyledLink>
      </p>
    </Example>
  </Examples>
)

export const headersEntry: CatalogueEntry = { title: 'HeaderBlock', Component: Headers }
