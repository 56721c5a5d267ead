// Words, numbers, and places to write them.

import type { DigitFontName } from '../../../art/digit-fonts'
import type { Words } from '../../app/registry'
import type { SavedLabel } from '../../engine/jsx/components'
import { COLOUR, FONT, outlineWidth, qualityOf, TEXT, type TextName, type TextStyle } from '../theme'
import { VACANT_WORDS } from '../vacantWords'
import { Column, Icon, type Placed, placed, Row } from './basic'
import { nodeRef, skin } from './refs'

/** a key of the language table; others do not compile */
export type Word = keyof Words

export interface LabelProps extends Placed {
  /** words known beforehand; others are set by the view */
  text?: Word
  /** a sign that is the same in every language */
  sign?: string
  look?: TextName
  size?: number
  /** colour of its meaning instead of that of the look */
  tone?: keyof typeof COLOUR
  /** colour of a thing of that quality, as theme.ts counts them, on paper or on a dark ground */
  quality?: number
  outline?: string
  align?: 'left' | 'centre' | 'right'
  /** sets short titles wide */
  spread?: boolean
  /** wraps into this many lines at most; a single line shrinks instead */
  lines?: number
  /** numbers as pictures: a font of art/digit-fonts.ts */
  digits?: DigitFontName
}

export function labelOf({
  text,
  sign,
  look = 'body',
  size,
  tone,
  quality,
  outline,
  align = 'left',
  spread,
  lines,
}: LabelProps): SavedLabel {
  const style: TextStyle = TEXT[look]
  const letters = size ?? style.size
  const line = outline ?? style.outline
  const thing = quality === undefined ? undefined : qualityOf(quality)[line === undefined ? 'onPaper' : 'onDark']
  const colour = tone === undefined ? thing : COLOUR[tone]
  return {
    ...(text !== undefined && { word: text }),
    ...(sign !== undefined && { text: sign }),
    size: letters,
    font: style.font ?? FONT.body,
    colour: colour ?? style.colour,
    ...(colour === undefined && style.bottom && { bottomColour: style.bottom }),
    ...(line !== undefined && { outline: line, outlineWidth: outlineWidth(letters) }),
    align,
    ...(spread && { spacing: Math.round(letters * 0.2) }),
    ...(lines === undefined ? { overflow: 'shrink' } : { wrap: true, lines, overflow: 'grow' }),
  }
}

export function Label(props: LabelProps) {
  const { digits, text } = props
  const font = digits === undefined ? {} : { font: { $font: `font:fnt/${digits}` }, colour: '#ffffff' }
  const label = { ...labelOf(props), ...font }
  return placed(props, 'label', { Label: label, ...(text && VACANT_WORDS.has(text) && { VacantMark: {} }) })
}

/** long words with marked parts, as tags; with `most` it is as wide as they are, and lines break there */
export function RichText({ most, ...props }: Omit<LabelProps, 'lines' | 'spread'> & { most?: number }) {
  const { word, text, size, colour, align, outline, outlineWidth } = labelOf(props)
  return placed(props, 'text', {
    RichText: {
      ...(word && { word }),
      ...(text && { text }),
      size,
      font: FONT.body,
      lineHeight: Math.round(size * 1.36),
      colour,
      align,
      ...(outline !== undefined && { outline, outlineWidth }),
      ...(most !== undefined && { maxWidth: most }),
    },
  })
}

/** A countdown: a dark pill on scenery; with `what`, two lines on paper. */
export function TimeLeft({ name = 'labTime', what, width = 322, ...props }: Placed & { what?: Word }) {
  if (what === undefined) {
    return (
      <Row on="pill" width={width} height={46} gap={6} padding={[0, 20, 0, 6]} {...props}>
        <Icon icon="limited" size={40} />
        <Label name={name} look="light" size={23} tone="lightGood" />
      </Row>
    )
  }
  return (
    <Row gap={6} grow {...props}>
      <Icon icon="limited" />
      <Column gap={-4} grow>
        <Label name={name} look="strong" tone="good" />
        <Label text={what} look="small" size={20} />
      </Column>
    </Row>
  )
}

interface InputProps extends Placed {
  /** a hint for the player about what to write */
  text?: Word
  digits?: boolean
  length?: number
  lines?: boolean
  align?: LabelProps['align']
}

export function Input({ text, digits, length, lines, align, ...props }: InputProps) {
  const EditBox = {
    label: nodeRef('the letters'),
    hint: nodeRef('the hint'),
    ...(digits && { numeric: true }),
    ...(length !== undefined && { maxLength: length }),
    ...(lines && { multiline: true }),
  }
  const rules = { height: 60, ...props }
  return placed(
    rules,
    'input',
    { Layout: { padding: [4, 14, 4, 14], align: 'stretch' }, Sprite: skin('hollow'), EditBox },
    [
      <Label name="the letters" align={align} {...(lines && { lines: 20 })} />,
      <Label name="the hint" text={text} tone="inkQuiet" align={align} />,
    ],
  )
}
