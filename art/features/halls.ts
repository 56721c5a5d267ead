// The halls of the demon monkey, and of fairies and demons: pillars in the mist, and the presented partner.
import { composed, type Drawing, type Folders, landscape, type Pictures, part, skin } from '../drawing'
import { eventTab } from '../events'
import type { FigureSpec } from '../kit/figures'
import type { Mood } from '../kit/land/light'
import { defs, linear, radial, times } from '../kit/svg'
import { letters } from '../letters'
import { nameOfThing } from '../named'
import { figureFor } from '../people'
import { figure, flag, GOLDEN, portrait } from '../signs'
import { filled, ids } from '../values'

const [WIDTH, HEIGHT] = [720, 1400] as const
/** height of the upper part on pages with a sheet of paper below */
const HEAD = 440
const TITLE = { fill: 'url(#golden)', outline: '#7a1c10', rim: '#ffe9a8' } as const
const [MONKEY, SHRINE] = ['灵猿宝殿', '仙魔神殿'] as const
const KING: FigureSpec = { name: '山魈王', beast: { species: 'bear', coat: 'gold', fierce: true } }

/** a red pillar with golden bands; it has no foot, because the buttons cover its end */
const pillar = (x: number): string => {
  const bands = times(
    12,
    (i) =>
      `<path d="M${x - 30} ${90 + i * 130}q30 34 60 0" fill="none" stroke="#f2c25c" stroke-width="9" opacity=".75"/>`,
  )
  return [
    `<rect x="${x - 30}" y="40" width="60" height="${HEIGHT}" fill="url(#lacquer)" stroke="#3a0c0a" stroke-width="5"/>`,
    bands,
  ].join('')
}

/** Draws the hall, as high as a phone; a guest stands beside its name. */
function hall(words: string, mood: Mood, guest?: FigureSpec, height: number = HEIGHT): Drawing {
  // fairies and demons stand higher, because prizes of other players appear below them
  const horizon = words === SHRINE && !guest ? 0.33 : 0.46
  const land = landscape(`hall ${words}`, WIDTH, HEIGHT, { mood, ground: 'terrace', site: 'palace', horizon })
  const who = guest && figure(guest, 270)
  return composed(WIDTH, height, () => [
    GOLDEN,
    defs(
      linear('lacquer', ['#d4533c', '#8a1f1a']),
      radial('lamp', ['#fff0b0', '#ffcf6000'], 'cx="50%" cy="50%" r="50%"'),
    ),
    part(land, { x: 0, y: 0 }),
    '<circle cx="360" cy="430" r="330" fill="url(#lamp)" opacity=".7"/>',
    pillar(20),
    pillar(700),
    '<path d="M-10 0H730V16H-10Z" fill="#8a1f1a" stroke="#3a0c0a" stroke-width="5"/><path d="M0 12H720" stroke="#f2c25c" stroke-width="7"/>',
    who ? part(who, { x: 640 - who.width, y: 42 }) : '',
    letters(words, 210, guest ? 120 : 56, { size: guest ? 78 : 60, ...TITLE }, 330),
  ])
}

/** Draws the wished partner's name on a banner of silk. */
function banner(code: string): Drawing {
  const name = [...(nameOfThing(code) ?? '心愿')]
  return composed(150, 300, () => [
    GOLDEN,
    defs(linear('silk', ['#c23a2a', '#7a1610'])),
    '<path d="M10 12H140" stroke="#f2c25c" stroke-width="12" stroke-linecap="round"/>',
    '<path d="M22 16H128V262L75 290L22 262Z" fill="url(#silk)" stroke="#4a0c08" stroke-width="5" stroke-linejoin="round"/>',
    '<path d="M34 26H116V252L75 274L34 252Z" fill="none" stroke="#f2c25c" stroke-width="3"/>',
    ...name.map((letter, at) => letters(letter, 75, 86 + at * 76, { size: 68, ...TITLE })),
  ])
}

/** Draws the shadow of a partner who can be wished for. */
function shadow(code: string): Drawing {
  const who = figure(figureFor(code), 300)
  return composed(who.width, who.height, () => [
    '<filter id="dark" color-interpolation-filters="sRGB"><feColorMatrix values="0 0 0 0 .07 0 0 0 0 .1 0 0 0 0 .22 0 0 0 .92 0" result="dark"/><feMorphology in="SourceAlpha" operator="dilate" radius="3"/><feColorMatrix values="0 0 0 0 1 0 0 0 0 .85 0 0 0 0 .5 0 0 0 .8 0" result="rim"/><feMerge><feMergeNode in="rim"/><feMergeNode in="dark"/></feMerge></filter>',
    `<g filter="url(#dark)">${part(who, { x: 0, y: 0 })}</g>`,
  ])
}

