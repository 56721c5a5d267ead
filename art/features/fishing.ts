// The fishing contest: waters, boats, and the signs of its windows.
import { composed, type Drawing, icon, landscape, type Pictures, part, skin, stretched } from '../drawing'
import { fishDrawing } from '../fish'
import type { IconName } from '../kit/icons'
import { defs, linear, radial, randomFrom, times } from '../kit/svg'
import { button, iconOn, stamp, title } from '../signs'

const [WIDTH, DEPTH, SHORE] = [720, 1400, 300] as const

interface Water {
  readonly mood: 'dawn' | 'night'
  readonly colours: readonly string[]
  readonly ripple: string
}
const ORDINARY: Water = { mood: 'dawn', colours: ['#c9ece4', '#6fc2bd', '#2f8a94', '#1c5a70'], ripple: '#ffffff' }
const SUPREME: Water = { mood: 'night', colours: ['#6a7fd0', '#3f4aa0', '#241f62', '#120f38'], ripple: '#bfe0ff' }

export const lotus = (x: number, y: number, size: number): string =>
  `<g transform="translate(${x} ${y}) scale(${size})"><ellipse rx="46" ry="20" fill="#2f7a52" stroke="#16452f" stroke-width="3"/><path d="M0 0L40 -8M0 0L-34 -12M0 0L12 18" stroke="#7fc28a" stroke-width="3"/><path d="M-4 -8Q-22 -26 -10 -40Q-2 -30 0 -44Q8 -30 16 -38Q24 -22 6 -8Z" fill="#ffb8cf" stroke="#c2567e" stroke-width="3"/></g>`
const reed = (x: number, y: number, lean: number): string =>
  `<path d="M${x} ${y}q${lean} -60 ${lean * 1.6} -120" fill="none" stroke="#2f6a4a" stroke-width="6"/><ellipse cx="${x + lean * 1.6}" cy="${y - 128}" rx="7" ry="24" fill="#8a5a2c" stroke="#4a2c12" stroke-width="3"/>`
const glow = (x: number, y: number, size: number): string =>
  `<circle cx="${x}" cy="${y}" r="${size * 3}" fill="#9fd8ff" opacity=".16"/><circle cx="${x}" cy="${y}" r="${size}" fill="#e6f8ff" opacity=".8"/>`

/** Draws a shore at the top, and water down to the end of a tall phone. */
function waters(isSupreme: boolean): Drawing {
  const { mood, colours, ripple } = isSupreme ? SUPREME : ORDINARY
  const land = landscape(`fishing ${mood}`, WIDTH, SHORE + 60, { mood, ground: 'clouds', horizon: 0.8 })
  const random = randomFrom(`waters ${mood}`)
  const ripples = times(46, () => {
    const [x, y, long] = [random() * WIDTH - 40, SHORE + 20 + random() * (DEPTH - SHORE), 40 + random() * 90]
    return `<path d="M${x} ${y}q${long / 4} -9 ${long / 2} 0t${long / 2} 0" fill="none" stroke="${ripple}" stroke-width="4" stroke-linecap="round" opacity="${(0.14 + random() * 0.2).toFixed(2)}"/>`
  })
  const plants = isSupreme
    ? times(26, () => glow(random() * WIDTH, SHORE + 60 + random() * (DEPTH - SHORE - 80), 2 + random() * 4))
    : [
        lotus(40, 520, 0.9),
        lotus(690, 760, 1),
        lotus(360, 640, 0.6),
        lotus(30, 1020, 1.1),
        lotus(370, 900, 0.7),
        reed(14, 420, 8),
        reed(40, 440, 16),
        reed(704, 430, -10),
        reed(680, 450, -18),
        reed(700, 1250, -12),
      ].join('')
  return composed(WIDTH, DEPTH, () => [
    defs(linear('water', colours)),
    part(land, { x: 0, y: 0 }),
    `<path d="M0 ${SHORE}Q180 ${SHORE - 26} 360 ${SHORE}T720 ${SHORE}V${DEPTH}H0Z" fill="url(#water)"/>`,
    ripples,
    plants,
  ])
}

