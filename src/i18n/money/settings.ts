/** The decimal separator of amounts in fields, documents and requests. */
export const PERIOD = '.'
/** The decimal separator that the customer reads. */
export const DELIMITER = ','
export const DEFAULT_SCALE = 2
/** Fifteen digits, the separator and two more. */
export const MAX_LENGTH = 18
