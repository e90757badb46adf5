import { fetchStatuses } from '@/core/store/fetchStatus'
import type { StartingState } from '@/core/store/state'

/** Branches whose slices are not built yet. Whoever builds one moves its record below. */
const pending = {
  userInfoChange: Object.fromEntries(
    ['PersonalData', 'BirthDatePlace', 'PersonalDoc', 'ResidenceDoc', 'MigrationCard', 'Address', 'Contacts', 'AddInfo']
      .flatMap(part => [`fold${part}Header`, `disable${part}Header`])
      .map(name => [name, true]),
  ),
  userActivities: { list: [], status: fetchStatuses.NOT_FETCHED, activityTypes: [], foldFilter: true },
  userNotificationsLog: { list: [], status: fetchStatuses.NOT_FETCHED },
}

declare module '@/core/store/state' {
  interface RootState extends Readonly<typeof pending> {}
}

export const profileState: StartingState<
  'personalization' | 'inquiries' | 'bankServiceDetails' | keyof typeof pending
> = {
  ...pending,
  personalization: { personalization: {} },
  inquiries: { commission: null },
  bankServiceDetails: { state: fetchStatuses.NOT_FETCHED },
}
