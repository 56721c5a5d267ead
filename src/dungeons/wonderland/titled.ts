import type { TextPiece } from '../../app/items/alerts'
import { zq } from '../../app/zq'
import { rich } from '../../ui'
import { COLOUR } from '../../ui/theme'

const SIZE = 25
const PATTERN = /^(.*?)<title>(.*?)<\/title>(.*)$/s

/** Splits a text of the tables into pieces, with its title in another colour. */
export function titled(text: string): readonly TextPiece[] {
  const [, before = text, title = '', after = ''] = PATTERN.exec(text) ?? []
  const [, textColor] = zq.cfg.get('Systemopen')?.get('Color')?.title ?? []
  const piece = (words: string, colour?: string): TextPiece => ({
    text: rich(words),
    props: { size: SIZE },
    textColor: (colour ?? COLOUR.ink).replace('#', ''),
  })
  return [piece(before), piece(title, textColor), piece(after)]
}