/** Draws the announcement of a period: its partners in front of the hall. */
function announcement(period: string): Drawing {
  const [first, second] = period === '2' ? ['12055300', '12025100'] : ['12055100', '12000500']
  const [left, right] = [first, second].map((code) => figure(figureFor(code ?? ''), 330))
  return composed(640, 860, () => [
    GOLDEN,
    '<clipPath id="cut"><rect width="640" height="860" rx="34"/></clipPath><g clip-path="url(#cut)">',
    part(landscape(`shrine ${period}`, 640, 860, { mood: 'night', ground: 'clouds', horizon: 0.55 }), { x: 0, y: 0 }),
    defs(radial('lamp', ['#fff3c4', '#ffd96a00'], 'cx="50%" cy="50%" r="50%"')),
    '<circle cx="320" cy="420" r="330" fill="url(#lamp)" opacity=".8"/>',
    left ? part(left, { x: 175 - left.width / 2, y: 300 }) : '',
    right ? part(right, { x: 465 - right.width / 2, y: 300 }) : '',
    '</g>',
    '<rect x="4" y="4" width="632" height="852" rx="32" fill="none" stroke="#f2c25c" stroke-width="9"/>',
    letters(SHRINE, 320, 110, { size: 108, ...TITLE }, 520),
    letters('愿有所归　礼随其后', 320, 210, { size: 42, fill: '#fff6dc', outline: '#3a1a4a' }, 480),
  ])
}

/** Draws a tab with a partner's face. */
function faceTab(code: string, isOn: boolean): Drawing {
  return eventTab(nameOfThing(code) ?? SHRINE, portrait(figureFor(code), 84), isOn)
}

/** Draws the hall alone, with a presented partner, or with the announcement of a period. */
function scenePicture(name: string, code: string): Drawing {
  const [, period] = /^\d+_(\d+)$/.exec(name) ?? []
  if (period) {
    return announcement(period)
  }
  return code
    ? hall(nameOfThing(code) ?? SHRINE, 'night', figureFor(code), HEAD)
    : name === 'packs'
      ? hall(SHRINE, 'night', figureFor('12055100'), HEAD)
      : hall(SHRINE, 'night')
}

/** the ground behind the words of a step, which fades to the right */
const band = (): Drawing =>
  composed(420, 36, () => [
    defs(
      '<linearGradient id="band"><stop stop-color="#e9b872" stop-opacity=".55"/><stop offset="1" stop-color="#e9b872" stop-opacity="0"/></linearGradient>',
    ),
    '<rect width="420" height="36" rx="8" fill="url(#band)"/>',
  ])

/** `path`: within the folder "shrine" */
export function shrinePicture(path: string): Drawing {
  const [folder = '', name = ''] = path.split('/')
  const isOn = !name.endsWith('_g')
  const [code = ''] = /\d+/.exec(name) ?? []
  switch (folder) {
    case 'img':
      return banner(code)
    case 'shadow':
      return shadow(code)
    case 'icon':
      return code
        ? faceTab(code, isOn)
        : eventTab(
            name.startsWith('icon_libao') ? '礼包' : '仙魔',
            name.startsWith('icon_libao') ? '七珍盒' : '仙魔符',
            isOn,
          )
    case 'tag':
      return name.startsWith('img_') ? band() : skin(name.startsWith('btn_') ? 'tabOff' : 'sheet')
    default:
      return scenePicture(name, code)
  }
}

const TABS = { mzjs: ['灵猿', '灵猿令'], mzkz: ['养成', '破境丹'], qylb: ['礼包', '七珍盒'] } as const

export const pictures: Pictures = [
  [/^demonMonkey0#bg$/, () => hall(MONKEY, 'dusk')],
  [/^demonMonkey0#bg_gifts$/, () => hall(MONKEY, 'dusk', KING, HEAD)],
  [/^demonMonkey0#tab$/, () => skin('tabOff')],
  [
    /^demonMonkey0#(mzjs|mzkz|qylb)(_g)?$/,
    ([, name, isOff]) => {
      const [words, sign] = TABS[name as keyof typeof TABS]
      return eventTab(words, sign, !isOff)
    },
  ],
  [/^yunying42_1#img_dj(02)?$/, ([, isBig]) => flag(isBig ? '大奖' : '心愿', 72, 32)],
]

export const folders: Folders = {
  shrine: shrinePicture,
}

/** partners that ascend in the halls, by the items that bring them */
const ASCENDING = ids('Ascend').map((item) => `1${item.slice(1)}`)

export const names = [
  ...filled('picture@shrine/*/*', ['bg', 'img', 'shadow'], ASCENDING),
  ...filled('picture@shrine/icon/**', ['icon_xianmo', 'icon_libao', ...ASCENDING], ['', '_g']),
  ...filled('picture@shrine/tag/*_*', ['di', 'btn', 'img'], ASCENDING),
  ...filled('picture@shrine/bg/*', ['hall', 'packs']),
  ...filled('picture@shrine/bg/25017_*', ids('Periods')),
]
