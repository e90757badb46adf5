/*
 * Shows the link lists and some small blocks with fixed sample data. The component is wrapped into
 * an entry at the end, and the catalogue finds that entry by the file's place in the folder.
 */
import { givenAddress } from '@/core/address'
import { DocumentIcon } from '@/icons/documents/DocumentIcon'
import { RepeatIcon } from '@/icons/documents/RepeatIcon'
import { ShareIcon } from '@/icons/documents/ShareIcon'
import { OwnTransferIcon } from '@/icons/payments/OwnTransferIcon'
import { PhoneTransferIcon } from '@/icons/payments/PhoneTransferIcon'
import { rowTile } from '@/icons/tiles/tile'
import { type GroupLink, GroupLinksBlock } from '@/ui/blocks/GroupLinksBlock'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { LinksList } from '@/ui/blocks/LinksList'
import { Divider, Tips } from '@/ui/blocks/Tips'
import { type CatalogueEntry, Example, Examples } from '../Example'

/**
 * Stands outside the component, so the getter below returns the same array on every render.
 */
const groupLinks: readonly GroupLink[] = [
  { title: 'Между своими счетами', link: '/paymentMyself', icon: rowTile(OwnTransferIcon) },
  { title: 'По номеру телефона', link: '/paymentPhone', icon: rowTile(PhoneTransferIcon) },
]

/**
 * The first list has a row marked active beside two plain ones. The second makes its rows from
 * bare names that share one icon, since there the length of the names is the point. The
 * `GroupLinksBlock` example ignores the item it is asked about and always answers with the same
 * links.
 */
const Actions = () => (
  <Examples>
    <Example name="LinksList">
      <LinksList
        items={[
          { name: 'Чек', icon: DocumentIcon },
          { name: 'Поделиться', icon: ShareIcon },
          { name: 'Повторять', icon: RepeatIcon, active: true },
        ]}
      />
    </Example>
    <Example name="LinksList with long names">
      <LinksList
        links={[{ name: 'Версия для печати', icon: DocumentIcon, href: givenAddress('https://bank.example') }]}
        items={['Сохранить как шаблон', 'Создать регулярный платеж', 'Заявление на отзыв', 'Подробности'].map(name => ({
          name,
          icon: RepeatIcon,
        }))}
      />
    </Example>
    <Example name="GroupLinksBlock">
      <HeaderBlock>
        <GroupLinksBlock item={{ id: 'transfers' }} getGroupLinks={() => groupLinks} />
      </HeaderBlock>
    </Example>
    <Example name="Tips and Divider">
      <Tips text="Перевод придёт в течение минуты, в редких случаях — до трёх рабочих дней." />
      <Divider />
    </Example>
  </Examples>
)

/**
 * The catalogue treats each export of this file as an entry, so the sample data and the component
 * must stay unexported.
 */
export const actionsEntry: CatalogueEntry = { title: 'LinksList and small blocks', Component: Actions }
