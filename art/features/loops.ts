// Pictures of the events that come round again and again, and of the wishing tree.
import { composed, type Drawing, icon, landscape, type Pictures, part, skin, stretched } from '../drawing'
import { scene } from '../events'
import type { IconName } from '../kit/icons'
import type { Mood } from '../kit/land/light'
import { stage } from '../kit/stage'
import { defs, linear, radial } from '../kit/svg'
import { title } from '../signs'
import { filled } from '../values'

const ROUND = 'cx="50%" cy="50%" r="50%"'
const BANNERS = ['破关伏魔', '每周盛会', '每月盛会'] as const

/** blessed lands: name, light, and what they are about */
const LANDS: { readonly [event: string]: readonly [name: string, mood: Mood, sign: IconName] | undefined } = {
  4: ['血蛋福地', 'dusk', 'eggFire'],
  5: ['仙灵福地', 'jade', 'lotusJade'],
  8: ['灵玉福地', 'dawn', 'immortalJade'],
  13: ['许愿灵树', 'jade', 'ginkgo'],
  14: ['聚灵福地', 'night', 'spiritStone'],
  16: ['藏宝福地', 'dusk', 'chestGold'],
  18: ['寻仙福地', 'jade', 'lamp'],
}

/** what the land is about stands in its light, over the clouds */
const [WIDTH, HEIGHT] = [720, 1480] as const
/** the one whose name no picture above it bears */
const NAMED = '14'

function land(event: string): Drawing {
  const [name, mood, sign] = LANDS[event] ?? ['福地', 'jade' as const, 'gift' as const]
  const words = title(name, 94)
  return composed(WIDTH, HEIGHT, () => [
    part(landscape(name, WIDTH, HEIGHT, { mood, ground: 'clouds', horizon: 680 / HEIGHT }), { x: 0, y: 0 }),
    defs(radial('light', ['#fff6c8', '#fff6c800'], ROUND)),
    '<circle cx="360" cy="400" r="300" fill="url(#light)" opacity="0.850"/>',
    part({ svg: stage(320, 128), width: 320, height: 128 }, { x: 200, y: 468 }),
    part(icon(sign, 250), { x: 235, y: 275 }),
    event === NAMED ? part(words, { x: (WIDTH - words.width) / 2, y: 124 - words.height / 2 }) : '',
  ])
}

// ---------------------------------------------------------------- the tree

const CROWN: readonly (readonly [x: number, y: number, r: number])[] = [
  ...([
    [170, 260, 110],
    [470, 250, 120],
    [320, 170, 150],
    [110, 340, 80],
    [540, 350, 86],
  ] as const),
  ...([
    [250, 330, 100],
    [400, 340, 104],
    [320, 280, 110],
  ] as const),
]
const TAGS: readonly (readonly [x: number, y: number])[] = [
  ...([
    [130, 350],
    [210, 300],
    [290, 380],
    [370, 250],
    [440, 370],
    [520, 310],
    [330, 170],
    [230, 200],
    [440, 190],
  ] as const),
]

/** a wish on a red ribbon, with a gold coin above it */
const wish = ([x, y]: readonly [number, number], at: number): string =>
  `<g transform="translate(${x} ${y}) rotate(${(at % 3) * 5 - 5})"><path d="M0 -26V0" stroke="#f2c25c" stroke-width="3"/><circle r="9" fill="#ffd76a" stroke="#8a4a10" stroke-width="3"/><path d="M-8 9H8V46L0 38L-8 46Z" fill="#d8352a" stroke="#6a100c" stroke-width="2.500"/></g>`

function wishingTree(): Drawing {
  return composed(640, 640, () => [
    defs(
      radial('glow', ['#fffad0', '#d8f5a800'], ROUND),
      linear('leaves', ['#b8ec9a', '#3f9a68']),
      linear('bark', ['#a8703e', '#5a3418']),
    ),
    '<circle cx="320" cy="300" r="318" fill="url(#glow)" opacity="0.700"/>',
    '<ellipse cx="320" cy="606" rx="210" ry="26" fill="#2a4a38" opacity="0.450"/>',
    '<path d="M262 610C292 560 286 470 268 400L214 340L236 326L292 372L300 290H344L350 380L420 318L440 336L372 410C356 480 356 560 392 610Z" fill="url(#bark)" stroke="#3a1e0c" stroke-width="6" stroke-linejoin="round"/>',
    '<path d="M306 420C314 480 308 540 296 590M340 440C336 500 342 560 356 592" fill="none" stroke="#3a1e0c" stroke-width="4" stroke-linecap="round" opacity="0.500"/>',
    ...CROWN.map(([x, y, r]) => `<circle cx="${x}" cy="${y}" r="${r + 5}" fill="#1f5a44"/>`),
    ...CROWN.map(([x, y, r]) => `<circle cx="${x}" cy="${y}" r="${r}" fill="url(#leaves)"/>`),
    ...CROWN.map(
      ([x, y, r]) =>
        `<path d="M${x - r * 0.6} ${y - r * 0.3}Q${x - r * 0.2} ${y - r * 0.8} ${x + r * 0.3} ${y - r * 0.7}" fill="none" stroke="#e8ffd0" stroke-width="7" stroke-linecap="round" opacity="0.600"/>`,
    ),
    ...TAGS.map(wish),
  ])
}

/** of a notice that slides in: on the way, or reached */
const notice = (isReached: boolean): Drawing =>
  composed(574, 126, () => [
    part(stretched(skin(isReached ? 'button-gold' : 'button-jade'), 574, 126), { x: 0, y: 0 }),
    '<path d="M20 14H554" stroke="#fff6dc" stroke-width="3" opacity="0.500" stroke-linecap="round"/>',
  ])

export const pictures: Pictures = [
  [/^timelimit#img_banner(\d)$/, ([, group]) => scene(BANNERS[Number(group)] ?? '盛会')],
  [/^#bg(\d+)$/, ([, event = '']) => land(event)],
  [/^timelimit#img_(\d+)$/, ([, event = '']) => title(LANDS[event]?.[0] ?? '福地', 74)],
  [/^timelimit#img_jlyl\d+$/, () => skin('glass')],
  [/^timelimit#img_done$/, () => title('十轮圆满', 54)],
  [/^timelimit#img_tree$/, wishingTree],
  [/^timelimit#img_ft$/, () => icon('axe', 200)],
  [/^common1_bg#img_tistips([34])$/, ([, look]) => notice(look === '3')],
]

export const names = [
  ...filled('gui/timelimit/img/bg*', Object.keys(LANDS)),
  ...filled('timelimit#img_*', Object.keys(LANDS)),
  ...filled('timelimit#img_jlyl*', Object.keys(LANDS)),
]
