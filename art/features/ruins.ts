// The land of the ruins, its stones, and the cards of buffs.
import { footOf, LAND, LATTICES, waysFrom } from '../../src/dungeons/ruins/map'
import { composed, type Drawing, type Pictures } from '../drawing'
import { defs, linear, radial, randomFrom, times } from '../kit/svg'
import { iconOn } from '../signs'

/** thin ropes between the stones, and pillars in the mist */
function land(): Drawing {
  const random = randomFrom('land of the ruins')
  const ropes = LATTICES.flatMap((from) =>
    waysFrom(from).map((to) => {
      const [[x, y], [toX, toY]] = [footOf(from), footOf(to)]
      const path = `M${x} ${y}Q${(x + toX) / 2} ${(y + toY) / 2 + 16} ${toX} ${toY}`
      return `<path d="${path}" fill="none" stroke="#4a3a48" stroke-width="4" stroke-dasharray="3 9" stroke-linecap="round" opacity=".4"/>`
    }),
  )
  const pillars = times(16, (at) => {
    const x = (at % 2 ? 40 : LAND.width - 70) + random() * 40
    const y = 60 + (at * LAND.height) / 16 + random() * 40
    const height = 90 + random() * 90
    return `<g opacity=".5"><rect x="${x}" y="${y}" width="34" height="${height}" fill="#8d8272" stroke="#4a4238" stroke-width="3"/><rect x="${x - 7}" y="${y - 12}" width="48" height="14" rx="4" fill="#a89c88" stroke="#4a4238" stroke-width="3"/></g>`
  })
  const mist = times(22, (at) => {
    const [x, y, size] = [random() * LAND.width, (at * LAND.height) / 22, 80 + random() * 120]
    return `<ellipse cx="${x}" cy="${y}" rx="${size}" ry="${size * 0.2}" fill="#fff6e0" opacity="${(0.12 + random() * 0.2).toFixed(2)}"/>`
  })
  return composed(LAND.width, LAND.height, () => [pillars, ...ropes, mist])
}

/** a broken platform that floats */
const island = (): Drawing =>
  composed(150, 112, () => [
    defs(linear('rock', ['#a1937c', '#5d5142']) + radial('top', ['#f0e4c4', '#bfae8c'])),
    '<path d="M10 42Q20 78 46 80L60 104L76 86L96 100L106 78Q134 74 140 42Z" fill="url(#rock)" stroke="#3f362b" stroke-width="4" stroke-linejoin="round"/>',
    '<ellipse cx="75" cy="40" rx="68" ry="26" fill="url(#top)" stroke="#3f362b" stroke-width="4"/>',
    '<path d="M30 36L52 44L48 54M98 26L92 40L112 46" fill="none" stroke="#8a7a5e" stroke-width="4" stroke-linecap="round"/>',
    '<ellipse cx="75" cy="40" rx="40" ry="14" fill="none" stroke="#8a7a5e" stroke-width="3" stroke-dasharray="10 7"/>',
  ])

/** a plank between ropes; a bridge is a row of them */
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

/** an old stele with a place for a sign */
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
  [/^ruins#img_ring$/, () => ring()],
  [/^ruins2#img_card(\d)$/, ([, rare = '3']) => card(rare)],
  [/^common1#btn_$/, () => everybody()],
]
