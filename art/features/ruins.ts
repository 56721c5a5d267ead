// The land of the ruins, its stones, and the cards of buffs.
import { footOf, LAND, LATTICES, waysFrom } from '../../src/dungeons/ruins/map'
import { composed, type Drawing, type Pictures } from '../drawing'
import { defs, linear, radial, randomFrom, times } from '../kit/svg'
import { iconOn } from '../signs'

const STONE_LINE = '#3f362b'
const ROCK = ['#a1937c', '#5d5142'] as const

/** columns beside levels with a single stone: x, distance from the upper or lower edge, height, size */
const COLUMNS = [
  [88, LAND.height - 128, 118, 1],
  [630, LAND.height - 104, 84, 1],
  [92, 336, 84, 0.9],
  [628, 352, 122, 0.95],
] as const

/** Draws a broken column on a floating piece of floor. */
function brokenColumn([x, foot, height, size]: (typeof COLUMNS)[number]): string {
  const flutes = [-13, 0, 13].map((at) => `M${at} ${-height + 16}V-14`).join('')
  const moss = (at: number, y: number, wide: number) =>
    `<path d="M${at - wide} ${y}Q${at - wide * 0.5} ${y - 9} ${at} ${y - 5}Q${at + wide * 0.6} ${y - 10} ${at + wide} ${y}Q${at + wide * 0.7} ${y + 14} ${at + wide * 0.4} ${y + 3}Q${at} ${y + 20} ${at - wide * 0.3} ${y + 4}Q${at - wide * 0.7} ${y + 12} ${at - wide} ${y}Z" fill="#7f9a4e" stroke="#4a5c2c" stroke-width="3" stroke-linejoin="round"/>`
  return [
    `<g transform="translate(${x} ${foot}) scale(${size})">`,
    `<path d="M-58 4Q-50 32 -30 36L-18 58L-4 42L14 54L26 36Q52 30 58 4Z" fill="url(#rock)" stroke="${STONE_LINE}" stroke-width="4" stroke-linejoin="round"/>`,
    `<ellipse cy="2" rx="58" ry="15" fill="#cdbd9c" stroke="${STONE_LINE}" stroke-width="4"/>`,
    `<path d="M-23 0V${-height + 12}L-13 ${-height - 5}L-3 ${-height + 10}L9 ${-height - 15}L23 ${-height + 5}V0Q0 10 -23 0Z" fill="url(#column)" stroke="${STONE_LINE}" stroke-width="4" stroke-linejoin="round"/>`,
    `<path d="${flutes}" fill="none" stroke="#7d6c58" stroke-width="4" stroke-linecap="round"/>`,
    `<path d="M-31 -12H31V2Q0 12 -31 2Z" fill="#cdbd9c" stroke="${STONE_LINE}" stroke-width="4" stroke-linejoin="round"/>`,
    moss(-14, -height * 0.42, 13),
    moss(34, 4, 18),
    moss(-38, 6, 14),
    '</g>',
  ].join('')
}

/** Draws thin ropes between the stones, and columns at both ends of the way. */
function land(): Drawing {
  const random = randomFrom('land of the ruins')
  const ropes = LATTICES.flatMap((from) =>
    waysFrom(from).map((to) => {
      const [[x, y], [toX, toY]] = [footOf(from), footOf(to)]
      const path = `M${x} ${y}Q${(x + toX) / 2} ${(y + toY) / 2 + 16} ${toX} ${toY}`
      return `<path d="${path}" fill="none" stroke="#4a3a48" stroke-width="4" stroke-dasharray="3 9" stroke-linecap="round" opacity=".4"/>`
    }),
  )
  const mist = times(22, (at) => {
    const [x, y, size] = [random() * LAND.width, (at * LAND.height) / 22, 80 + random() * 120]
    return `<ellipse cx="${x}" cy="${y}" rx="${size}" ry="${size * 0.2}" fill="url(#mist)" opacity="${(0.3 + random() * 0.35).toFixed(2)}"/>`
  })
  return composed(LAND.width, LAND.height, () => [
    defs(
      linear('rock', ROCK),
      linear('column', ['#e2d4b6', '#a8967c'], 'x1="0" y1="0" x2="1" y2="0"'),
      radial('mist', ['#fff6e0', '#fff6e0aa', '#fff6e000'], 'cx="50%" cy="50%" r="50%"'),
    ),
    ...ropes,
    mist,
    ...COLUMNS.map(brokenColumn),
  ])
}

