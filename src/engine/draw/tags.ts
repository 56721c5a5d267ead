// Reads texts with tags: <color=#ff0000>, <size=20>, <outline color=#000000 width=2>, <b>, <i>, <u>,
// <on click=name param=text>, <img src=name width=30 height=30 align=center>, <br/>.

/** A run of letters of one style, or a picture. */
export interface RichPiece {
  text: string
  colour?: string
  size?: number
  outline?: string
  outlineWidth?: number
  bold?: boolean
  italic?: boolean
  underline?: boolean
  /** the name of the link, and its parameter */
  click?: string
  param?: string
  image?: string
  width?: number
  height?: number
  align?: 'top' | 'centre' | 'bottom'
}

type Style = Omit<RichPiece, 'text' | 'image' | 'width' | 'height' | 'align'>

const TAG = /<(\/?)(color|size|outline|b|i|u|on|img|br)\b((?:[^<>"']|"[^"]*"|'[^']*')*)>/g
const FIELD = /(\w+)\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s"'/>][^\s"'>]*))/g
const ENTITIES: Record<string, string> = { '&lt;': '<', '&gt;': '>', '&amp;': '&', '&quot;': '"', '&apos;': "'" }
/** After "<" or "&" this letter keeps a tag or an entity from beginning. It is invisible. */
const JOINER = '\u2060'

/** the text with its markup switched off, for texts with and without tags */
export const unmarked = (text: string): string => text.replace(/[<&]/g, `$&${JOINER}`)

function plain(text: string): string {
  return text.replace(/&(?:lt|gt|amp|quot|apos);|([<&])\u2060+/g, (found, letter) => letter ?? ENTITIES[found] ?? found)
}

/** a tag's own value is written straight behind its name, as in "color=#ff0000" */
function fieldsOf(name: string, written: string): Record<string, string> {
  const fields: Record<string, string> = {}
  for (const [, key = '', double, single, bare] of `${name}${written}`.matchAll(FIELD)) {
    fields[key] = plain(double ?? single ?? bare ?? '')
  }
  return fields
}

function numberOr(text: string | undefined, other: number | undefined): number | undefined {
  const number = Number.parseFloat(text ?? '')
  return Number.isNaN(number) ? other : number
}

/** the style that a tag adds to the text around it */
function styleOf(name: string, fields: Record<string, string>): Style {
  switch (name) {
    case 'color':
      return { colour: fields.color }
    case 'size':
      return { size: numberOr(fields.size, undefined) }
    case 'outline':
      return { outline: fields.color ?? '#ffffff', outlineWidth: numberOr(fields.width, 1) }
    case 'b':
      return { bold: true }
    case 'i':
      return { italic: true }
    case 'u':
      return { underline: true }
    default:
      return { click: fields.click, param: fields.param }
  }
}

function imageOf(fields: Record<string, string>, style: Style): RichPiece {
  const { src = '', width, height, align, click, param } = fields
  return {
    ...style,
    text: '',
    image: src,
    width: numberOr(width, undefined),
    height: numberOr(height, undefined),
    align: align as RichPiece['align'],
    click: click ?? style.click,
    param: param ?? style.param,
  }
}

/** unknown tags are read as words; a tag without an end holds until the end of the text */
export function readTags(text: string): RichPiece[] {
  const pieces: RichPiece[] = []
  const open: { name: string; style: Style }[] = [{ name: '', style: {} }]
  const current = () => (open[open.length - 1] as { style: Style }).style
  const say = (words: string) => {
    if (words !== '') {
      pieces.push({ ...current(), text: plain(words) })
    }
  }
  let end = 0
  for (const match of text.matchAll(TAG)) {
    const [whole, slash, name = '', written = ''] = match
    say(text.slice(end, match.index))
    end = match.index + whole.length
    if (name === 'br') {
      say('\n')
    } else if (name === 'img') {
      pieces.push(imageOf(fieldsOf(name, written), current()))
    } else if (slash === '/') {
      const at = open.map((one) => one.name).lastIndexOf(name)
      if (at > 0) {
        open.length = at
      }
    } else {
      open.push({ name, style: { ...current(), ...styleOf(name, fieldsOf(name, written)) } })
    }
  }
  say(text.slice(end))
  return pieces
}

/** The words without their tags, for a text that reads none. */
export const wordsOf = (text: string): string =>
  readTags(text)
    .map((piece) => piece.text)
    .join('')
