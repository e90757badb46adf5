/*
 * Shows each kind of window behind a button that opens it. WindowExample keeps whether its window
 * is open and passes that, with a function to close it, to its children, which draw the window.
 * The windows hold no open state of their own here: a request to close has to go through that
 * function.
 */
import { type ReactNode, useState } from 'react'
import { Button } from '@/ui/button/Button'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { CenteredModal } from '@/ui/modal/CenteredModal'
import { BUTTON_COLORS, DialogModal, ModalButton, ModalButtons } from '@/ui/modal/DialogModal'
import { ModalContainer } from '@/ui/modal/ModalContainer'
import { ModalWithFixedHeader } from '@/ui/modal/ModalWithFixedHeader'
import { type CatalogueEntry, Example, Examples } from '../Example'

interface WindowExampleProps {
  readonly name: string
  /**
   * A function, not ready elements, because the window needs state that lives in WindowExample. It
   * is called on every render, open or not, so it has to pass isOpen on to its window.
   */
  readonly children: (isOpen: boolean, close: () => void) => ReactNode
}

/**
 * Each use has its own state, so one window can open and close without touching another.
 */
function WindowExample({ name, children }: WindowExampleProps) {
  // The setter serves both ways: the button calls open(true), and the close handed to the children
  // calls open(false).
  const [isOpen, open] = useState(false)
  return (
    <Example name={name}>
      <Button classModifiers="second" onClick={() => open(true)}>
        Открыть
      </Button>
      {children(isOpen, () => open(false))}
    </Example>
  )
}

/**
 * Forty different lines, which also serve as keys, to make a list long enough to scroll under a
 * fixed header.
 */
const rows = Array.from({ length: 40 }, (_, number) => `Операция ${number + 1}`)

/**
 * Drawn among the contents of the first ModalContainer, yet with a WindowExample of its own. Its
 * close changes only the inner state, so the outer window stays open.
 */
const Nested = () => (
  <WindowExample name="opens another one">
    {(isOpen, close) => (
      <ModalContainer isOpen={isOpen} onRequestClose={close}>
        <ModalTitle>Второе окно</ModalTitle>
        <p>Назад и Escape закрывают только его.</p>
      </ModalContainer>
    )}
  </WindowExample>
)

/**
 * ModalContainer and ModalWithFixedHeader take isOpen and onRequestClose, while DialogModal and
 * CenteredModal take open and onClose for the same pair. Buttons inside the windows call the same
 * close, so both ways out end in one state change. The disabled ModalButton has that handler too,
 * so a press that still acted would show at once.
 */
const Windows = () => (
  <Examples>
    <WindowExample name="ModalContainer: as high as its content">
      {(isOpen, close) => (
        <ModalContainer isOpen={isOpen} onRequestClose={close}>
          <ModalTitle>Откуда перевести</ModalTitle>
          <p>Зарплатная •• 4417</p>
          <Nested />
        </ModalContainer>
      )}
    </WindowExample>
    <WindowExample name="ModalContainer with a baseHeight of 350">
      {(isOpen, close) => (
        <ModalContainer isOpen={isOpen} onRequestClose={close} baseHeight={350}>
          <ModalTitle>Действия</ModalTitle>
          <p>Переименовать</p>
        </ModalContainer>
      )}
    </WindowExample>
    <WindowExample name="ModalWithFixedHeader with a long list">
      {(isOpen, close) => (
        <ModalWithFixedHeader isOpen={isOpen} onRequestClose={close} modalHeader={() => <b>Все операции</b>}>
          {rows.map(row => (
            <p key={row}>{row}</p>
          ))}
          <ModalButtons>
            <ModalButton onClick={close}>Готово</ModalButton>
          </ModalButtons>
        </ModalWithFixedHeader>
      )}
    </WindowExample>
    <WindowExample name="showCloseButton: no closing by a pull">
      {(isOpen, close) => (
        <ModalWithFixedHeader isOpen={isOpen} onRequestClose={close} toY={120} showCloseButton>
          <ModalTitle>Письмо банка</ModalTitle>
          <p>Изменились тарифы на переводы.</p>
        </ModalWithFixedHeader>
      )}
    </WindowExample>
    <WindowExample name="DialogModal">
      {(isOpen, close) => (
        <DialogModal open={isOpen} onClose={close} title="Закрыть вклад?">
          <p>Проценты за текущий месяц не будут начислены. Деньги поступят на текущий счет •• 6605.</p>
          <ModalButtons>
            <ModalButton color={BUTTON_COLORS.red} onClick={close}>
              Закрыть вклад
            </ModalButton>
            <ModalButton disabled onClick={close}>
              Ещё не готово
            </ModalButton>
          </ModalButtons>
        </DialogModal>
      )}
    </WindowExample>
    <WindowExample name="CenteredModal">
      {(isOpen, close) => (
        <CenteredModal open={isOpen} onClose={close}>
          <ModalTitle>Оцените оператора</ModalTitle>
          <p>Спасибо, что написали нам.</p>
          <Button onClick={close}>Оценить</Button>
        </CenteredModal>
      )}
    </WindowExample>
  </Examples>
)

export const windowsEntry: CatalogueEntry = { title: 'Windows and sheets', Component: Windows }
