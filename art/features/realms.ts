// Signs of the war for the realms.
import { composed, type Drawing, icon, iconOf, type Pictures, part } from '../drawing'
import { defs, linear, radial, times } from '../kit/svg'
import { letters } from '../letters'

const [OURS, THEIRS] = [
  ['#b8f0a8', '#2f8a56'],
  ['#ffb09a', '#b0301e'],
] as const

/** Draws the sign beside a footpath: a milestone for a closed path, else the banner of the guild that may pass. */
function banner(kind: string): Drawing {
  if (kind === 'xuxian') {
    return composed(28, 44, () => [
      '<ellipse cx="15" cy="41" rx="11" ry="3" fill="#2c5a4c" opacity=".35"/>',
      '<path d="M7 40V29Q7 22 14 22Q21 22 21 29V40Z" fill="#d8dccb" stroke="#5d6a62" stroke-width="2.500" stroke-linejoin="round"/>',
      '<path d="M11 30H17M11 34.500H17" stroke="#8a968a" stroke-width="2" stroke-linecap="round"/>',
    ])
  }
  const [light, dark] = kind === 'lvxian' ? OURS : THEIRS
  return composed(28, 44, () => [
    defs(linear('silk', [light, dark])),
    '<ellipse cx="8" cy="41.500" rx="7" ry="2.500" fill="#2c5a4c" opacity=".35"/>',
    '<path d="M6 41V5" stroke="#3a2a1c" stroke-width="3.500" stroke-linecap="round"/>',
    '<path d="M7.500 7Q14 4 18 7.500T27 8L22 15L27 22.500Q21 24.500 17 22T7.500 22.500Z" fill="url(#silk)" stroke="#2a1c18" stroke-width="2" stroke-linejoin="round"/>',
    '<circle cx="6" cy="4" r="3" fill="#ffe08a" stroke="#5a3a14" stroke-width="1.500"/>',
  ])
}

/** sword over a building that is being captured */
const sword = (isOurs: boolean): Drawing => iconOf('weapon', 40, isOurs ? 'jade' : 'fire')

function bar(isOurs: boolean): Drawing {
  const [light, dark] = isOurs ? OURS : THEIRS
  const drawn = composed(60, 24, () => [
    defs(linear('full', [light, dark])),
    '<rect x="1" y="1" width="58" height="22" rx="11" fill="url(#full)"/>',
    '<rect x="8" y="4" width="44" height="5" rx="2.500" fill="#ffffff" opacity=".4"/>',
  ])
  return { ...drawn, insets: [0, 12, 0, 12] }
}

const track = (isOurs: boolean): Drawing => {
  const drawn = composed(60, 28, () => [
    `<rect x="1.500" y="1.500" width="57" height="25" rx="12" fill="#12222a" stroke="${isOurs ? OURS[0] : THEIRS[0]}" stroke-width="3"/>`,
  ])
  return { ...drawn, insets: [0, 14, 0, 14] }
}

const CHESTS = ['chestWood', 'chestJade', 'chestGold'] as const

/** the closed or open logs */
const scroll = (isOpen: boolean): Drawing =>
  composed(76, 76, () => [
    defs(radial('disc', ['#2f6472', '#16323e'])),
    '<circle cx="38" cy="38" r="35" fill="url(#disc)" stroke="#e8b550" stroke-width="4"/>',
    part(icon('scroll', 50), { x: 13, y: 10 }),
    `<path d="${isOpen ? 'M28 60l10 8l10-8' : 'M28 68l10-8l10 8'}" fill="none" stroke="#ffe9a0" stroke-width="4" stroke-linecap="round" stroke-linejoin="round"/>`,
  ])

/** two tabs, with the golden half under the chosen one */
const twoTabs = (): Drawing =>
  composed(460, 64, () => [
    defs(linear('gold', ['#ffe08a', '#d08a2c'])),
    '<rect x="2" y="2" width="456" height="60" rx="14" fill="#1c3a46" stroke="#e8b550" stroke-width="2.500"/>',
    '<path d="M16 5H226L238 32L226 59H16Q5 59 5 48V16Q5 5 16 5Z" fill="url(#gold)"/>',
  ])

