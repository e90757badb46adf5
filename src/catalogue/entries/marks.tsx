/*
 * Presents brand marks, server-supplied pictures, filtered markup and search highlighting. The
 * samples are constants passed straight to the components, with no state or data loading. Several
 * pair an ordinary case with an awkward one, such as a logo with an address beside one without.
 */
import { OfficeIcon } from '@/icons/contacts/OfficeIcon'
import { rowTile } from '@/icons/tiles/tile'
import { Brand } from '@/ui/brand/Brand'
import { ServerLogo } from '@/ui/brand/ServerLogo'
import { ImageView } from '@/ui/documents/ImageView'
import { SafeHtml } from '@/ui/SafeHtml'
import { HighlightedText } from '@/ui/search/HighlightedText'
import { type CatalogueEntry, Example, Examples } from '../Example'

/**
 * Built once outside rendering so that the tile keeps one component identity; both ServerLogo
 * samples receive it as their common picture.
 */
const AnyBank = rowTile(OfficeIcon)
/**
 * Bare base64 text: ImageView gets neither a "data:" prefix nor a mime type with it.
 */
const dot = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mPkUHz4HwADTgIYoKdMlgAAAABJRU5ErkJggg=='
/**
 * Mixes bold text and a link with a script element, so that one sample covers both what should
 * remain and what should go.
 */
const markup = '<b>До 15,2 %</b> годовых, <a href="https://bank.example/tariffs">тарифы</a><script>alert(1)</script>'

/**
 * In the highlighting example, "1 000 000" contains no unbroken "1000"; it does once spaces are
 * ignored, as 1000000. The word 'пер' also differs in case from the text's "Пер".
 */
const Marks = () => (
  <Examples>
    <Example name="Brand">
      <Brand />
    </Example>
    <Example name="Brand isOnBlue">
      <div style={{ padding: 'var(--gap-4)', background: 'var(--brand)' }}>
        <Brand isOnBlue />
      </div>
    </Example>
    <Example name="ServerLogo: there, and missing">
      <p>
        <ServerLogo address="/favicon.svg" common={AnyBank} /> <ServerLogo address={undefined} common={AnyBank} />
      </p>
    </Example>
    <Example name="ImageView">
      <div style={{ display: 'grid', height: 'var(--tap)' }}>
        <ImageView value={dot} />
      </div>
    </Example>
    <Example name="SafeHtml: formatting and links, nothing else">
      <SafeHtml html={markup} />
    </Example>
    <Example name="HighlightedText (wide pages only)">
      <p>
        <HighlightedText text="Перевод на 1 000 000 ₽" searchWords={['1000', 'пер']} ignoreWhitespaces />
      </p>
    </Example>
  </Examples>
)

export const marksEntry: CatalogueEntry = { title: 'Marks, pictures and found words', Component: Marks }
