/*
 * Shows the side menu with sample tabs, keeping the chosen tab in local state so that clicks move
 * the selection.
 */
import { useState } from 'react'
import { givenAddress } from '@/core/address'
import { CardIcon } from '@/icons/products/CardIcon'
import { PaymentScheduleIcon } from '@/icons/products/PaymentScheduleIcon'
import { givenPage } from '@/platform/modal/windows'
import { AsideNavigation } from '@/ui/aside/AsideNavigation'
import { type CatalogueEntry, Example, Examples } from '../Example'

function Menu() {
  const [tab, open] = useState('info')
  // Makes a tab from its name and an optional icon. Only tabs with an icon are marked `mobile`, so
  // the limits tab is not.
  const item = (ref: string, name: string, icon?: React.ReactNode) => ({
    ref: givenPage(ref),
    name,
    icon,
    mobile: icon !== undefined,
    // The same `ref` names the tab and is stored on a click, which is how `tab` finds its item.
    onClick: () => open(ref),
  })
  return (
    <AsideNavigation
      header="Карта"
      tab={tab}
      items={[
        item('info', 'О карте', <CardIcon />),
        item('schedule', 'График платежей', <PaymentScheduleIcon />),
        item('limits', 'Лимиты'),
        { name: 'Не видно', hidden: true },
      ]}
      links={[{ name: 'Тарифы', href: givenAddress('https://bank.example/tariffs') }]}
    />
  )
}

const AsideMenu = () => (
  <Examples>
    <Example name="a list on wide pages, buttons on narrow ones">
      <Menu />
    </Example>
  </Examples>
)

export const asideMenuEntry: CatalogueEntry = { title: 'AsideNavigation', Component: AsideMenu }
