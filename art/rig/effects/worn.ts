// Things that figures wear or show: a title over the head, a decoration on the back, eggs.
import { type Drawing, iconOf, part } from '../../drawing'
import type { Material } from '../../kit/icon-table'
import type { IconName } from '../../kit/icons'
import { letters } from '../../letters'
import { nameOfThing } from '../../named'
import { drawnThing } from '../../things'
import { type Effect, GLOW, type Piece, SPARK } from './kind'

/** a silk band with golden letters; a spark runs along it */
export function honour(words: string): Effect {
  return {
    loop: true,
    length: 3000,
    pieces: [
      {
        name: 'band',
        size: [420, 110],
        draw: () =>
          [
            '<path d="M-200 -30L-160 -40H160L200 -30L184 4L200 38H-200L-184 4Z" fill="#8c2018" stroke="#e8b550" stroke-width="6"/>',
            letters(words, 0, 0, { size: 66, fill: '#fff1b8', outline: '#4f1206' }, 320),
          ].join(''),
      },
      SPARK,
    ],
    bones: {
      band: { piece: 'band', move: '0 0 0, 1500 0 -5, 3000 0 0' },
      spark: {
        piece: 'spark',
        at: [-170, -34],
        move: '0 0 0 line, 1400 340 0 line, 3000 340 0',
        size: '0 0 0, 300 1.1 1.1, 1100 1.1 1.1, 1400 0 0, 3000 0 0',
      },
    },
  }
}

export const thing = (what: IconName | Drawing, size: number, material?: Material): Piece => ({
  name: 'thing',
  size: [size, size],
  draw: () => {
    const drawing = typeof what === 'string' ? iconOf(what, size, material) : what
    return part(drawing, { x: -size / 2, y: -size / 2, width: size, height: size })
  },
})

/** a thing that hangs over the shoulder and sways */
function slung(what: Drawing): Effect {
  return {
    loop: true,
    length: 2600,
    pieces: [thing(what, 190)],
    bones: { thing: { piece: 'thing', at: [64, -20], turn: '0 24, 1300 30, 2600 24' } },
  }
}

/** a pair of wings that beats slowly, with light behind it */
const wings = (right: Drawing): Effect => ({
  loop: true,
  length: 2400,
  pieces: [GLOW, thing(right, 230)],
  bones: {
    light: { piece: 'glow', size: '0 2 2, 1200 2.3 2.3, 2400 2 2', colour: '0 ffffff88' },
    left: { piece: 'thing', at: [-116, -40], turn: '0 6, 1200 -10, 2400 6', size: '0 -1 1' },
    right: { piece: 'thing', at: [116, -40], turn: '0 -6, 1200 10, 2400 -6' },
  },
})

/** an icon that grows and shrinks, for the ways of cultivation */
export const emblem = (what: IconName | Drawing, size = 190): Effect => ({
  loop: true,
  length: 2600,
  pieces: [GLOW, thing(what, size)],
  bones: {
    light: { piece: 'glow', size: '0 1.4 1.4, 1300 1.7 1.7, 2600 1.4 1.4', colour: '0 ffffffaa' },
    thing: { piece: 'thing', size: '0 1 1, 1300 1.06 1.06, 2600 1 1' },
  },
})

/** the same thing as a still picture */
export const backPicture = (code: number, size: number): Drawing =>
  drawnThing(nameOfThing(code), size) ?? iconOf('gourd', size)

export function backDecoration(code: number): Effect {
  const drawing = backPicture(code, 230)
  return /[羽翼]$/.test(nameOfThing(code) ?? '') ? wings(drawing) : slung(drawing)
}
