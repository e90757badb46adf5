import { globals } from '@/core/globals'

const { packageName, productName, productVersion, version, applicationScheme } = globals

/** The names and versions of this build. */
export const packageRecord = {
  name: packageName,
  /** Without the fourth part, which the build's number has. */
  version: version.split('.').slice(0, 3).join('.'),
  productName,
  productVersion,
  description: `${productName} ${productVersion}`,
  author: 'ПАО «Тарвикбанк»',
  applicationScheme,
  private: true,
  platforms: ['android'],
} as const
