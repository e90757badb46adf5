import type { Configs } from '@/core/data/configs'

declare module '@/core/data/configs' {
  interface Configs {
    readonly logotypeInfo?: {
      readonly logotypes?: readonly {
        readonly localization?: string
        readonly name?: string
        readonly url?: string
      }[]
    }
  }
}

/** The address of one of the bank's pictures in its settings, for one language. */
export const logotypeUrl = ({ logotypeInfo }: Configs, localeId: string, wanted: string): string | undefined =>
  logotypeInfo?.logotypes?.find(({ localization, name }) => localization === localeId.toLowerCase() && name === wanted)
    ?.url
