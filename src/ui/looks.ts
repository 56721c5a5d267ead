// The looks of texts for labels that code makes, and the colours of marked words: "now [good]+12 %[/]".
import { textLooks, texts } from '../engine'
import { COLOUR, FONT, outlineWidth, TEXT, type TextStyle } from './theme'

for (const [name, style] of Object.entries(TEXT) as [string, TextStyle][]) {
  const { size, colour, bottom, outline, font = FONT.body } = style
  textLooks[name] = Object.assign(
    { size, colour, bottomColour: bottom, outline, outlineWidth: outlineWidth(size) },
    { font },
  )
}
texts.tones = { ...COLOUR }
