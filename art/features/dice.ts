// The board of dice: cells, incidents, the faces of dice, and cards.
import { composed, type Drawing, icon, landscape, type Pictures, part, skin } from '../drawing'
import { dieFace } from '../kit/dice'
import { type FigureSpec, figurePicture, figureWidth } from '../kit/figures'
import type { IconName } from '../kit/icons'
import { defs, linear, radial, times } from '../kit/svg'
import { cardBack, cardFace } from '../rig/effects/draws'
import { TONES } from '../rig/effects/kind'

const GOLD = '#f2c25c'

const face = (number: number): Drawing =>
  composed(112, 112, () => [`<g transform="translate(56 56)">${dieFace(number, 104)}</g>`])

/** Draws the icon of an incident on a cell, with its own light. */
function incident(name: IconName, light: string): Drawing {
  return composed(92, 92, () => [
    defs(radial('light', [`${light}cc`, `${light}55`, `${light}00`], 'cx="50%" cy="50%" r="50%"')),
    '<circle cx="46" cy="46" r="44" fill="url(#light)"/>',
    part(icon(name, 68), { x: 12, y: 12 }),
  ])
}
const INCIDENTS: { readonly [type: string]: readonly [IconName, string] | undefined } = {
  1: ['scroll', '#9ad6ff'],
  2: ['shop', '#ffb08a'],
  3: ['ticket', '#ffe08a'],
}

const arrow = (): Drawing =>
  composed(34, 30, () => [
    defs(linear('point', ['#fff6c0', '#ffb52e'])),
    '<path d="M4 4H30L17 27Z" fill="url(#point)" stroke="#6a3208" stroke-width="3.500" stroke-linejoin="round"/>',
  ])

/** Draws the eight trigrams around light and dark. */
function heavenAndEarth(): Drawing {
  const signs = times(8, (at) => {
    const lines = times(3, (line) => {
      const y = -146 + line * 13
      const isWhole = ((at >> line) & 1) === 1
      return isWhole ? `<path d="M-25 ${y}H25"/>` : `<path d="M-25 ${y}H-5M5 ${y}H25"/>`
    })
    return `<g transform="rotate(${at * 45})" stroke="${GOLD}" stroke-width="7" stroke-linecap="round">${lines}</g>`
  })
  return composed(340, 340, () => [
    defs(radial('ground', ['#2a6a72', '#123a44'], 'cx="50%" cy="50%" r="50%"')),
    '<g transform="translate(170 170)">',
    `<circle r="166" fill="url(#ground)" opacity=".9"/><circle r="164" fill="none" stroke="${GOLD}" stroke-width="5"/><circle r="100" fill="none" stroke="${GOLD}" stroke-width="3" opacity=".7"/>`,
    signs,
    '<circle r="90" fill="#f8f0dc"/><path d="M0 -90A90 90 0 0 1 0 90A45 45 0 0 1 0 0A45 45 0 0 0 0 -90Z" fill="#1c3440"/><circle cy="-45" r="13" fill="#1c3440"/><circle cy="45" r="13" fill="#f8f0dc"/>',
    `<circle r="90" fill="none" stroke="${GOLD}" stroke-width="4"/></g>`,
  ])
}

const HERMIT: FigureSpec = {
  name: 'hermit by the way',
  cultivator: {
    woman: false,
    age: 'elder',
    pose: 'talisman',
    stand: 'ground',
    robe: ['#f3f6ee', '#a9c3a4', '#5e7f66', '#ffe39a'],
  },
}

/** Draws a meeting with another figure. */
function meeting(): Drawing {
  const [width, height, tall] = [520, 210, 190]
  const wide = figureWidth(HERMIT, tall)
  const guest = { svg: figurePicture(HERMIT, tall), width: wide, height: tall }
  return composed(width, height, () => [
    `<clipPath id="cut"><rect width="${width}" height="${height}" rx="16"/></clipPath><g clip-path="url(#cut)">`,
    part(landscape('dice meeting', width, height, { mood: 'jade', ground: 'meadow', horizon: 0.66 }), { x: 0, y: 0 }),
    part(guest, { x: width - wide - 70, y: 18 }),
    '</g>',
  ])
}

const [WIDE, HIGH] = [112, 148] as const
const card = (draw: () => string): Drawing =>
  composed(WIDE, HIGH, () => [`<g transform="translate(${WIDE / 2} ${HIGH / 2}) scale(.4)">`, draw(), '</g>'])

export const pictures: Pictures = [
  [/^yunying16_1#icon_touzi0(\d)/, ([, number]) => face(Number(number))],
  [/^yunying16_1#icon_daoju0([123])/, ([, type = '1']) => incident(...(INCIDENTS[type] ?? ['scroll', '#9ad6ff']))],
  [/^yunying16_1#img_dikuai02/, () => skin('rowFirst')],
  [/^yunying16_1#img_dikuai/, () => skin('row')],
  [/^yunying16_1#img_arrow/, arrow],
  [/^yunying16_1#img_qiankun/, heavenAndEarth],
  [/^yunying16_1#img_shijian/, meeting],
  [/^yunying16_1#img_cardBack/, () => card(() => cardBack(280, 370, TONES.gold))],
  [/^yunying16_1#img_card/, () => card(() => cardFace(280, 370, GOLD, '#fdf3da'))],
]
