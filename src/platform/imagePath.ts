import { getApiPath } from '@/core/api/serverSelection'

export const imagePath = {
  /** The paths of the server's pictures and documents begin at its root. */
  getAbsolutePath: (path: string): string => new URL(path, new URL('/', new URL(getApiPath(), document.baseURI))).href,
}
