import { DELIMITER, PERIOD } from '../money/settings'

/** A plain number as the customer reads it: "7,5". */
export const decimalText = (value: string | number): string => String(value).replace(PERIOD, DELIMITER)