/** a broken platform that floats */
const island = (): Drawing =>
  composed(150, 112, () => [
    defs(linear('rock', ROCK) + radial('top', ['#f0e4c4', '#bfae8c'])),
    '<path d="M10 42Q20 78 46 80L60 104L76 86L96 100L106 78Q134 74 140 42Z" fill="url(#rock)" stroke="#3f362b" stroke-width="4" stroke-linejoin="round"/>',
    '<ellipse cx="75" cy="40" rx="68" ry="26" fill="url(#top)" stroke="#3f362b" stroke-width="4"/>',
    '<path d="M30 36L52 44L48 54M98 26L92 40L112 46" fill="none" stroke="#8a7a5e" stroke-width="4" stroke-linecap="round"/>',
    '<ellipse cx="75" cy="40" rx="40" ry="14" fill="none" stroke="#8a7a5e" stroke-width="3" stroke-dasharray="10 7"/>',
  ])

/** the cover of an unknown event on a stone */
const veil = (): Drawing =>
  composed(132, 84, () => [
    defs(linear('cloud', ['#fffaf2', '#e6d3e6', '#b79cc4'])),
    '<path d="M20 70Q2 66 8 50Q14 38 28 42Q28 22 46 20Q56 4 74 12Q92 8 96 28Q118 26 118 46Q130 52 124 64Q120 72 108 71Q88 78 66 73Q42 80 20 70Z" fill="url(#cloud)" stroke="#5a4668" stroke-width="4" stroke-linejoin="round"/>',
    '<path d="M34 56q-6-14 8-15q12 2 7 12M62 50q-8-21 12-21q17 4 9 19q-8 7-12-2M92 58q-4-13 9-13q10 3 5 12" fill="none" stroke="#8f76a2" stroke-width="3.500" stroke-linecap="round"/>',
  ])

/** a plank between ropes; a bridge is a row of planks */
const plank = (): Drawing =>
  composed(34, 22, () => [
    defs(linear('wood', ['#fff0c0', '#e0aa5a'])),
    '<rect x="3" width="28" height="22" fill="#3a2418" opacity=".5"/>',
    '<rect x="2" y="3" width="30" height="15" rx="3" fill="url(#wood)" stroke="#5a3418" stroke-width="2.500"/>',
    '<path d="M4 0V22M30 0V22" stroke="#fff6cc" stroke-width="4"/>',
  ])

const ring = (): Drawing =>
  composed(150, 64, () => [
    '<ellipse cx="75" cy="32" rx="68" ry="26" fill="#ffe28a" fill-opacity=".35" stroke="#ffd25a" stroke-width="6"/>',
    '<ellipse cx="75" cy="32" rx="58" ry="20" fill="none" stroke="#fff8d8" stroke-width="2"/>',
  ])

const CARDS: { readonly [rare: string]: readonly [string, string, string] | undefined } = {
  3: ['#7d55b4', '#3c2464', '#d0a4ff'],
  4: ['#c4762a', '#6a3010', '#ffe08a'],
  5: ['#c4453a', '#5e1418', '#ffb49a'],
}
const [WIDTH, HEIGHT] = [186, 280]

/** Draws an old stone with a place for a sign. */
function card(rare: string): Drawing {
  const [light, dark, rim] = CARDS[rare] ?? (CARDS[3] as readonly [string, string, string])
  return composed(WIDTH, HEIGHT, () => [
    defs(linear('ground', [light, dark])),
    `<path d="M8 30Q8 8 30 8H156Q178 8 178 30V250Q178 272 156 272H30Q8 272 8 250Z" fill="url(#ground)" stroke="#2a1c10" stroke-width="5"/>`,
    `<rect x="16" y="16" width="154" height="248" rx="14" fill="none" stroke="${rim}" stroke-width="3"/>`,
    `<circle cx="93" cy="60" r="44" fill="#000" opacity=".22"/><circle cx="93" cy="60" r="44" fill="none" stroke="${rim}" stroke-width="3"/>`,
    `<rect x="22" y="138" width="142" height="122" rx="10" fill="#0d141c" opacity=".5"/>`,
  ])
}

const everybody = (): Drawing => iconOn('medal', 'yinYang', 44)

export const pictures: Pictures = [
  [/^ruins#land$/, () => land()],
  [/^ruins#img_island$/, () => island()],
  [/^ruins#img_bridge$/, () => plank()],
  [/^ruins#img_veil$/, () => veil()],
  [/^ruins#img_ring$/, () => ring()],
  [/^ruins2#img_card(\d)$/, ([, rare = '3']) => card(rare)],
  [/^common1#btn_$/, () => everybody()],
]
