// Reads and writes the tables of a font file.
export interface Table {
  tag: string
  data: Buffer
}

const RECORD = 16
const HEADER = 12

export function tablesOf(font: Buffer): Table[] {
  const count = font.readUInt16BE(4)
  return Array.from({ length: count }, (_, i) => {
    const at = HEADER + i * RECORD
    const start = font.readUInt32BE(at + 8)
    return { tag: font.toString('latin1', at, at + 4), data: font.subarray(start, start + font.readUInt32BE(at + 12)) }
  })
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

/** Returns the same font with changed tables. */
export function changedFont(font: Buffer, change: (table: Table) => Buffer): Buffer {
  const tables = tablesOf(font).map((table) => ({ tag: table.tag, data: change(table) }))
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
