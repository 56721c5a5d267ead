// Vessels that draws open: chests, a tripod, a lotus. They tremble while they wait; then they shake, and light comes out.
import { BRONZE, chestBox, chestLid, DOME, TRIPOD, WOOD } from './caskets'
import { type Effect, fade, GLOW, type Piece, RAYS, SPARK } from './kind'

interface Vessel {
  readonly idle: Effect
  readonly open: Effect
}

// ---------------------------------------------------------------- the chest

const INSIDE: Piece = {
  name: 'inside',
  size: [300, 80],
  draw: ([light, middle]) =>
    `<path d="M-138 34Q-130 -20 -70 -14Q-40 -38 0 -22Q50 -40 80 -12Q134 -18 138 34Z" fill="${middle}" stroke="#a8641c" stroke-width="6"/><path d="M-90 4Q-60 -10 -30 2M20 -4Q50 -16 84 4" fill="none" stroke="${light}" stroke-width="7" stroke-linecap="round"/>`,
}
const closed: Effect['bones'] = {
  rays: { piece: 'rays', at: [0, -60], size: '0 0 0' },
  light: { piece: 'glow', at: [0, -60], size: '0 1.8 1.2, 1200 2.1 1.5, 2400 1.8 1.2', colour: '0 ffffffaa' },
  inside: { piece: 'inside', at: [0, -84], size: '0 0 0' },
  lid: { piece: 'lid', at: [0, -122], move: '0 0 0, 1200 0 3, 2400 0 0' },
  box: { piece: 'box', at: [0, 10] },
  sparkA: { piece: 'spark', at: [-110, -150], size: '0 0 0, 400 0.8 0.8, 900 0 0, 2400 0 0', turn: '0 0, 2400 200' },
  sparkB: {
    piece: 'spark',
    at: [120, -60],
    size: '0 0 0, 1300 0 0, 1700 0.9 0.9, 2200 0 0, 2400 0 0',
    turn: '0 0, 2400 -200',
  },
}

/** it shakes, the lid springs open, and light pours out */
const opened: Pick<Effect, 'length' | 'bones' | 'events'> = {
  length: 1300,
  bones: {
    ...closed,
    rays: {
      piece: 'rays',
      at: [0, -90],
      size: '0 0 0 hold, 460 0.1 0.1 out, 760 0.72 0.72, 1300 0.8 0.8',
      turn: '0 0 line, 1300 40 line',
      colour: fade(1000, 1300),
    },
    light: {
      piece: 'glow',
      at: [0, -90],
      size: '0 1.4 1 hold, 440 1.2 0.6 out, 640 3 2.6, 1300 2.2 1.8',
      colour: fade(1000, 1300),
    },
    inside: { piece: 'inside', at: [0, -84], size: '0 0 0 hold, 450 1 1, 1180 1 1 hold, 1200 0 0' },
    lid: {
      piece: 'lid',
      at: [0, -122],
      turn: '0 0, 90 -4, 180 4, 270 -5, 360 5, 440 0 out, 600 24, 720 18, 1080 18 in, 1240 0',
      move: '0 0 0, 440 0 -6 out, 600 -46 112, 720 -40 96, 1080 -40 96 in, 1240 0 0',
    },
    box: {
      piece: 'box',
      at: [0, 10],
      turn: '0 0, 90 3, 180 -3, 270 4, 360 -4, 440 0',
      size: '0 1 1, 440 1.06 0.9 out, 600 0.97 1.06, 760 1 1',
    },
    sparkA: {
      piece: 'spark',
      at: [-40, -90],
      move: '0 0 0 hold, 460 0 0 out, 1100 -130 120',
      size: '0 0 0 hold, 460 0.6 0.6, 700 1.5 1.5, 1100 0 0',
      turn: '0 0, 1100 220',
    },
    sparkB: {
      piece: 'spark',
      at: [40, -90],
      move: '0 0 0 hold, 460 0 0 out, 1160 140 90',
      size: '0 0 0 hold, 460 0.6 0.6, 760 1.3 1.3, 1160 0 0',
      turn: '0 0, 1160 -220',
    },
  },
  events: '560 attack',
}

/** Makes the effects of a vessel with a lid. */
function lidded(box: Piece, lid: Piece, unit = 1): Vessel {
  const pieces = [RAYS, GLOW, INSIDE, box, lid, SPARK]
  return {
    idle: { unit, loop: true, length: 2400, pieces, bones: closed },
    open: { unit, pieces, ...opened },
  }
}

type Change = (bone: Effect['bones'][string]) => Effect['bones'][string]
const eachBone = (effect: Effect, change: Change): Effect => ({
  ...effect,
  bones: Object.fromEntries(Object.entries(effect.bones).map(([name, bone]) => [name, change(bone)])),
})

/** milliseconds until all light is visible and nothing has begun to close */
const WIDE_OPEN = 1080
const untilThen = (keys: string): string =>
  keys
    .split(', ')
    .filter((key) => Number.parseFloat(key) <= WIDE_OPEN)
    .join(', ')

/**
 * Puts a vessel on the steps of the altar, `lower` than it was drawn. It stays open, because its prizes appear in front of it.
 */
function onAltar({ idle, open }: Vessel, lower = 0): Vessel {
  const stand: Change = ({ at: [x, y] = [0, 0], ...bone }) => ({ ...bone, at: [x, y + lower] })
  const staysOpen: Change = ({ piece, at, turn, move, size }) => ({
    piece,
    at,
    ...(turn && { turn: untilThen(turn) }),
    ...(move && { move: untilThen(move) }),
    ...(size && { size: untilThen(size) }),
  })
  return { idle: eachBone(idle, stand), open: eachBone(open, (bone) => stand(staysOpen(bone))) }
}

