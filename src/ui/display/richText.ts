import { localized } from '../../app/items/texts'
import { zq } from '../../app/zq'
import { Atlas, type RichText, type TouchEvent } from '../../engine'
import { log } from '../../framework/log'
import { resources } from '../../framework/resources'
import { asWords, Rich, rich } from '../../framework/rich'

export { asWords, Rich, rich }

export interface RichStyle {
  /** a tap calls the receiver's method of that name, see `RichEventComp` */
  clickHandler?: { handlerName: string; param?: string | number }
  italic?: boolean
  bold?: boolean
  underline?: boolean
  size?: number
  outlineColor?: string
  outlineSize?: number
  /** a new line follows */
  br?: boolean
}

/** A run of letters of one style. */
export interface RichSegment {
  /** words and nothing else, unless it is marked as rich */
  text: string | number | Rich
  /** six hexadecimal digits, with or without "#" */
  textColor?: string
  props?: RichStyle
  img?: RichImage | readonly RichImage[]
}

export interface EmotImage {
  src: string
  width?: number
  height?: number
  align?: string
}

/** A picture inside a text. */
export interface RichImage extends EmotImage {
  /** the text that gets it */
  selfObj?: RichText
  /** path of the atlas that has the picture */
  imageAsset?: string
  /** -1 puts it after the text, anything else before */
  position?: number
  clickHandler?: (event: TouchEvent, param: string) => void
}

const bare = (colour: string | undefined): string => (colour ?? 'ffffff').replace('#', '')

const ENTITIES: { readonly [letter: string]: string } = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&apos;',
}

/** Escapes the value of a tag's field, so that its receiver gets it unchanged. */
const field = (value: unknown): string => `'${String(value ?? '').replace(/[&<>"']/g, (one) => ENTITIES[one] ?? one)}'`

function tagsOf({
  clickHandler,
  italic,
  bold,
  underline,
  size,
  outlineColor,
  outlineSize,
}: RichStyle): [string, string][] {
  const link = clickHandler && `<on click=${field(clickHandler.handlerName)} param=${field(clickHandler.param)}>`
  const tags: [isSet: unknown, open: string | undefined, close: string][] = [
    [link, link, '</on>'],
    [italic, '<i>', '</i>'],
    [bold, '<b>', '</b>'],
    [underline, '<u>', '</u>'],
    [size, `<size=${size}>`, '</size>'],
    [outlineColor, `<outline color=#${bare(outlineColor)} width=${outlineSize ?? 2}>`, '</outline>'],
  ]
  return tags.filter(([isSet]) => isSet).map(([, open = '', close]) => [open, close])
}

/** One rich text out of pieces of different looks. */
export function setStyleTexts(segments: readonly RichSegment[]): Rich {
  const tags = segments
    .map(({ text, textColor, props = {}, img }) => {
      const tags = tagsOf(props)
      if (img) {
        setStyleImages(img)
      }
      const open = tags.map(([one]) => one).join('')
      const close = tags
        .map(([, one]) => one)
        .reverse()
        .join('')
      return `${open}<color=#${bare(textColor)}>${asWords(text)}</color>${close}${props.br ? '<br/>' : ''}`
    })
    .join('')
  return rich(tags)
}

/** A value for a text that has a colour of its own. */
export const coloured = (text: string | number | Rich, textColor: string): Rich => setStyleTexts([{ text, textColor }])

/** Puts pictures into texts once their atlas is there. */
export function setStyleImages(images: RichImage | readonly RichImage[]): void {
  for (const image of [images].flat() as RichImage[]) {
    const { selfObj: rich, imageAsset, clickHandler } = image
    if (rich && clickHandler) {
      rich.links.set(clickHandler.name, clickHandler)
    }
    if (rich && imageAsset) {
      resources.load(imageAsset, Atlas).then(
        (atlas) => putImage(rich, atlas, image),
        (error) => log.engine.error(`名为【${imageAsset}】的资源加载失败`, error),
      )
    }
  }
}

function putImage(
  rich: RichText,
  atlas: Atlas,
  { src, width, height, align, clickHandler, position }: RichImage,
): void {
  if (!rich.isValid) {
    return
  }
  const click = clickHandler ? ` click='${clickHandler.name}'` : ''
  const tag = `<img src='${src}' width=${width} height=${height} align=${align}${click}/>`
  rich.node.hold(atlas)
  rich.images = (name) => atlas.frame(name)
  rich.text = position === -1 ? rich.text + tag : tag + rich.text
}

/** An emoticon of the chat. */
export const setChatEmotImage = ({ src, width, height, align }: EmotImage): string =>
  `<img src='${src}' width=${width} height=${height} align=${align} />`

/** Any form of a content as rich text: words, a number, one segment or several. */
export function transferRichContent(content: unknown): string {
  if (content === null || content === undefined) {
    return ''
  }
  const isPlain = typeof content !== 'object' || content instanceof Rich
  return String(isPlain ? content : setStyleTexts([content].flat() as RichSegment[]))
}

type ColourWords = { readonly [word: string]: string }

function skillColours(): ColourWords {
  const skill = zq.cfg.get('Skill') as unknown as { get(table: string): { word_color_exchange?: ColourWords } | null }
  return skill?.get('Config')?.word_color_exchange ?? {}
}

/** Turns the marks of a description into colours: those of skills, or those of the map. */
export function replaceColorText(text: string | Rich | null | undefined, kind = 0, map?: ColourWords): Rich {
  const tags = Object.entries(kind === 0 ? skillColours() : (map ?? {})).reduce(
    (words, [mark, colour]) => words.replace(new RegExp(mark, 'gi'), () => colour),
    String(text ?? ''),
  )
  return rich(tags)
}

const TAG_EFFECTS = ['kzp', 'ksx', 'ksp', 'ksj', 'khc', 'kjs', 'khs', 'kzj', 'kpp', 'ksl'] as const

/** A short word for an action with a partner. */
export function getTagEffectContent(tag: number): string {
  const key = TAG_EFFECTS[tag - 1]
  return key ? localized(`cards.${key}`) : ''
}
