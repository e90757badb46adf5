/**
 * Splits the day by the device's local clock: morning from 4, day from 10, evening from 19 and on
 * past midnight until 4.
 */
export function getTimeOfDay(): 'morning' | 'day' | 'evening' {
  const hour = new Date().getHours()
  if (hour < 4 || hour >= 19) return 'evening'
  return hour < 10 ? 'morning' : 'day'
}
