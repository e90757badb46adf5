/*
 * Runs the shared customer journeys in WebKit, 390 pixels wide.
 */
import { journeysIn } from './journeys'

await journeysIn('WebKit', 390)
