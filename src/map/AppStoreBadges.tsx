/*
 * Draws a link for each app store from the contacts record, or nothing on a native platform. The
 * name of the store stays in the markup and gets the ryx-unseen class when a picture stands in for
 * it.
 */
import { dataIds } from '@/core/data/dataIds'
import { isSafeAddress } from '@/core/safeUrl'
import { type StartText, Text } from '@/i18n/startText'
import { isNative } from '@/platform/device/platform'
import { imagePath } from '@/platform/imagePath'
import { useData } from '@/ui/data/useData'
import type { BankContacts } from './bankContacts'
import './AppStoreBadges.css'

interface BadgeProps {
  readonly badge: BankContacts['logoiPhone']
  readonly store: 'app-store' | 'google-play'
  readonly name: StartText
}

function Badge({ badge, store, name }: BadgeProps) {
  // Either field is enough: a badge with only an address shows its name, and one with only a
  // picture is an anchor that leads nowhere.
  if (!badge?.url && !badge?.href) return null
  const { url, href } = badge
  return (
    <a
      href={href && isSafeAddress(href) ? href : undefined}
      target="_blank"
      rel="noopener noreferrer"
      className={`ryx-app-badge ryx-app-badge--${store}`}
      style={url ? { backgroundImage: `url("${encodeURI(imagePath.getAbsolutePath(url))}")` } : undefined}
    >
      <span className={url && 'ryx-unseen'}>
        <Text k={name} />
      </span>
    </a>
  )
}

/** Links to the phone's client in the app stores. Shown only in a browser. */
export function AppStoreBadges() {
  // Called before the early return, because React needs the same hooks in each render.
  const { logoiPhone, logoAndroid } = useData(dataIds.BRANCHES_CONTACTS)
  if (isNative()) return null
  return (
    <>
      <Badge badge={logoiPhone} store="app-store" name="app/stores/iphone" />
      <Badge badge={logoAndroid} store="google-play" name="app/stores/android" />
    </>
  )
}
