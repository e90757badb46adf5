import { Text } from '@/i18n/localize'
import { WhiteOfficePicture } from '@/icons/illustrations/WhiteOfficePicture'
import './NoConnectionPage.css'

/** Shown when the bank's system is down. */
export const NoConnectionPage = () => (
  <div className="ryx-noconnection">
    <WhiteOfficePicture className="ryx-noconnection__icon" height={120} />
    <p className="ryx-noconnection__text">
      <Text k="app/systemDown" />
    </p>
  </div>
)