function boat(isSupreme: boolean): Drawing {
  const [light, dark, rim] = isSupreme ? ['#c94a3c', '#6a1420', '#ffd86a'] : ['#c08a52', '#6a3c1c', '#ecc78c']
  return composed(270, 104, () => [
    defs(linear('hull', [light, dark])),
    '<ellipse cx="135" cy="88" rx="122" ry="14" fill="#08283a" opacity=".3"/>',
    `<path d="M8 22Q30 46 70 44H206Q240 44 264 14Q258 64 214 84H64Q22 78 8 22Z" fill="url(#hull)" stroke="#2f160a" stroke-width="5" stroke-linejoin="round"/>`,
    `<path d="M12 30Q34 54 72 52H206Q236 52 258 28" fill="none" stroke="${rim}" stroke-width="7" stroke-linecap="round"/>`,
    `<path d="M36 66H236M88 54V82M140 54V84M190 54V82" stroke="#2f160a" stroke-opacity=".35" stroke-width="3"/>`,
    isSupreme ? part(icon('dragonHead', 46), { x: 222, y: -6 }) : part(icon('paperLantern', 34), { x: 234, y: 0 }),
  ])
}

// ---------------------------------------------------------------- signs

const TAGS = ['#c9302a', '#7a4ab8', '#2f6fb0', '#4a5a66'] as const

function rankTag(place: number): Drawing {
  const colour = TAGS[place - 1] ?? TAGS[3]
  return composed(104, 30, () => [
    `<path d="M2 2H94L102 15L94 28H2Z" fill="${colour}" stroke="#ffe6a8" stroke-width="2.500"/>`,
  ])
}

const arrow = (isOut: boolean): Drawing =>
  composed(46, 92, () => [
    part(stretched(skin('glass'), 46, 92), { x: 0, y: 0 }),
    `<path d="${isOut ? 'M16 30L30 46L16 62' : 'M30 30L16 46L30 62'}" fill="none" stroke="#ffe08a" stroke-width="7" stroke-linecap="round" stroke-linejoin="round"/>`,
  ])

/** Draws the head of an area in the list of grounds. */
function areaBand(isSupreme: boolean): Drawing {
  const [width, height] = [640, 188]
  const { mood, colours, ripple } = isSupreme ? SUPREME : ORDINARY
  const land = landscape(`area ${mood}`, width, height, { mood, ground: 'clouds', horizon: 0.6 })
  const prize = fishDrawing(isSupreme ? 16 : 4)
  const random = randomFrom(`area ${mood}`)
  const ripples = times(16, () => {
    const [x, y, long] = [random() * width - 30, 66 + random() * 116, 40 + random() * 70]
    return `<path d="M${x} ${y}q${long / 4} -7 ${long / 2} 0t${long / 2} 0" fill="none" stroke="${ripple}" stroke-width="3" stroke-linecap="round" opacity=".4"/>`
  })
  return composed(width, height, () => [
    defs(linear('lake', colours)),
    '<clipPath id="band"><rect width="640" height="188" rx="20"/></clipPath><g clip-path="url(#band)">',
    part(land, { x: 0, y: 0 }),
    `<path d="M0 50Q180 40 346 50T692 50V188H0Z" fill="url(#lake)"/>`,
    `<rect width="${width}" height="${height}" fill="${isSupreme ? '#1c1450' : '#0f4a56'}" opacity=".3"/>`,
    part(prize, { x: 476, y: 44, width: 144, height: 144, opacity: 0.8 }),
    ripples,
    '</g>',
    `<rect x="3" y="3" width="634" height="182" rx="18" fill="none" stroke="${isSupreme ? '#ffd86a' : '#a8e0d4'}" stroke-width="5"/>`,
  ])
}

const board = (isSupreme: boolean): Drawing => stretched(skin(isSupreme ? 'rowFirst' : 'row'), 306, 90)

const BUTTONS = {
  change: 'map',
  bait: 'knot',
  creel: 'bag',
  help: 'scroll',
} as const satisfies { readonly [name: string]: IconName }

