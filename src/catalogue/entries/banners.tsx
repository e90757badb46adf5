/*
 * Shows a single banner, the carousel and the item slider, all fed from the same three sample
 * texts. The last examples come from a loop over the slider's types, so they differ in nothing but
 * that type.
 */
import { BannerView } from '@/products/banners/BannerView'
import type { BannerContent } from '@/products/banners/bannerRecords'
import { ItemSlider } from '@/products/banners/ItemSlider'
import { Carousel } from '@/ui/carousel/Carousel'
import { type CatalogueEntry, Example, Examples } from '../Example'

/**
 * The texts are HTML, with the heading and the line below it in one string.
 */
const texts: readonly BannerContent[] = [
  { htmlText: '<h3>Вклад «Копилка»</h3><p>До 15,2 % годовых</p>' },
  { htmlText: '<h3>Кредитная карта</h3><p>120 дней без процентов</p>' },
  { htmlText: '<h3>Интернет без комиссии</h3><p>Со счета или карты</p>' },
]
/**
 * Adds the position as a string id, `0` to `2`, which the carousel examples use as the React key.
 */
const items = texts.map((banner, index) => ({ ...banner, id: String(index) }))
/**
 * Handed to `ItemSlider`, which leaves the drawing of an item to its caller.
 */
const draw = (banner: BannerContent) => <BannerView banner={banner} groundId="mobMain" target="/main" />
/**
 * Does nothing, so a click on closing does not take the example away from here.
 */
const close = () => undefined

/**
 * The fallback to an empty banner satisfies the type check of indexed access; the list has three
 * items.
 */
const Banners = () => (
  <Examples>
    <Example name="BannerView: a text, closable">
      <BannerView banner={items[0] ?? {}} groundId="mobMain" target="/main" onClose={close} />
    </Example>
    <Example name="BannerView: a picture">
      <BannerView banner={{ imgUrl: 'v1/banners/pictures/wide/card.svg' }} groundId="icAllMiddle" target={undefined} />
    </Example>
    <Example name="Carousel: arrows, dots, by itself">
      <Carousel label="Реклама" hasArrows hasDots wraps autoPlay={5000} pausesOnHover>
        {items.map(item => (
          <BannerView key={item.id} banner={item} groundId="mobMain" target={undefined} />
        ))}
      </Carousel>
    </Example>
    <Example name="Carousel: ends at its ends">
      <Carousel label="Реклама" hasArrows>
        {items.map(item => (
          <BannerView key={item.id} banner={item} groundId="mobMain" target={undefined} />
        ))}
      </Carousel>
    </Example>
    {(['banner', 'product', 'template', 'full'] as const).map(sliderType => (
      <Example key={sliderType} name={`ItemSlider: ${sliderType}`}>
        <ItemSlider label="Реклама" items={items} componentRenderer={draw} sliderType={sliderType} />
      </Example>
    ))}
  </Examples>
)

export const bannersEntry: CatalogueEntry = { title: 'Banners and sliders', Component: Banners }
