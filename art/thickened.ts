// Thickens letters of the brush font whose inner strokes are only half as thick as the outer ones.
import { changedFont, tablesOf } from './sfnt'

interface Spot {
  readonly x: number
  readonly y: number
}

interface Thin {
  readonly outlines: readonly number[]
  /** width added on each side */
  readonly by: number
  /** below this height outlines are stretched, so that the gaps between strokes stay open */
  readonly top: number
  readonly longer: number
}
const THIN: { readonly [glyph: number]: Thin | undefined } = {
  // 阙
  6305: { outlines: [0, 2, 3], by: 10, top: 608, longer: 1.18 },
}
const [ON_CURVE, SHORT_X, SHORT_Y, REPEATED, SAME_X, SAME_Y] = [1, 2, 4, 8, 16, 32] as const
/** limit for sharp corners, which would become spikes */
const SHARPEST = 0.5

interface Glyph {
  /** number of outlines, box, and the end of each outline */
  readonly head: Buffer
  readonly ends: readonly number[]
  readonly isOn: readonly boolean[]
  readonly spots: readonly Spot[]
}

function readGlyph(data: Buffer): Glyph {
  const ends = Array.from({ length: data.readInt16BE(0) }, (_, i) => data.readUInt16BE(10 + i * 2))
  const count = (ends.at(-1) ?? -1) + 1
  let at = 10 + ends.length * 2
  const head = data.subarray(0, at)
  at += 2 + data.readUInt16BE(at)
  const flags: number[] = []
  while (flags.length < count) {
    const flag = data.readUInt8(at++)
    const times = flag & REPEATED ? data.readUInt8(at++) + 1 : 1
    flags.push(...Array.from({ length: times }, () => flag))
  }
  const along = (short: number, same: number): number[] => {
    let place = 0
    return flags.map((flag) => {
      if (flag & short) {
        place += flag & same ? data.readUInt8(at++) : -data.readUInt8(at++)
      } else if (!(flag & same)) {
        place += data.readInt16BE(at)
        at += 2
      }
      return place
    })
  }
  const xs = along(SHORT_X, SAME_X)
  const ys = along(SHORT_Y, SAME_Y)
  const spots = xs.map((x, i) => ({ x, y: ys[i] ?? 0 }))
  return { head, ends, isOn: flags.map((flag) => (flag & ON_CURVE) > 0), spots }
}

function writeGlyph({ head, isOn, spots }: Glyph): Buffer {
  const steps = (['x', 'y'] as const).map((axis) => {
    const body = Buffer.alloc(spots.length * 2)
    for (const [i, spot] of spots.entries()) {
      body.writeInt16BE(spot[axis] - (spots[i - 1]?.[axis] ?? 0), i * 2)
    }
    return body
  })
  const whole = Buffer.concat([head, Buffer.alloc(2), Buffer.from(isOn.map(Number)), ...steps])
  return Buffer.concat([whole, Buffer.alloc((4 - (whole.length % 4)) % 4)])
}

function towards(from: Spot, to: Spot): Spot {
  const long = Math.hypot(to.x - from.x, to.y - from.y) || 1
  return { x: (to.x - from.x) / long, y: (to.y - from.y) / long }
}

/** Moves an outline to its left, because the filled area lies to its right. */
function grown(outline: readonly Spot[], by: number): Spot[] {
  return outline.map((spot, i) => {
    const isOther = ({ x, y }: Spot) => x !== spot.x || y !== spot.y
    const round = [...outline.slice(i + 1), ...outline.slice(0, i)]
    const [before, after] = [
      towards([...round].reverse().find(isOther) ?? spot, spot),
      towards(spot, round.find(isOther) ?? spot),
    ]
    const wide = Math.max(SHARPEST, 1 + before.x * after.x + before.y * after.y)
    return {
      x: Math.round(spot.x - ((before.y + after.y) * by) / wide),
      y: Math.round(spot.y + ((before.x + after.x) * by) / wide),
    }
  })
}

function thicker(data: Buffer, { outlines, by, top, longer }: Thin): Buffer {
  const glyph = readGlyph(data)
  const drawnOut = ({ x, y }: Spot): Spot => ({ x, y: top - (top - y) * longer })
  const spots = glyph.ends.flatMap((end, i) => {
    const outline = glyph.spots.slice((glyph.ends[i - 1] ?? -1) + 1, end + 1)
    return outlines.includes(i) ? grown(outline.map(drawnOut), by) : outline
  })
  return writeGlyph({ ...glyph, spots })
}

/** Returns the same font with equally thick strokes in each letter. */
export function thickened(font: Buffer): Buffer {
  const table = (wanted: string) => tablesOf(font).find(({ tag }) => tag === wanted)?.data ?? Buffer.alloc(0)
  const [glyphs, places] = [table('glyf'), table('loca')]
  const isLong = table('head').readInt16BE(50) === 1
  const count = places.length / (isLong ? 4 : 2)
  const starts = Array.from({ length: count }, (_, i) =>
    isLong ? places.readUInt32BE(i * 4) : places.readUInt16BE(i * 2) * 2,
  )
  const bodies = starts.slice(1).map((end, i) => {
    const body = glyphs.subarray(starts[i], end)
    const thin = THIN[i]
    return thin ? thicker(body, thin) : body
  })
  const moved = Buffer.alloc(places.length)
  let at = 0
  for (const [i, body] of [...bodies, Buffer.alloc(0)].entries()) {
    isLong ? moved.writeUInt32BE(at, i * 4) : moved.writeUInt16BE(at / 2, i * 2)
    at += body.length
  }
  return changedFont(font, ({ tag, data }) => (tag === 'glyf' ? Buffer.concat(bodies) : tag === 'loca' ? moved : data))
}
