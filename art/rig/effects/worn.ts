// Things that move: a title over the head, something on the back, eggs.
import { type Drawing, icon, iconOf, part } from '../../drawing'
import type { Material } from '../../kit/icon-table'
import type { IconName } from '../../kit/icons'
import { letters } from '../../letters'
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

export const thing = (name: IconName, size: number, material?: Material): Piece => ({
  name: 'thing',
  size: [size, size],
  draw: () => part(iconOf(name, size, material), { x: -size / 2, y: -size / 2 }),
})

/** hangs over the shoulder and sways */
function slung(name: IconName): Effect {
  return {
    loop: true,
    length: 2600,
    pieces: [thing(name, 190)],
    bones: { thing: { piece: 'thing', at: [64, -20], turn: '0 24, 1300 30, 2600 24' } },
  }
}

/** a pair that beats slowly, with light behind it */
const wings = (material?: Material): Effect => ({
  loop: true,
  length: 2400,
  pieces: [GLOW, thing('wing', 230, material)],
  bones: {
    light: { piece: 'glow', size: '0 2 2, 1200 2.3 2.3, 2400 2 2', colour: '0 ffffff88' },
    left: { piece: 'thing', at: [-116, -40], turn: '0 -6, 1200 10, 2400 -6' },
    right: { piece: 'thing', at: [116, -40], turn: '0 6, 1200 -10, 2400 6', size: '0 -1 1' },
  },
})

/** stands for a way of cultivation, and breathes */
export const emblem = (name: IconName, size = 190): Effect => ({
  loop: true,
  length: 2600,
  pieces: [GLOW, thing(name, size)],
  bones: {
    light: { piece: 'glow', size: '0 1.4 1.4, 1300 1.7 1.7, 2600 1.4 1.4', colour: '0 ffffffaa' },
    thing: { piece: 'thing', size: '0 1 1, 1300 1.06 1.06, 2600 1 1' },
  },
})

/** by the last digit of the code, as the game tables name them */
const BACKS: readonly Effect[] = [
  slung('gourd'),
  slung('flyingSword'),
  wings(),
  slung('flute'),
  slung('lamp'),
  wings('fire'),
  slung('lineUp'),
]

export function backDecoration(code: number): Effect {
  return BACKS[((code % 10) + BACKS.length - 1) % BACKS.length] as Effect
}

/** the same things as still pictures */
export const backPicture = (code: number, size: number): Drawing =>
  (code % 10) % 3 === 0
    ? iconOf('wing', size, code % 10 === 6 ? 'fire' : undefined)
    : icon(HUNG[code % 10] ?? 'gourd', size)
const HUNG: { readonly [digit: number]: IconName | undefined } = {
  2: 'flyingSword',
  4: 'flute',
  5: 'lamp',
  7: 'lineUp',
}