/** Draws the ground of a shared catch in the chat. */
function catchCard(quality: number): Drawing {
  const colours = ['#8a8a80', '#3f9a5c', '#3a7fc4', '#8a52c0', '#d8842a', '#c9372e', '#d8a52a']
  const colour = colours[Math.min(colours.length, quality) - 1] ?? '#8a8a80'
  return composed(430, 150, () => [
    defs(
      linear('card', [colour, '#173038'], 'x1="0" y1="0" x2="1" y2="0"'),
      radial('shine', ['#ffffff66', '#ffffff00']),
    ),
    `<rect x="3" y="3" width="424" height="144" rx="16" fill="url(#card)" stroke="#ffe6b0" stroke-width="4"/>`,
    '<circle cx="76" cy="75" r="66" fill="url(#shine)"/>',
  ])
}

const thumb = (isGiven: boolean): Drawing => iconOn(isGiven ? 'goldMedal' : 'medal', 'lotus', 60)

/** Draws the pictures of the pass in the window that sells it. */
function passPicture(what: string): Drawing {
  if (what === 'title') {
    return title('垂钓令', 60)
  }
  if (what === 'icon') {
    return composed(200, 200, () => [part(fishDrawing(15), { x: 0, y: 0, width: 200, height: 200 })])
  }
  return landscape('fishing pass', 616, 300, { mood: 'dawn', ground: 'clouds', horizon: 0.6 })
}

/** `name`: the part after "fish_53_1/" */
export function waterPicture(name: string): Drawing {
  const [, what = '', number = '1'] = /^([a-z_]+)_(\d+)$/.exec(name) ?? []
  const isSupreme = number === '2'
  return what === 'fish' ? fishDrawing(Number(number)) : what === 'bg' ? waters(isSupreme) : boat(isSupreme)
}

export const passSign = (path: string): Drawing | undefined => {
  const [, what] = /^tag\/(bg|icon|title)_order_53054/.exec(path) ?? []
  return what === undefined ? undefined : passPicture(what)
}

/** the button that hides and shows the other buttons */
const more = (): Drawing =>
  composed(80, 80, () => [
    part(skin('medal'), { x: 0, y: 0, width: 80, height: 80 }),
    ...[24, 40, 56].map(
      (x) => `<circle cx="${x}" cy="40" r="5.500" fill="#ffe39a" stroke="#5a3a10" stroke-width="2.500"/>`,
    ),
  ])

export const pictures: Pictures = [
  [/^common1_zh#img_yijihuo/, () => stamp('已激活', '#2a7d3f')],
  [/^yunying53_1#btn_dy/, () => button('垂钓', 'jade', 132, 60)],
  [/^yunying53_1#btn_pq/, () => button('派遣', 'gold', 132, 60)],
  [/^yunying53_1#btn_qw/, () => button('抢位', 'red', 132, 60)],
  [/^yunying53_1#btn_jiantou0([12])$/, ([, way]) => arrow(way === '2')],
  [/^yunying53_1#btn_xunbaoyq0([12])/, ([, on]) => stretched(skin(on === '1' ? 'tabOn' : 'tabOff'), 180, 72)],
  [
    /^yunying53_1#btn_(change|bait|creel|help)/,
    ([, name = '']) => iconOn('medal', BUTTONS[name as keyof typeof BUTTONS], 80),
  ],
  [/^yunying53_1#btn_fold/, () => more()],
  [/^yunying53_1#tag_quanfu0([1234])$/, ([, place]) => rankTag(Number(place))],
  [/^yunying53_1#img_ban0([12])/, ([, kind]) => board(kind === '2')],
  [
    /^yunying53_1#rank_land/,
    () => landscape('fishing ranks', 720, 330, { mood: 'dusk', ground: 'clouds', horizon: 0.7 }),
  ],
  [/^yunying53_1#img_1(zhizun|putong)$/, ([, kind]) => areaBand(kind === 'zhizun')],
  [
    /^yunying53_1#img_(zhizun|putong)di$/,
    ([, kind]) => stretched(skin(kind === 'zhizun' ? 'rowFirst' : 'panel'), 600, 272),
  ],
  [/^yunying27_1#btn_dianz([12])/, ([, state]) => thumb(state === '1')],
  [/^chat17#gb_fx(\d)/, ([, quality]) => catchCard(Number(quality))],
]
