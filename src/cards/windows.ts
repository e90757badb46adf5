import type { WindowTable } from '@/platform/modal/windows'

declare module '@/platform/modal/windows' {
  interface WindowPages {
    readonly imageRequirements: never
  }
}

export const cardWindows = {
  imageRequirements: {
    content: () => import('./design/ImageRequirementsView').then(module => module.ImageRequirementsView),
  },
} satisfies WindowTable
