/*
 * Starts the application unless the global isTooOld flag is set.
 */
import { bootstrapMain } from '@/app/start/bootstrapMain'

if (!globalThis.isTooOld) bootstrapMain()
