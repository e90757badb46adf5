/*
 * Calls `startPhone` once the device is ready, unless `isTooOld` is set.
 */
import { startPhone } from '@/app/start/phoneStart'
import { onDeviceReady } from '@/platform/device/nativeBridge'

if (!globalThis.isTooOld) onDeviceReady(() => void startPhone())
