// Red packets that fall and open, and the coins or lanterns behind them.
import { LANTERN } from '../../kit/lantern'
import { packetBody, packetFlap } from '../../kit/redPacket'
import { type Effect, type Flying, fade, GLOW, type Piece, SPARK } from './kind'
import { thing } from './worn'

const SIZE = [256, 336] as const
const BODY: Piece = { name: 'body', size: SIZE, draw: () => packetBody() }
const FLAP: Piece = { name: 'flap', size: SIZE, draw: () => packetFlap() }
const COIN: Piece = { ...thing('coin', 76), name: 'coin' }

const SWING = '0 -9, 900 9, 1800 -9'
/** ways of the coins when a packet opens */
const FLIGHTS = [
  [-210, -150],
  [-90, -270],
  [80, -290],
  [220, -170],
  [-170, 60],
  [180, 70],
] as const

/** swings while it falls; "effect2": opens, and coins fly out */
export const fallingPacket: Effect = {
  loop: true,
  length: 1800,
  pieces: [GLOW, BODY, FLAP, COIN, SPARK],
  bones: {
    light: { piece: 'glow', size: '0 1.9 1.9, 900 2.2 2.2, 1800 1.9 1.9', colour: '0 ffffff99' },
    body: { piece: 'body', turn: SWING },
    ...Object.fromEntries(FLIGHTS.map((_, i) => [`coin${i}`, { piece: 'coin', size: '0 0 0' }])),
    flap: { piece: 'flap', turn: SWING },
    spark: { piece: 'spark', at: [84, -120], size: '0 0 0, 500 1.5 1.5, 1000 0 0, 1800 0 0', turn: '0 0, 1800 180' },
  },
  more: {
    effect2: {
      length: 900,
      bones: {
        light: { size: '0 1.9 1.9 out, 260 4.6 4.6, 900 3.4 3.4', colour: fade(420, 900) },
        body: { size: '0 1 1 out, 140 1.16 1.1 in, 300 1.04 1.04, 900 0.9 0.9', colour: fade(480, 900) },
        flap: { move: '0 0 0 out, 320 0 -120', size: '0 1 1, 160 1.1 0.6 in, 320 1.06 0', colour: fade(240, 320) },
        ...Object.fromEntries(
          FLIGHTS.map(([x, y], i) => [
            `coin${i}`,
            {
              move: `0 0 -40 hold, 120 0 -40 out, 560 ${x} ${y} in, 900 ${x * 1.2} ${y + 170}`,
              size: '0 0 0 hold, 120 0.5 0.5 out, 400 1.2 1.2, 900 0.9 0.9',
              turn: `0 0, 900 ${i % 2 ? 220 : -220}`,
              colour: fade(640, 900),
            },
          ]),
        ),
        spark: { size: '0 0 0 hold, 160 0 0 out, 360 3.6 3.6, 700 0 0', turn: '0 0, 900 160' },
      },
    },
  },
}

// ---------------------------------------------------------------- background

const LENGTH = 12_000
/** from the middle to beyond the edge of a tall phone */
const EDGE = 2100

/** Moves over the whole screen in one loop, from any starting place. */
function passing(at: number, x: number, way: 1 | -1): string {
  const from = way * (2 * at - 1) * EDGE
  const turn = Math.round((1 - at) * LENGTH)
  const end = way * EDGE
  return `0 ${x} ${Math.round(from)} line, ${turn} ${x} ${end} hold, ${turn + 1} ${x} ${-end} line, ${LENGTH} ${x} ${Math.round(from)}`
}

const COLUMNS = [-760, -430, -120, 210, 520, 800] as const
const FIRST = [0.08, 0.62, 0.34, 0.88, 0.2, 0.55] as const

function drifting(piece: string, way: 1 | -1, more: (at: number) => Partial<Flying>): Effect['bones'] {
  return Object.fromEntries(
    COLUMNS.flatMap((x, i) =>
      [0, 0.5].map((later, row) => [
        `${piece}${i}${row}`,
        { piece, move: passing(((FIRST[i] ?? 0) + later) % 0.98, x + row * 90, way), ...more(i + row) },
      ]),
    ),
  )
}

/** coins that fall far behind the packets */
export const coinRain: Effect = {
  loop: true,
  length: LENGTH,
  pieces: [COIN],
  bones: drifting('coin', 1, (at) => ({
    size: `0 ${0.8 + (at % 3) * 0.3} ${0.8 + (at % 3) * 0.3}`,
    turn: `0 0 line, ${LENGTH} ${at % 2 ? 720 : -720}`,
    colour: '0 ffffff88',
  })),
}

/** lanterns that rise into the night */
export const risingLanterns: Effect = {
  loop: true,
  length: LENGTH,
  pieces: [{ name: 'lantern', size: [264, 290], draw: () => LANTERN }],
  bones: drifting('lantern', -1, (at) => ({
    size: `0 ${0.5 + (at % 3) * 0.25} ${0.5 + (at % 3) * 0.25}`,
    turn: '0 -5, 3000 5, 6000 -5, 9000 5, 12000 -5',
    colour: '0 ffffff77',
  })),
}
