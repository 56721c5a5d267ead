// Brush strokes for landscapes: strokes that get thinner, crowns of many lobes, rocks with a lit side.
import { type Random, stroke, times } from '../svg'

const round = (value: number): string => value.toFixed(1)

/** Mixes two colours: 0 is `from`, 1 is `to`. */
export function mixed(from: string, to: string, share: number): string {
  const parts = [1, 3, 5].map((at) => {
    const [a, b] = [from, to].map((one) => Number.parseInt(one.slice(at, at + 2), 16)) as [number, number]
    return Math.round(a + (b - a) * share)
      .toString(16)
      .padStart(2, '0')
  })
  return `#${parts.join('')}`
}

type Spot = readonly [x: number, y: number]

/** Draws a stroke between two spots, bent towards a third one; `widths`: its width at both ends. */
export function taper(from: Spot, bend: Spot, to: Spot, widths: readonly [number, number], colour: string): string {
  const [[x0, y0], [bx, by], [x1, y1], [wide, thin]] = [from, bend, to, widths]
  const side = (dx: number, dy: number, width: number): Spot => {
    const long = Math.hypot(dx, dy) || 1
    return [(-dy / long) * (width / 2), (dx / long) * (width / 2)]
  }
  const [[ax, ay], [cx, cy], [ex, ey]] = [
    side(bx - x0, by - y0, wide),
    side(x1 - x0, y1 - y0, (wide + thin) / 2),
    side(x1 - bx, y1 - by, thin),
  ] as const
  const there = `M${round(x0 + ax)} ${round(y0 + ay)}Q${round(bx + cx)} ${round(by + cy)} ${round(x1 + ex)} ${round(y1 + ey)}`
  const back = `L${round(x1 - ex)} ${round(y1 - ey)}Q${round(bx - cx)} ${round(by - cy)} ${round(x0 - ax)} ${round(y0 - ay)}Z`
  return `<path d="${there}${back}" fill="${colour}"/>`
}

/** Draws round lobes over a flat foot: a crown, a bush, a bank of mist. */
export function lobes(x: number, y: number, wide: number, high: number, count: number, colour: string): string {
  const spots = Array.from({ length: count + 1 }, (_, at): Spot => {
    // lobes differ in size, but the ends stay in place
    const uneven = at % count === 0 ? 0 : 0.34 * Math.sin(at * 2.4 + wide * 0.7)
    const turn = Math.PI - ((at + uneven) / count) * Math.PI
    return [x + wide * Math.cos(turn), y - high * Math.sin(turn) * (at % 2 ? 1 : 0.9)]
  })
  const arcs = spots.slice(1).map(([toX, toY], at) => {
    const [fromX, fromY] = spots[at] as Spot
    const size = Math.hypot(toX - fromX, toY - fromY) * 0.54
    return `A${round(size)} ${round(size)} 0 0 1 ${round(toX)} ${round(toY)}`
  })
  const [[left, foot]] = spots as [Spot]
  const under = `Q${round(x + wide * 0.4)} ${round(y + high * 0.32)} ${round(x)} ${round(y + high * 0.14)}Q${round(x - wide * 0.4)} ${round(y + high * 0.32)} ${round(left)} ${round(foot)}Z`
  return `<path d="M${round(left)} ${round(foot)}${arcs.join('')}${under}" fill="${colour}"/>`
}

/** Draws a crown with its shadow: the lit part lies higher and to the left, where the light comes from. */
export function crown(x: number, y: number, wide: number, high: number, dark: string, lit: string): string {
  return [
    lobes(x, y, wide, high, 7, dark),
    lobes(x - wide * 0.12, y - high * 0.26, wide * 0.74, high * 0.62, 5, mixed(dark, lit, 0.45)),
    lobes(x - wide * 0.24, y - high * 0.56, wide * 0.42, high * 0.34, 4, lit),
  ].join('')
}

/** A steep rock with ledges, its foot at 0, 0. Upside down it is a hanging rock. */
export function rock(random: Random, wide: number, high: number, dark: string, lit: string): string {
  const steps = 5
  const edge = (way: 1 | -1): Spot[] =>
    Array.from({ length: steps }, (_, at) => {
      const up = (at + 0.25 + random() * 0.5) / steps
      return [way * wide * (1 - up ** 2.2 * 0.62) * (0.86 + random() * 0.16), -high * up]
    })
  const [left, right] = [edge(-1), edge(1)]
  const outline = (side: readonly Spot[]) =>
    side.map(([x, y], at) => {
      const [, next = -high] = side[at + 1] ?? []
      return `L${round(x)} ${round(y)}L${round(x * 0.93)} ${round(y + (next - y) * 0.3)}`
    })
  const top = `L${round(-wide * 0.2)} ${round(-high)}L${round(wide * 0.12)} ${round(-high * 1.03)}`
  const crest = wide * 0.02
  const shadow = [...right].reverse()
  const cracks = times(6, () => {
    const [x, y] = [(random() * 1.5 - 0.85) * wide * 0.62, -high * (0.12 + random() * 0.62)]
    return taper([x, y - high * 0.13], [x + 7, y], [x - 4, y + high * 0.12], [wide * 0.03, 0.5], dark)
  })
  return [
    `<path d="M${-wide} 0${outline(left).join('')}${top}${outline(right).reverse().join('')}L${wide} 0Z" fill="${lit}"/>`,
    `<path d="M${round(crest)} ${round(-high * 1.02)}L${round(wide * 0.12)} ${round(-high * 1.03)}${shadow.map(([x, y]) => `L${round(x * 0.97)} ${round(y)}`).join('')}L${wide} 0L${round(wide * 0.16)} 0L${round(wide * 0.3)} ${round(-high * 0.34)}L${round(wide * 0.08)} ${round(-high * 0.6)}Z" fill="${dark}"/>`,
    `<g opacity=".6">${cracks}</g>`,
  ].join('')
}

/** a curved roof with its tiles; `x` and `y` are the middle of its eaves */
export function roof(x: number, y: number, half: number, high: number, tiles: string, edge: string): string {
  const shape = `M${x - half} ${y - 3}Q${x - half * 0.74} ${y - high * 0.18} ${x - half * 0.56} ${y - high}H${x + half * 0.56}Q${x + half * 0.74} ${y - high * 0.18} ${x + half} ${y - 3}Q${x} ${y - high * 0.16} ${x - half} ${y - 3}Z`
  const rows = times(9, (at) => {
    const share = (at - 4) / 4
    return `M${round(x + share * half * 0.52)} ${round(y - high)}Q${round(x + share * half * 0.62)} ${round(y - high * 0.3)} ${round(x + share * half * 0.84)} ${round(y - high * 0.1)}`
  })
  return [
    `<path d="${shape}" fill="${tiles}"/>`,
    stroke(rows, edge, Math.max(1.2, high * 0.04), 0.45),
    stroke(`M${x - half * 0.6} ${y - high}H${x + half * 0.6}`, edge, Math.max(2, high * 0.14)),
    stroke(`M${x - half} ${y - 3}Q${x} ${y - high * 0.16} ${x + half} ${y - 3}`, edge, Math.max(1.5, high * 0.08)),
  ].join('')
}
