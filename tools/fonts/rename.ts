// A cut font may not carry the reserved name of the original: gives it a name of its own.

interface Table {
  tag: string
  data: Buffer
}

const RECORD = 16
const HEADER = 12
/** whose work it is, family, style, unique name, full name, version, name for printers, licence */
const NAMES = [0, 1, 2, 3, 4, 5, 6, 13] as const

function tablesOf(font: Buffer): Table[] {
  const count = font.readUInt16BE(4)
  return Array.from({ length: count }, (_, i) => {
    const at = HEADER + i * RECORD
    const start = font.readUInt32BE(at + 8)
    return { tag: font.toString('latin1', at, at + 4), data: font.subarray(start, start + font.readUInt32BE(at + 12)) }
  })
}

/** in English for Windows, as nearly every font has it */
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

/** whose work it is and by which licence stays as it was */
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

function padded(data: Buffer): Buffer {
  return Buffer.concat([data, Buffer.alloc((4 - (data.length % 4)) % 4)])
}

function checksum(data: Buffer): number {
  let sum = 0
  for (let at = 0; at < data.length; at += 4) {
    sum = (sum + data.readUInt32BE(at)) >>> 0
  }
  return sum
}

/** the same font under another family name; the licence stands in assets/fonts/ */
export function renamed(font: Buffer, family: string): Buffer {
  const tables = tablesOf(font).map(({ tag, data }) => ({ tag, data: tag === 'name' ? nameTable(family, data) : data }))
  const head = Buffer.alloc(HEADER + tables.length * RECORD)
  font.copy(head, 0, 0, HEADER)
  let offset = head.length
  const bodies = tables.map(({ tag, data }, i) => {
    const body = padded(data)
    const at = HEADER + i * RECORD
    head.write(tag, at, 'latin1')
    head.writeUInt32BE(checksum(body), at + 4)
    head.writeUInt32BE(offset, at + 8)
    head.writeUInt32BE(data.length, at + 12)
    offset += body.length
    return body
  })
  return Buffer.concat([head, ...bodies])
}
