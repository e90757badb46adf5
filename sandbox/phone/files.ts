import type { NativePlugins } from '@/platform/device/nativeBridge'

/** The files on the phone, by their addresses. */
export const phoneFiles = new Map<string, File>()

export const filePlugins: NativePlugins = {
  files: {
    open: async address => phoneFiles.get(address) ?? Promise.reject(new Error('File not found')),
    toPageAddress(address) {
      const file = phoneFiles.get(address)
      return file ? URL.createObjectURL(file) : address
    },
  },
  temporaryFiles: {
    request: async room => ({
      async write(name, file) {
        if (file.size > room) throw new Error('Quota exceeded')
        const address = `file:///tmp/${encodeURIComponent(name)}`
        phoneFiles.set(address, file)
        return address
      },
    }),
  },
}
