/*
 * Registers a catalogue page that draws UserInfoPage whole, without any props, as a single
 * example.
 */
import { UserInfoPage } from '@/profile/personalData/UserInfoPage'
import { type CatalogueEntry, Example } from '../Example'

const PersonalData = () => (
  <Example name="All eight blocks, for the customer who is signed in">
    <UserInfoPage />
  </Example>
)

export const userInfoEntry: CatalogueEntry = { title: 'UserInfoPage', Component: PersonalData }
