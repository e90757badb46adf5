/** The ground and the pages on which the bank shows something. */
export interface Published {
  readonly id: string
  readonly isPublished?: boolean
  readonly canClose?: boolean
  readonly area?: {
    readonly code: string
    readonly autoScroll?: boolean
    /** In seconds. */
    readonly duration?: number
  }
  /** Their paths, with or without a leading slash. */
  readonly pages?: readonly { readonly code: string }[]
}

/** What a banner shows, and where it leads. */
export interface BannerContent {
  /** A path from the root of the server's API. */
  readonly imgUrl?: string
  /** Shown where there is no picture. */
  readonly htmlText?: string
  /** A page of this client, an address in the web, or the id of a service to pay for. */
  readonly targetLink?: string
}

export interface BannerRecord extends Published, BannerContent {}

/** Several pictures on one ground. */
export interface MultiBannerRecord extends Published {
  readonly imgUrls?: readonly (BannerContent & { readonly priority?: number })[]
  readonly dots?: boolean
  readonly infinite?: boolean
  /** How long a slide takes to give way to the next, in milliseconds. */
  readonly speed?: number
  readonly autoplay?: boolean
  /** In milliseconds. */
  readonly autoplaySpeed?: number
  readonly lazyLoad?: string
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly BANNERS: readonly BannerRecord[]
    readonly MULTI_BANNERS: readonly MultiBannerRecord[]
  }
}
