// Vessels that draws open: chests, a tripod, a lotus. They can hardly wait; then they shake, and light pours out.
import { stroke, times } from '../../kit/svg'
import { RAYS } from './draws'
import { type Effect, fade, GLOW, type Piece, SPARK } from './kind'

const GOLD = '#f2c25c'

interface Vessel {
  readonly idle: Effect
  readonly open: Effect
}

// ---------------------------------------------------------------- the chest

/** what it is made of: lit, in the shade, its outline, and the light on its lid */
type Stuff = readonly [lit: string, shade: string, edge: string, shine: string]
const WOOD: Stuff = ['#a8452c', '#7a2c20', '#4a1710', '#e89a78']
const BRONZE: Stuff = ['#4f8a72', '#2f5f52', '#123029', '#a8dcbc']

const chestBox = ([lit, shade, edge]: Stuff): Piece => ({
  name: 'box',
  size: [320, 190],
  draw: () =>
    [
      `<path d="M-146 -76H146L134 82H-134Z" fill="${lit}" stroke="${edge}" stroke-width="7" stroke-linejoin="round"/>`,
      `<path d="M-138 30H138L134 82H-134Z" fill="${shade}"/>`,
      `<path d="M-112 -76L-104 82M112 -76L104 82" stroke="${GOLD}" stroke-width="20"/>`,
      `<path d="M-146 -76H146" stroke="${GOLD}" stroke-width="14" stroke-linecap="round"/>`,
      `<path d="M-140 76H140" stroke="${GOLD}" stroke-width="12" stroke-linecap="round"/>`,
      `<rect x="-32" y="-84" width="64" height="70" rx="12" fill="${GOLD}" stroke="${edge}" stroke-width="6"/>`,
      `<circle cy="-56" r="9" fill="${edge}"/><path d="M0 -54V-34" stroke="${edge}" stroke-width="8" stroke-linecap="round"/>`,
    ].join(''),
})
const chestLid = ([lit, , edge, shine]: Stuff): Piece => ({
  name: 'lid',
  size: [330, 140],
  draw: () =>
    [
      `<path d="M-150 56V10Q-140 -58 0 -58Q140 -58 150 10V56Z" fill="${lit}" stroke="${edge}" stroke-width="7" stroke-linejoin="round"/>`,
      `<path d="M-112 56V0Q-108 -34 -92 -44M112 56V0Q108 -34 92 -44" fill="none" stroke="${GOLD}" stroke-width="20"/>`,
      stroke('M-134 2Q-116 -40 -30 -44', shine, 7, 0.8),
      `<path d="M-150 52H150" stroke="${GOLD}" stroke-width="14" stroke-linecap="round"/>`,
    ].join(''),
})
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

/** Whatever has a lid. */
function lidded(box: Piece, lid: Piece): Vessel {
  const pieces = [RAYS, GLOW, INSIDE, box, lid, SPARK]
  return {
    idle: { unit: 1, loop: true, length: 2400, pieces, bones: closed },
    open: { unit: 1, pieces, ...opened },
  }
}

type Change = (bone: Effect['bones'][string]) => Effect['bones'][string]
const eachBone = (effect: Effect, change: Change): Effect => ({
  ...effect,
  bones: Object.fromEntries(Object.entries(effect.bones).map(([name, bone]) => [name, change(bone)])),
})

/** Stands on the steps with its foot, `lower` than it was drawn; once it has given all, it goes with its light. */
function onAltar({ idle, open }: Vessel, lower = 0): Vessel {
  const stand: Change = ({ at: [x, y] = [0, 0], ...bone }) => ({ ...bone, at: [x, y + lower] })
  const given = fade(1020, 1200)
  return { idle: eachBone(idle, stand), open: eachBone(open, (bone) => ({ colour: given, ...stand(bone) })) }
}

export const chest = lidded(chestBox(WOOD), chestLid(WOOD))
export const bronzeChest = onAltar(lidded(chestBox(BRONZE), chestLid(BRONZE)), 46)

// ---------------------------------------------------------------- the tripod

const [BODY, DARK, LINE] = ['#d79a3a', '#9a5f1e', '#4f2a0c'] as const
/** a band of thunder signs */
const signs = times(
  9,
  (i) =>
    `<path transform="translate(${-104 + i * 26} -30)" d="M-9 8V-8H9V4H-2V-2" fill="none" stroke="${LINE}" stroke-width="4"/>`,
)
const TRIPOD: Piece = {
  name: 'box',
  size: [340, 260],
  draw: ([light]) =>
    [
      `<path d="M-96 62L-112 124H-80L-58 76ZM96 62L112 124H80L58 76ZM-16 82L-14 128H14L16 82Z" fill="${DARK}" stroke="${LINE}" stroke-width="6" stroke-linejoin="round"/>`,
      `<path d="M-136 -76Q-166 -76 -164 -40Q-162 -16 -134 -18M136 -76Q166 -76 164 -40Q162 -16 134 -18" fill="none" stroke="${LINE}" stroke-width="22" stroke-linecap="round"/>`,
      `<path d="M-136 -76Q-166 -76 -164 -40Q-162 -16 -134 -18M136 -76Q166 -76 164 -40Q162 -16 134 -18" fill="none" stroke="${BODY}" stroke-width="11" stroke-linecap="round"/>`,
      `<path d="M-146 -76H146Q150 20 96 66Q50 96 0 96Q-50 96 -96 66Q-150 20 -146 -76Z" fill="${BODY}" stroke="${LINE}" stroke-width="7" stroke-linejoin="round"/>`,
      `<path d="M-128 24Q-108 62 -62 80Q0 100 62 80Q108 62 128 24Q60 52 0 52Q-60 52 -128 24Z" fill="${DARK}" opacity=".75"/>`,
      `<path d="M-138 -50H138V-10H-134Z" fill="#f4d68a" opacity=".6"/>`,
      signs,
      `<path d="M-146 -76H146" stroke="${light}" stroke-width="13" stroke-linecap="round"/>`,
      `<circle cy="30" r="20" fill="#1f7f78" stroke="${LINE}" stroke-width="6"/><circle cx="-6" cy="24" r="6" fill="#c8fff0"/>`,
      stroke('M-122 4Q-112 40 -84 58', '#ffe9a8', 8, 0.8),
    ].join(''),
}
const DOME: Piece = {
  name: 'lid',
  size: [330, 170],
  draw: ([light]) =>
    [
      `<path d="M-16 -46Q-34 -80 0 -82Q34 -80 16 -46Z" fill="#1f9a8c" stroke="${LINE}" stroke-width="6"/>`,
      `<path d="M-142 56Q-136 -46 0 -50Q136 -46 142 56Z" fill="${BODY}" stroke="${LINE}" stroke-width="7" stroke-linejoin="round"/>`,
      `<path d="M-92 34Q-60 -16 0 -18Q60 -16 92 34" fill="none" stroke="${DARK}" stroke-width="8" stroke-linecap="round"/>`,
      stroke('M-118 26Q-100 -22 -40 -34', '#ffe9a8', 8, 0.8),
      `<path d="M-146 52H146" stroke="${light}" stroke-width="13" stroke-linecap="round"/>`,
    ].join(''),
}
export const tripod = onAltar(lidded(TRIPOD, DOME))

// ---------------------------------------------------------------- the lotus

/** it turns about its foot */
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
/** from the back to the front: how far each petal leans once the flower is open */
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
