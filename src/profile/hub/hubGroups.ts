/*
 * Holds the layout of the settings hub as data: groups of links, the sheets that some rows open,
 * and tables of icons, labels and doubled pages. A link listed here is only a candidate, since
 * `MobileServiceHub` shows it just when the customer's menu has a route for it. A wide page lists
 * most links directly, while a narrow one has fewer groups and moves links into sheets. The tables
 * are looked up by the exact link, so a changed address has to be changed in each place that names
 * it.
 */
import type { PageAddress } from '@/core/address'
import type { TextKey } from '@/i18n/dictionary'
import { HideIcon } from '@/icons/actions/HideIcon'
import { InfoIcon } from '@/icons/actions/InfoIcon'
import { InquiriesIcon } from '@/icons/actions/InquiriesIcon'
import { SbpIcon } from '@/icons/brands/SbpIcon'
import { VisaIcon } from '@/icons/brands/VisaIcon'
import { ContactsIcon } from '@/icons/contacts/ContactsIcon'
import { MessageIcon } from '@/icons/contacts/MessageIcon'
import type { Drawing } from '@/icons/drawing'
import { ActivityIcon } from '@/icons/settings/ActivityIcon'
import { BellIcon } from '@/icons/settings/BellIcon'
import { CameraIcon } from '@/icons/settings/CameraIcon'
import { FaceIdIcon } from '@/icons/settings/FaceIdIcon'
import { LockIcon } from '@/icons/settings/LockIcon'
import { PinIcon } from '@/icons/settings/PinIcon'
import { SecurityIcon } from '@/icons/settings/SecurityIcon'
import { SettingsIcon } from '@/icons/settings/SettingsIcon'
import { SignOutIcon } from '@/icons/settings/SignOutIcon'
import { rowTile } from '@/icons/tiles/tile'

export interface HubGroup {
  readonly title: TextKey
  /** The icon of the rows that have none of their own. */
  readonly icon: Drawing
  /** In the order of the rows. */
  readonly links: readonly PageAddress[]
}

/**
 * One object serves both as a group of the wide page and as the sheet behind `/mobileSbpLink`, so
 * a link added here reaches both layouts.
 */
const sbp: HubGroup = {
  title: 'mobile/settings/fps',
  icon: rowTile(SbpIcon),
  links: [
    '/linkFpsAccountTarvik',
    '/user/fpsRequest',
    '/users/fpsAccount',
    '/users/fpsAccountUnlink',
    '/user/fpsPayLinks',
    '/users/fpsAccountFA01',
    '/user/fpsSubscriptions',
  ],
}

/**
 * On a wide page these links are appended to the settings group; on a narrow one they form the
 * sheet behind `/mobileOtherLink`.
 */
const other: HubGroup = {
  title: 'mobile/settings/other',
  icon: rowTile(SettingsIcon),
  links: [
    '/inquiries',
    '/user/systeminfo',
    '/contacts',
    '/news',
    '/user/accessControl',
    '/limits',
    '/users/visaDirectService',
    '/user/linkSessionKeys',
    '/user/createSessionKeys',
    '/user/keyvane/help',
  ],
}

/**
 * Takes its icon from `other` and replaces the title and the links. Both groups made with it have
 * the same title, which the hub uses as a React key, so one layout must not contain two of them.
 */
const settings = (links: HubGroup['links']): HubGroup => ({ ...other, title: 'mobile/settings/title', links })

/**
 * Part of both layouts. The pin pages are not listed here but in the sheet of `/mobilePinLink`.
 */
const safe: HubGroup = {
  title: 'mobile/settings/safe',
  icon: rowTile(SecurityIcon),
  links: [
    '/user/changeLogin',
    '/user/changePass',
    '/user/biometric/manage',
    '/user/pushNotifications/manage',
    '/user/activity',
    '/user/notifications',
    '/mobilePinLink',
    '/user/TwoPhaseAuthorization',
    '/user/keyvane/manage',
    '/user/keyvane/activate',
    '/user/keyvane/calculateSign',
    '/user/screenshotControl',
    '/mobileLogout',
  ],
}

/**
 * The order is that of the blocks on the page. The settings group has twelve links here: two of
 * its own, then the ten of `other`.
 */
export const wideGroups = [sbp, settings(['/user/subscribeType', '/hiddenProducts', ...other.links]), safe]

/**
 * The settings group has four links here, and the first and the last open the sheets with what a
 * wide page lists directly.
 */
export const narrowGroups = [
  settings(['/mobileSbpLink', '/user/subscribeType', '/hiddenProducts', '/mobileOtherLink']),
  safe,
]

/** The sheets of a narrow page, by the link of the row that opens them. */
export const sheets = new Map<string, HubGroup>([
  ['/mobileSbpLink', sbp],
  ['/mobileOtherLink', other],
  [
    '/mobilePinLink',
    {
      title: 'mobile/settings/pinSheet',
      icon: rowTile(PinIcon),
      links: ['/user/pin/change', '/user/pin/manage', '/user/keyvane/changePin'],
    },
  ],
])

/**
 * Looked up before the icon of the group. A link that is missing here takes the group's: `/limits`
 * gets the settings icon and `/user/changeLogin` the security icon.
 */
export const ownIcons: Readonly<Partial<Record<string, Drawing>>> = {
  '/mobileSbpLink': sbp.icon,
  '/mobilePinLink': rowTile(PinIcon),
  '/mobileLogout': rowTile(SignOutIcon, 'rose'),
  '/contacts': rowTile(ContactsIcon),
  '/hiddenProducts': rowTile(HideIcon),
  '/inquiries': rowTile(InquiriesIcon),
  '/news': rowTile(BellIcon),
  '/user/accessControl': rowTile(SecurityIcon),
  '/user/activity': rowTile(ActivityIcon),
  '/user/biometric/manage': rowTile(FaceIdIcon),
  '/user/changePass': rowTile(LockIcon),
  '/user/createSessionKeys': rowTile(LockIcon),
  '/user/linkSessionKeys': rowTile(LockIcon),
  '/user/notifications': rowTile(MessageIcon),
  '/user/screenshotControl': rowTile(CameraIcon),
  '/user/subscribeType': rowTile(BellIcon),
  '/user/systeminfo': rowTile(InfoIcon),
  '/users/visaDirectService': rowTile(VisaIcon),
}

/** Labels for pages whose own titles are clear only in the menu of their section. */
export const ownLabels: Readonly<Partial<Record<string, TextKey>>> = {
  '/mobilePinLink': 'mobile/settings/pinSheet',
  '/user/pin/change': 'user/pin/set/header',
  '/user/keyvane/activate': 'mobile/settings/tokenActivate',
  '/user/keyvane/calculateSign': 'mobile/settings/tokenSign',
  '/user/keyvane/changePin': 'mobile/settings/tokenPin',
  '/user/keyvane/help': 'mobile/settings/tokenHelp',
}

/** Pages that do the same as another one, by the link that is kept if the customer has both. */
export const twins: Readonly<Partial<Record<string, PageAddress>>> = {
  '/users/fpsAccountFA01': '/linkFpsAccountTarvik',
}
