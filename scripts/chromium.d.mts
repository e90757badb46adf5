/** A path to run. Throws when there is no browser and none can be installed. */
export function findChromium(): string
