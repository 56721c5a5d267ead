import { zq } from '../../../app/zq'
import { SpriteFrame } from '../../../engine'
import { log } from '../../../framework/log'
import { resources } from '../../../framework/resources'
import { asWords, setChatEmotImage } from '../../../ui'

const FOLDER = 'gui/chat/img/chat2'
const SMALL = 49
const SIZE = 24
/** "#5#", and "#5..." where a text was cut short inside an emote */
const CODES = [/#(\d)#/g, /#(\d\d)#/g, /#(\d)\.\.\./g, /#(\d\d)\.\.\./g] as const
const BIG = [/#(605000\d)#/g, /#(605000\d\d)#/g] as const

export const emotePath = (name: string): string => `${FOLDER}/${name}`
export const codeOf = (emote: number): string => `#${emote}#`

/** numbers of the small emotes */
export const smallEmotes = (): number[] => Array.from({ length: SMALL }, (_, at) => at)

/** Makes rich text of a player's typed text: tags in it are escaped, emotes become pictures. */
export function repalceEmot(text: string | undefined, size = SIZE): string {
  const image = (code: string, number: string) =>
    Number(number) < SMALL
      ? setChatEmotImage({ src: `emoji_${number}`, width: size, height: size, align: 'centre' })
      : code
  return CODES.reduce((words, code) => words.replace(code, image), asWords(text ?? ''))
}

/** The first big emote of a text: the name of its picture. */
export function bigEmoteIn(text: string): string | undefined {
  const emotes = zq.cfg.get('Image').get('Emoji')
  return BIG.flatMap((code) => [...text.matchAll(code)])
    .map(([, name]) => name)
    .find((name) => emotes.has(Number(name)))
}

export type BigEmoteHandler = (text: string, found: true, width: number, height: number, asked: string) => void

/**
 * Puts a picture in place of the first big emote. [true] means that the picture is loading, and the handler gets the text
 * later; otherwise the result is [undefined, text]. The handler also gets the original text, so that a caller can see whether
 * it still shows that text.
 */
export function repalceBigEmot(
  text: string,
  scale = 1,
  handler?: BigEmoteHandler,
): [found: true] | [found: undefined, text: string] {
  const name = bigEmoteIn(text)
  if (name === undefined) {
    return [undefined, text]
  }
  resources.load(emotePath(name), SpriteFrame).then(
    ({ fullWidth, fullHeight }) => {
      const image = { src: name, width: fullWidth * scale, height: fullHeight * scale, align: 'top' }
      handler?.(text.replace(`#${name}#`, setChatEmotImage(image)), true, fullWidth, fullHeight, text)
    },
    (error) => log.engine.error(`the emote ${name} cannot be loaded`, error),
  )
  return [true]
}

/** Puts the emote into a line of text, as high as the letters. */
export function repalceBigEmotTxt(text: string, size: number): [found: boolean, text: string] {
  const name = bigEmoteIn(text)
  const image = name && setChatEmotImage({ src: name, width: size, height: size, align: 'centre' })
  return image ? [true, text.replace(`#${name}#`, image)] : [false, text]
}
