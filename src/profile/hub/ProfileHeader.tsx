/*
 * Renders the heading of the settings with a fixed set of tiles below it. The only data it reads
 * is the customer's first name from the store, and it requests nothing itself. Without a name the
 * photo tile merely lacks its small line.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { ServiceHistoryIcon } from '@/icons/actions/ServiceHistoryIcon'
import { CameraIcon } from '@/icons/settings/CameraIcon'
import { PersonIcon } from '@/icons/settings/PersonIcon'
import { HubTiles } from './HubTiles'

/** The blue area above the settings, with links to the customer's photo, personal data and requests. */
export function ProfileHeader() {
  // The selector must give an object here, as destructuring undefined would throw.
  const { firstName } = useSelector(selectData(dataIds.USER))
  return (
    <div className="ryx-profile-header">
      <h1>
        <Text k="main/service" />
      </h1>
      <HubTiles
        tiles={[
          { name: 'common/edit', line: firstName, to: '/user/changePhoto', picture: <CameraIcon /> },
          { name: 'user/userinfo', to: '/user', picture: <PersonIcon /> },
          { name: 'history/serviceHistory', to: '/serviceHistory', picture: <ServiceHistoryIcon /> },
        ]}
      />
    </div>
  )
}