const night = (): Drawing =>
  composed(360, 640, () => [
    defs(linear('dark', ['#0a1640b8', '#14204a70'])),
    '<rect width="360" height="640" fill="url(#dark)"/>',
    times(
      26,
      (at) =>
        `<circle cx="${(at * 97) % 360}" cy="${(at * 61) % 420}" r="${1 + (at % 3) * 0.6}" fill="#fff8d8" opacity="${0.4 + (at % 4) * 0.12}"/>`,
    ),
  ])

/** factor of a building's income */
const factor = (text: string): Drawing =>
  composed(84, 48, () => [
    defs(linear('silk', ['#ffcf5a', '#d0421e'])),
    '<path d="M8 8H70L80 24L70 42H8L16 25Z" fill="url(#silk)" stroke="#fff0b0" stroke-width="3" stroke-linejoin="round"/>',
    letters(text, 46, 25, { size: 26, fill: '#fffbe6', outline: '#6a1a08' }, 56),
  ])

const STATES: { readonly [name: string]: readonly [words: string, light: string, dark: string] } = {
  yongji: ['拥挤', '#e8a25a', '#8a4a14'],
  hunluan: ['混战', '#e87a5a', '#8a2014'],
  liangbei: ['双倍', '#e8c25a', '#8a6414'],
  sanbei: ['三倍', '#f0a0e0', '#7a2078'],
}
function state(name: string): Drawing {
  const [words, light, dark] = STATES[name] ?? ['', '#ffffff', '#888888']
  return composed(62, 30, () => [
    defs(linear('tag', [light, dark])),
    '<rect x="1" y="1" width="60" height="28" rx="8" fill="url(#tag)" stroke="#fff4d0" stroke-width="1.500"/>',
    letters(words, 31, 15, { size: 20, fill: '#fffbe6', outline: '#3a1408' }, 52),
  ])
}

const pageMark = (isChosen: boolean): Drawing =>
  composed(52, 52, () => [
    defs(linear('page', isChosen ? ['#e86a4a', '#8a2014'] : ['#f8ecd0', '#d8c090'])),
    `<rect x="3" y="3" width="46" height="46" rx="12" fill="url(#page)" stroke="${isChosen ? '#ffd97a' : '#8a6a3a'}" stroke-width="3"/>`,
  ])

const spark = (): Drawing =>
  composed(22, 22, () => [
    '<path d="M11 1L14 8L21 11L14 14L11 21L8 14L1 11L8 8Z" fill="#ffd34a" stroke="#fff4c0" stroke-width="1.500"/>',
  ])

export const pictures: Pictures = [
  [/^realms1#line_(xuxian|hongx|lvxian)$/, ([, kind = '']) => banner(kind)],
  [/^realms1#icon_(lvs|hongs)$/, ([, kind]) => sword(kind === 'lvs')],
  [/^realms1#prog_lv([34])_g3$/, ([, kind]) => bar(kind === '3')],
  [/^realms1#img_guajisy_(\d)$/, ([, stage]) => icon(CHESTS[Number(stage) - 1] ?? 'chestWood', 108)],
  [/^realms1#img_shouqi([12])$/, ([, kind]) => scroll(kind === '2')],
  [/^realms1#img_yeqian$/, twoTabs],
  [/^realms1#img_yese$/, night],
  [/^realms1_zh#icon_(\d)bei$/, ([, times]) => factor(`${times}倍`)],
  [/^realms2#img_jindu_([13])$/, ([, kind]) => track(kind === '1')],
  [/^realms2#img_jindu_([24])$/, ([, kind]) => bar(kind === '2')],
  [/^realms2#img_yeqian_([12])$/, ([, kind]) => pageMark(kind === '1')],
  [/^realms2#img_(yongji|hunluan|liangbei|sanbei)$/, ([, name = '']) => state(name)],
  [/^realms2#icon_huangj$/, spark],
]
