// Clouds that close over a screen and open again.
import { lobes } from '../../kit/land/ink'
import { defs, linear, stroke } from '../../kit/svg'
import type { Act, Effect } from './kind'

/** Four banks: the lower ones lie in front of the upper ones, and each pair overlaps in the middle. */
const BANKS = [
  { name: 'upper left', side: -1, y: -580 },
  { name: 'upper right', side: 1, y: -620 },
  { name: 'lower left', side: -1, y: 350 },
  { name: 'lower right', side: 1, y: 390 },
] as const
const [INSIDE, OUTSIDE] = [180, 860]
const SIZE = [800, 1400] as const

const INK = '#3f7f80'
/** length of each heap towards the middle, from the top down */
const REACH = [170, 245, 260, 235, 280, 245, 285, 250, 275, 215] as const
const [TOP, STEP] = [-500, 120]

/** a heap of cloud with light from above, a shadow below and a golden edge */
function heap(id: string, x: number, y: number, wide: number, curls: boolean): string {
  const high = wide * 0.7
  const shape = lobes(x, y, wide, high, wide > 200 ? 7 : 6, 'url(#heap)')
  const line = shape.replace('url(#heap)', 'none')
  const edged = (colour: string, width: number) =>
    `<g stroke="${colour}" stroke-width="${width}" stroke-linejoin="round">${line}</g>`
  const curl = `M${x - wide * 0.1} ${y - high * 0.3}c${-wide * 0.25} ${-high * 0.04} ${-wide * 0.23} ${-high * 0.4} ${wide * 0.02} ${-high * 0.36}c${wide * 0.2} ${high * 0.06} ${wide * 0.12} ${high * 0.3} ${-wide * 0.02} ${high * 0.24}c${-wide * 0.08} ${-high * 0.04} ${-wide * 0.04} ${-high * 0.14} ${wide * 0.03} ${-high * 0.1}`
  return [
    `<clipPath id="${id}">${shape}</clipPath>`,
    `${shape}<g clip-path="url(#${id})">${edged('#d9a84a', 28)}${edged('#fffaf0', 21)}</g>`,
    edged(INK, 4.5),
    curls ? stroke(curl, '#5f9a98', 4, 0.7) : '',
  ].join('')
}

/** rows of heaps without gaps, the lower ones in front */
function bank(): string {
  const rows = REACH.map((reach, at) => {
    const y = TOP + at * STEP
    const first = 205 + 30 * Math.sin(at * 2.3)
    const second = 215 + 26 * Math.cos(at * 1.7)
    return [
      heap(`b${at}`, reach - first - 300, y + 46, second, at % 2 === 0),
      heap(`a${at}`, reach - first, y, first, at % 2 === 1),
    ].join('')
  })
  return [
    defs(linear('heap', ['#fffdf4', '#fbf3e0', '#dfe9dc', '#9cc6c0', '#6fa6a4'])),
    `<path d="M-400 ${TOP}L${REACH.map((reach, at) => `${reach - 110} ${TOP + at * STEP}`).join('L')}V570H-400Z" fill="#8fbcb6"/>`,
    ...rows,
  ].join('')
}

/** the lower pair starts this much later */
const LATER = 90
const waits = (x: number, later: number): string => (later > 0 ? `0 ${x} 0 hold, ` : '')

function rolling(length: number, way: (x: number, away: number, later: number) => string): Act & Pick<Effect, 'bones'> {
  const bones = BANKS.map(({ name, side, y }) => {
    const move = way(side * INSIDE, side * OUTSIDE, y > 0 ? LATER : 0)
    return [name, { piece: 'cloud', at: [0, y] as const, move, size: `0 ${-side} 1` }]
  })
  return { length, bones: Object.fromEntries(bones) }
}

/** clouds roll in from both sides, hide the scene and clear again */
export const curtain: Effect = {
  ...rolling(600, (x, away, later) => `${waits(away, later)}${later} ${away} 0 out, ${510 + later} ${x} 0`),
  unit: 1,
  pieces: [{ name: 'cloud', size: SIZE, draw: bank }],
  names: ['effect1', 'effect'],
  more: {
    // the closed clouds: a longer loading time plays this animation again
    effect2: { ...rolling(600, (x) => `0 ${x} 0, 300 ${x + Math.sign(x) * 14} 0, 600 ${x} 0`), loop: true },
    effect3: rolling(600, (x, away, later) => `${waits(x, later)}${later} ${x} 0 in, ${510 + later} ${away} 0`),
  },
}
