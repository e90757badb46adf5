export const DATE_FORMAT = 'DD.MM.YYYY HH:mm'
export const DATE_ONLY_FORMAT = 'DD.MM.YYYY'
export const DATE_FULL_FORMAT = 'DD.MM.YYYY HH:mm:ss'
export const DATE_FULL_FORMAT_WITH_DASH = 'DD.MM.YYYY — HH:mm:ss'
export const DATE_API_FULL_FORMAT = 'YYYY-MM-DD HH:mm:ss'
export const TIME_ONLY_WITHOUT_SECONDS = 'HH:mm'
export const ApiDMYFormat = 'YYYY-MM-DD'
/** Date-times go to the server in UTC, without a zone letter. */
export const ApiTFormat = 'YYYY-MM-DD[T]HH:mm:ss'
