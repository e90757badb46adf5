/*
 * Shows the button in each listed look, then with an icon, in its two disabled forms and with a
 * long label.
 */
import { PrintIcon } from '@/icons/documents/PrintIcon'
import { Button } from '@/ui/button/Button'
import { type CatalogueEntry, Example, Examples } from '../Example'

/**
 * Each list is one set of modifiers. Joined, it gives the example's name and key, so no list may
 * occur twice. The empty one joins to an empty text, which is falsy, and gets the name `the main
 * action`.
 */
const looks = [
  [],
  ['second'],
  ['outline'],
  ['third'],
  ['gray'],
  ['red'],
  ['supplemental'],
  ['second', 'supplemental'],
] as const

const Buttons = () => (
  <Examples>
    {looks.map(look => (
      <Example key={look.join()} name={look.join(' ') || 'the main action'}>
        <Button classModifiers={look}>Перевести</Button>
      </Example>
    ))}
    <Example name="with an icon">
      <Button classModifiers="second">
        <PrintIcon />
        Распечатать
      </Button>
    </Example>
    <Example name="disabled">
      <Button disabled>Перевести</Button>
    </Example>
    <Example name="classDisabled: still takes clicks">
      <Button classDisabled>Перевести</Button>
    </Example>
    <Example name="a long label">
      <Button>Отправить заявку на досрочное погашение кредита</Button>
    </Example>
  </Examples>
)

export const buttonsEntry: CatalogueEntry = { title: 'Button', Component: Buttons }
