// Pictures of news from outside the game: each has its own place and figures.
import { composed, type Drawing, type Folders, landscape, type Pictures, part } from '../drawing'
import type { Coat, Species } from '../kit/beast-look'
import { HAIR, ROBES } from '../kit/dress'
import type { FigureSpec } from '../kit/figures'
import type { Land } from '../kit/scenery'
import { defs, linear, stroke, times } from '../kit/svg'
import { letters } from '../letters'
import { figure, GOLDEN } from '../signs'
import { filled } from '../values'

const WIDTH = 620
const [HEIGHT, PAGE] = [260, 420] as const

interface Guest {
  readonly spec: FigureSpec
  /** height as a share of the picture's height */
  readonly tall: number
  /** x of the middle */
  readonly x: number
}
/** place of the figures in an entry, beside its headline */
const COMPANY = 490
type Scene = Required<Pick<Land, 'mood' | 'ground' | 'site'>> & { readonly guests: readonly Guest[] }

type Beast = readonly [species: Species, coat: Coat]
const beast = (...[species, coat]: Beast): FigureSpec => ({
  name: `feed ${species}`,
  beast: { species, coat, fierce: false },
})

const SPRING: Guest['spec'] = {
  name: 'who opens the mountain in spring',
  cultivator: {
    woman: true,
    age: 'young',
    hairStyle: 'flower',
    hair: HAIR.black,
    robe: ROBES.peach,
    pose: 'fan',
    stand: 'ground',
    trait: 'none',
  },
}
const MERCHANT: Guest['spec'] = {
  name: 'who has come to sell',
  cultivator: {
    woman: false,
    age: 'young',
    hairStyle: 'bun',
    hair: HAIR.brown,
    robe: ROBES.amber,
    pose: 'lantern',
    stand: 'ground',
    trait: 'none',
    armour: false,
  },
}
const FRIENDS: readonly Guest['spec'][] = [
  {
    name: 'a friend',
    cultivator: {
      woman: true,
      age: 'young',
      hairStyle: 'loops',
      hair: HAIR.violet,
      robe: ROBES.violet,
      pose: 'greeting',
      stand: 'ground',
      trait: 'none',
    },
  },
  {
    name: 'another friend',
    cultivator: {
      woman: false,
      age: 'young',
      hairStyle: 'ponytail',
      hair: HAIR.ink,
      robe: ROBES.sky,
      pose: 'greeting',
      stand: 'ground',
      trait: 'none',
      armour: false,
    },
  },
]

const SCENES: { readonly [subject: string]: Scene | undefined } = {
  spring: {
    mood: 'dawn',
    ground: 'meadow',
    site: 'orchard',
    guests: [
      { spec: beast('deer', 'white'), tall: 0.62, x: 432 },
      { spec: SPRING, tall: 0.92, x: 536 },
    ],
  },
  market: {
    mood: 'night',
    ground: 'terrace',
    site: 'street',
    guests: [
      { spec: beast('ox', 'brown'), tall: 0.66, x: 432 },
      { spec: MERCHANT, tall: 0.92, x: 546 },
    ],
  },
  club: {
    mood: 'dusk',
    ground: 'water',
    site: 'lotus',
    guests: FRIENDS.map((spec, at) => ({ spec, tall: 0.9, x: 448 + at * 98 })),
  },
  account: {
    mood: 'noon',
    ground: 'clouds',
    site: 'isles',
    guests: [{ spec: beast('crane', 'white'), tall: 0.9, x: COMPANY }],
  },
}

const standing = ({ spec, tall, x }: Guest, height: number): string => {
  const drawn = figure(spec, Math.round(height * tall))
  return part(drawn, { x: x - drawn.width / 2, y: height - drawn.height - 2 })
}

/** beasts that step out of the scroll: first that of the entry in the list, then those of the pages */
const STEPPING = [
  ['nineTails', 'white'],
  ['qilin', 'fire'],
  ['phoenix', 'jade'],
  ['lion', 'gold'],
] as const satisfies readonly Beast[]

