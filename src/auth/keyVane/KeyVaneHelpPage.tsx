/*
 * Shows one of four help sections above a list for choosing another. The chosen number is the
 * page's only state and selects the keys of both the title and the content. The translated content
 * is split at line breaks, and HelpLine turns each line into a paragraph or a bullet list.
 */
import { useState } from 'react'
import { Text, useTranslator } from '@/i18n/localize'
import { modalMenuActions } from '@/platform/menus/modalMenuSlice'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { ListRow } from '@/ui/list/ListRow'
import { Page } from '@/ui/page/Page'
import './keyVane.css'

const sections = ['1', '2', '3', '4'] as const
type Section = (typeof sections)[number]

function HelpLine({ line }: { readonly line: string }) {
  if (!line.includes('•')) return <p>{line}</p>
  // The text before a leading bullet is empty and is dropped: '•a•b' splits into '', 'a' and 'b',
  // which gives two items.
  const items = line.trim().split('•').filter(Boolean)
  return (
    <ul>
      {items.map(item => (
        <li key={item}>{item}</li>
      ))}
    </ul>
  )
}

export function KeyVaneHelpPage() {
  const [section, setSection] = useState<Section>('1')
  const translate = useTranslator()
  const choose = (chosen: Section) => {
    // Closes the modal menu too, so it doesn't stay open over the newly chosen section.
    modalMenuActions.modalMenuClose()
    setSection(chosen)
  }
  return (
    <Page>
      <HeaderBlock header={<Text k={`user/keyvane/menu/help/title/${section}`} />} aria-live="polite">
        <div className="ryx-keyvane__help">
          {translate(`user/keyvane/menu/help/content/${section}`)
            .split('\n')
            .map(line => (
              <HelpLine key={line} line={line} />
            ))}
        </div>
      </HeaderBlock>
      <HeaderBlock header={<Text k="user/keyvane/menu/help" />}>
        <ul>
          {sections.map(one => (
            <ListRow key={one} title={<Text k={`user/keyvane/menu/help/title/${one}`} />} onClick={() => choose(one)} />
          ))}
        </ul>
      </HeaderBlock>
    </Page>
  )
}
