/** "100," and ",5" are sums, "100" and "1,505" aren't: for searches that take a comma for a sum of money. @public */
export const isCommaSeparatedSumString = (text = ''): boolean => /^(\d+,\d{0,2}|,\d{1,2})$/.test(text)

type PhoneNumberMatch = { readonly result: true; readonly phoneNumber: string } | { readonly result: false }

/** The ten digits of a phone number, whether it was typed with "8", "+7" or neither. @public */
export function getPhoneNumberMatch(text: string): PhoneNumberMatch {
  const kept = text.replace(/[^\d+]/g, '')
  const isPhone = kept.length === 10 || /^8.{10}$/.test(kept) || /^\+7.{10}$/.test(kept)
  return isPhone ? { result: true, phoneNumber: kept.slice(-10) } : { result: false }
}