export const chest = lidded(chestBox(WOOD), chestLid(WOOD))
export const weekChest = lidded(chestBox(BRONZE), chestLid(BRONZE))
/** smaller on the altar, to leave room for the things around it */
const SMALLER = 0.82
export const bronzeChest = onAltar(lidded(chestBox(BRONZE), chestLid(BRONZE), SMALLER), 76)

// ---------------------------------------------------------------- the tripod

export const tripod = onAltar(lidded(TRIPOD, DOME, SMALLER), 30)

// ---------------------------------------------------------------- the lotus

/** a petal that turns about its foot */
const petal = (name: string, fill: string, tip: string): Piece => ({
  name,
  size: [150, 420],
  draw: () =>
    `<path d="M0 0C-70 -50 -66 -130 0 -200C66 -130 70 -50 0 0Z" fill="${fill}" stroke="#1f6a5c" stroke-width="5" stroke-linejoin="round"/><path d="M0 -196C-26 -164 -36 -138 -38 -116Q0 -146 38 -116C36 -138 26 -164 0 -196Z" fill="${tip}"/><path d="M0 -24V-120" stroke="#fff" stroke-width="5" stroke-linecap="round" opacity=".5"/>`,
})
const LEAVES: Piece = {
  name: 'leaves',
  size: [380, 110],
  draw: () =>
    '<ellipse cx="0" cy="8" rx="176" ry="40" fill="#2f8a6a" stroke="#134a3c" stroke-width="6"/><path d="M0 8L-150 -8M0 8L-120 32M0 8L0 44M0 8L120 32M0 8L150 -8" stroke="#7fd8a4" stroke-width="4" opacity=".7"/>',
}
const HEART: Piece = {
  name: 'heart',
  size: [130, 100],
  draw: ([light]) =>
    `<path d="M-52 -14L-34 40H34L52 -14Z" fill="#f2c25c" stroke="#8a5a14" stroke-width="5"/><ellipse cy="-14" rx="52" ry="20" fill="${light}" stroke="#8a5a14" stroke-width="5"/><path d="M-26 -16h1M-8 -8h1M10 -18h1M28 -12h1" stroke="#8a5a14" stroke-width="9" stroke-linecap="round"/>`,
}
const FOOT = [0, 84] as const
/** angles of the petals in the open flower, from the back to the front */
const LEANS = [0, -30, 30, -58, 58, -84, 84] as const

const petals = (turn: (lean: number) => string): Effect['bones'] =>
  Object.fromEntries(
    LEANS.map((lean, at) => [
      `petal${at}`,
      { piece: at < 3 ? 'petalBack' : 'petal', at: FOOT, turn: turn(lean), size: '0 0.94 0.94' },
    ]),
  )
const bud = 0.3
const lotusPieces = [
  RAYS,
  GLOW,
  LEAVES,
  petal('petalBack', '#a8ecd4', '#f6d0e4'),
  HEART,
  petal('petal', '#dcfff0', '#ffb8d8'),
  SPARK,
]

const flower: Vessel = {
  idle: {
    unit: 1,
    loop: true,
    length: 2800,
    pieces: lotusPieces,
    bones: {
      rays: { piece: 'rays', size: '0 0 0' },
      light: { piece: 'glow', at: [0, -20], size: '0 2 2, 1400 2.5 2.5, 2800 2 2', colour: '0 ffffffaa' },
      leaves: { piece: 'leaves', at: [0, 84] },
      heart: { piece: 'heart', at: [0, 20], size: '0 0 0' },
      ...petals((lean) => `0 ${lean * bud}, 1400 ${lean * (bud + 0.06)}, 2800 ${lean * bud}`),
      spark: { piece: 'spark', at: [70, -120], size: '0 0 0, 700 1 1, 1300 0 0, 2800 0 0', turn: '0 0, 2800 200' },
    },
  },
  open: {
    unit: 1,
    length: 1300,
    pieces: lotusPieces,
    bones: {
      rays: {
        piece: 'rays',
        at: [0, -20],
        size: '0 0 0 hold, 460 0.1 0.1 out, 800 0.8 0.8, 1300 0.9 0.9',
        turn: '0 0 line, 1300 40 line',
        colour: fade(1000, 1300),
      },
      light: {
        piece: 'glow',
        at: [0, -20],
        size: '0 1.6 1.6 hold, 440 1 1 out, 700 3.4 3.4, 1300 2.6 2.6',
        colour: fade(1000, 1300),
      },
      leaves: { piece: 'leaves', at: [0, 84], size: '0 1 1, 440 1.08 0.94 out, 620 1 1' },
      heart: { piece: 'heart', at: [0, 20], size: '0 0 0 hold, 480 0.3 0.3 out, 720 1 1' },
      ...petals((lean) => {
        const shaking = [90, 180, 270, 360].map((at, i) => `${at} ${lean * bud + (i % 2 ? -4 : 4)}`)
        return [`0 ${lean * bud}`, ...shaking, `450 ${lean * bud * 0.5} out`, `820 ${lean}`, `1300 ${lean}`].join(', ')
      }),
      spark: {
        piece: 'spark',
        at: [0, -60],
        move: '0 0 0 hold, 460 0 0 out, 1200 90 150',
        size: '0 0 0 hold, 460 0.6 0.6, 760 2 2, 1200 0 0',
        turn: '0 0, 1200 220',
      },
    },
    events: '560 attack',
  },
}
export const lotus = onAltar(flower, 46)
