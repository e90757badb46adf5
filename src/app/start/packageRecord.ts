import { globals } from '@/core/globals'

const { packageName, productName, productVersion, version, applicationScheme } = globals

/** What this build is. */
export const packageRecord = {
  name: packageName,
  /** The build's number has a fourth part. */
  version: version.split('.').slice(0, 3).join('.'),
  productName,
  productVersion,
  description: `${productName} ${productVersion}`,
  author: 'ПАО «Тарвикбанк»',
  applicationScheme,
  private: true,
  platforms: ['android'],
} as const
