// Renames a cut font, because it must not keep the reserved name of the original.

import { changedFont } from '../../art/sfnt'

/** authors, family, style, unique name, full name, version, PostScript name, licence */
const NAMES = [0, 1, 2, 3, 4, 5, 6, 13] as const

/** finds a text in English for Windows, which nearly every font has */
function textIn(names: Buffer, wanted: number): string {
  const start = names.readUInt16BE(4)
  for (let at = 6; at < 6 + names.readUInt16BE(2) * 12; at += 12) {
    const [platform, , language, id, length = 0, offset = 0] = [0, 2, 4, 6, 8, 10].map((k) =>
      names.readUInt16BE(at + k),
    )
    if (platform === 3 && language === 0x409 && id === wanted) {
      return Buffer.from(names.subarray(start + offset, start + offset + length))
        .swap16()
        .toString('utf16le')
    }
  }
  return ''
}

/** makes the new table of names; authors and licence stay */
function nameTable(family: string, old: Buffer): Buffer {
  const [authors, licence] = [textIn(old, 0), textIn(old, 13)]
  const texts = [authors, family, 'Regular', `${family} for games`, family, 'Version 1.0', family, licence]
  const bodies = texts.map((text) => Buffer.from(text, 'utf16le').swap16())
  const head = Buffer.alloc(6 + NAMES.length * 12)
  head.writeUInt16BE(NAMES.length, 2)
  head.writeUInt16BE(head.length, 4)
  let offset = 0
  NAMES.forEach((id, i) => {
    const length = bodies[i]?.length ?? 0
    // Windows, Unicode, English
    for (const [k, value] of [3, 1, 0x409, id, length, offset].entries()) {
      head.writeUInt16BE(value, 6 + i * 12 + k * 2)
    }
    offset += length
  })
  return Buffer.concat([head, ...bodies])
}

/** gives the font another family name; its licence is in assets/fonts */
export const renamed = (font: Buffer, family: string): Buffer =>
  changedFont(font, ({ tag, data }) => (tag === 'name' ? nameTable(family, data) : data))
