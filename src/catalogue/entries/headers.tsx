/*
 * Shows block headers and links in their variants, each fed with fixed props. Apart from the
 * folding example, which owns a boolean, nothing here keeps state. Handlers that must exist but
 * have nothing to do share one empty function, so clicking them leaves the page unchanged.
 */
import { useState } from 'react'
import { givenAddress } from '@/core/address'
import { FolderToggle } from '@/ui/blocks/FolderToggle'
import { BlockHeaderTitle, HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { Button } from '@/ui/button/Button'
import { type CatalogueEntry, Example, Examples } from '../Example'

/**
 * Gives a link or header an action without an address, which is how the action variants differ
 * from those with href or to.
 */
const nothing = () => undefined

function Folded() {
  // HeaderBlock does not own the folding here: it receives the current value and asks for a change
  // through onToggle, so without this state the block could not fold.
  const [state, fold] = useState(true)
  const foldedLink = { text: 'Все карты', href: '/appComponents' } as const
  return (
    <HeaderBlock header="Карты" folding={{ state, onToggle: () => fold(!state), foldedLink }}>
      Содержимое блока
    </HeaderBlock>
  )
}

/**
 * Date.UTC counts months from zero, so 11 means December and the stamp is 26 December 2026, 11:05
 * UTC. The two FolderToggle blocks repeat one headerText on purpose, since the shared name is what
 * ties them together; renaming one would spoil the example. Outside addresses go through
 * givenAddress, while the page path is passed as a plain string.
 */
const Headers = () => (
  <Examples>
    <Example name="with a link">
      <HeaderBlock header="Заголовок" link={{ text: 'Ссылка вникуда', href: '/appComponents' }}>
        Содержимое блока
      </HeaderBlock>
    </Example>
    <Example name="printIcon and timeStamp">
      <HeaderBlock
        header="Детальная информация"
        timeStamp={Date.UTC(2026, 11, 26, 11, 5)}
        link={{ text: 'Распечатать', printIcon: true, onClick: nothing }}
      >
        Содержимое блока
      </HeaderBlock>
    </Example>
    <Example name="FolderToggle: two of one name fold together">
      <FolderToggle headerText="Курс валют">$ 92,40 / 95,10</FolderToggle>
      <FolderToggle headerText="Курс валют">€ 99,80 / 103,20</FolderToggle>
    </Example>
    <Example name="foldedLink">
      <Folded />
    </Example>
    <Example name="tarvikFilterHeader, right and left">
      <HeaderBlock header="Операции" tarvikFilterHeader={{ type: 'right', onClickHeader: nothing }} />
      <HeaderBlock
        header="Операции"
        link={{ text: 'Выписка', onClick: nothing }}
        tarvikFilterHeader={{ type: 'left', onClickHeader: nothing }}
      />
    </Example>
    <Example name="BlockHeaderTitle">
      <BlockHeaderTitle>
        Расчет кредита <StyledLink onClick={nothing}>Изменить</StyledLink>
      </BlockHeaderTitle>
    </Example>
    <Example name="plain: for forms">
      <HeaderBlock header="Смена пароля" plain>
        <Button>Далее</Button>
      </HeaderBlock>
    </Example>
    <Example name="StyledLink: a page, an outside address, an action, an unsafe address">
      <p>
        <StyledLink to="/main">Главная</StyledLink> ·{' '}
        <StyledLink to={givenAddress('https://bank.example')}>Сайт</StyledLink> ·{' '}
        <StyledLink onClick={nothing}>Повторить</StyledLink> ·{' '}
        <StyledLink to={givenAddress('data:text/html,no')}>Никуда</StyledLink>
      </p>
    </Example>
  </Examples>
)

export const headersEntry: CatalogueEntry = { title: 'HeaderBlock', Component: Headers }
