import { expect, test } from 'vitest'
import { addressOf, givenAddress } from '@/core/address'
import { modalActions } from '@/platform/modal/modalSlice'
import { givenPage } from '@/platform/modal/windows'
import { navigation } from '@/platform/navigation'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { Button } from '@/ui/button/Button'
import { PageLink } from '@/ui/text/PageLink'

test('a value in an address can’t change the rest of the address', () => {
  expect(addressOf('/cards', { item: '7&page=pin', page: undefined })).toBe('/cards?item=7%26page%3Dpin')
})

/** Never called: it only has to compile. */
function slipsOfTheFinger(text: string) {
  navigation.move(`/service/${text}`)
  navigation.move(`/cards?item=${text}`)
  navigation.move(givenAddress(text))
  // @ts-expect-error no such page; also fails when a row of the table has lost the type of its path
  navigation.move('/nosuchpage')
  // @ts-expect-error a page without the record that it is about
  navigation.move('/service')
  // @ts-expect-error any text
  navigation.move(text)

  modalActions.setData({ product: 'imageRequirements' }, { classModifiers: 'product' })
  modalActions.setPage(givenPage(text))
  // @ts-expect-error no such window
  modalActions.setData({ product: 'CRAD' })
  // @ts-expect-error no such look of a window
  modalActions.setData({ product: 'CARD' }, { classModifiers: 'prodcut' })
  // @ts-expect-error no such page of a window
  modalActions.setPage('detials')

  return (
    <>
      {/* @ts-expect-error no such look of a button */}
      <Button classModifiers="secnod" />
      {/* @ts-expect-error no such page */}
      <StyledLink to="/crads">{text}</StyledLink>
      {/* @ts-expect-error no such page */}
      <PageLink to="/crads" />
    </>
  )
}
void slipsOfTheFinger
