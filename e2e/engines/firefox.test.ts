/*
 * Runs the shared customer journeys in Firefox, 1280 pixels wide.
 */
import { journeysIn } from './journeys'

await journeysIn('Firefox', 1280)