/** Draws a scroll with a beast that steps out of it. */
function scroll(height: number, page: number): string[] {
  const [species, coat] = STEPPING[page] ?? STEPPING[0]
  const PAINTED = [
    ['turtle', 'night', 96, 0.34],
    ['dragon', 'sky', 216, 0.38],
    ['crane', 'white', 330, 0.38],
  ] as const
  const rod = (x: number) =>
    `<rect x="${x - 13}" y="6" width="26" height="${height - 12}" rx="9" fill="url(#rod)" stroke="#3a160e" stroke-width="4"/><path d="M${x - 16} 24h32M${x - 16} ${height - 24}h32" stroke="#f2c25c" stroke-width="9"/>`
  return [
    defs(
      linear('paper', ['#fff8e0', '#f6e6bc', '#e2c58c']),
      linear('rod', ['#8e2a20', '#d8523a', '#7a1c18'], 'x1="0" y1="0" x2="1" y2="0"'),
    ),
    '<filter id="sepia"><feColorMatrix values=".3 .5 .1 0 .12 .24 .42 .08 0 .06 .16 .3 .06 0 0 0 0 0 1 0"/></filter>',
    `<rect width="${WIDTH}" height="${height}" fill="#24505e"/>`,
    `<rect x="26" y="16" width="${WIDTH - 52}" height="${height - 32}" fill="url(#paper)"/>`,
    stroke(`M26 30H${WIDTH - 26}M26 ${height - 30}H${WIDTH - 26}`, '#b8863c', 3, 0.8),
    times(5, (at) => stroke(`M${60 + at * 110} ${height - 46}q30-26 62 0`, '#b89a62', 5, 0.5)),
    `<g filter="url(#sepia)" opacity=".6">${(page ? [] : PAINTED).map(([species, coat, x, tall]) => standing({ spec: beast(species, coat), tall, x }, height - 28)).join('')}</g>`,
    rod(24) + rod(WIDTH - 24),
    standing({ spec: beast(species, coat), tall: 0.86, x: page ? 310 : 490 }, height),
  ]
}

const headline = (words: string, height: number): string =>
  letters(words, 214, height * 0.37, { size: 88, fill: 'url(#golden)', outline: '#7a1c10', rim: '#ffe9a8' }, 360)

const HEADLINES: { readonly [subject: string]: string | undefined } = {
  spring: '春山新启',
  beasts: '异兽图谱',
  market: '云市将开',
  club: '游戏圈',
}

/** "spring": the entry in the list; "spring_2": its second page */
export function feedPicture(name: string): Drawing {
  const [subject = '', page] = name.split('_')
  const scene = SCENES[subject]
  const words = page === undefined ? HEADLINES[subject] : undefined
  const height = subject === 'account' ? 500 : page === undefined ? HEIGHT : PAGE
  const at = Number(page ?? 0)
  // the figures stand at another place on each page
  const middle = height === HEIGHT ? COMPANY : 440 - at * 80
  const guests = (scene?.guests ?? []).map((one) => ({
    ...one,
    x: middle + ((one.x - COMPANY) * height) / HEIGHT,
  }))
  const land = scene && landscape(`feed ${name}`, WIDTH, height, { ...scene, horizon: 0.74 })
  return composed(WIDTH, height, () => [
    GOLDEN,
    `<clipPath id="cut"><rect width="${WIDTH}" height="${height}" rx="18"/></clipPath><g clip-path="url(#cut)">`,
    ...(land ? [part(land, { x: 0, y: 0 }), ...guests.map((guest) => standing(guest, height))] : scroll(height, at)),
    '</g>',
    words ? headline(words, height) : '',
  ])
}

export const folders: Folders = { feed: feedPicture }

export const names = [
  ...filled('picture@feed/**', ['spring', 'beasts', 'market'], ['', '_1', '_2', '_3']),
  ...filled('picture@feed/*', ['club', 'account']),
]
export const pictures: Pictures = []
