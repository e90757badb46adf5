import { getApiPath } from '@/core/api/serverSelection'

export const imagePath = {
  /** The server names its pictures and papers from its own root. */
  getAbsolutePath: (path: string): string => new URL(path, new URL('/', new URL(getApiPath(), document.baseURI))).href,
}
