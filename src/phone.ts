import { startPhone } from '@/app/start/phoneStart'
import { onDeviceReady } from '@/platform/device/nativeBridge'

onDeviceReady(() => void startPhone())
