import { startPhone } from '@/app/phoneStart'
import { onDeviceReady } from '@/platform/device/nativeBridge'

onDeviceReady(() => void startPhone())
