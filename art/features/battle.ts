// Pictures of the fight scene: bars, buttons, the banners and names of skills.
import { partnerSkills } from '../../world/tables/battle/skills'
import { supportSkills } from '../../world/tables/companions/skills'
import {
  composed,
  type Draw,
  type Drawing,
  type Folders,
  icon,
  landscape,
  type Pictures,
  part,
  skin,
  stretched,
} from '../drawing'
import { itemPicture } from '../items'
import type { SkinName } from '../kit/skins'
import { defs, linear, radial } from '../kit/svg'
import { figureFor } from '../people'
import { button, flag, greyed, iconOn, portrait, stamp, tab, title } from '../signs'
import { column, filled, ids } from '../values'

const bar =
  (fill: SkinName, width: number, height: number): Draw =>
  () =>
    stretched(skin(fill), width, height)

function plainBar(top: string, bottom: string, width = 86, height = 10): Drawing {
  return composed(width, height, () => [
    defs(linear('fill', [top, bottom])),
    `<rect width="${width}" height="${height}" rx="${height / 2}" fill="url(#fill)"/>`,
  ])
}

/** Draws the bar of a shield with dark edges, because it lies over the HP bar, which may be as bright. */
function shieldBar(): Drawing {
  return composed(86, 7, () => [
    '<rect width="86" height="7" rx="2" fill="#06203f"/><rect y="1.3" width="86" height="4.4" fill="#3f9dff"/><rect y="1.3" width="86" height="1.6" fill="#c9ecff"/>',
  ])
}

const TERRACE = { width: 720, height: 600, ground: 538 } as const

/** Draws the place of the team after a fight: in full light after a victory, in blue dusk after a defeat. */
function terrace(isWon: boolean): Drawing {
  const { width, height, ground } = TERRACE
  const land = landscape(`terrace${isWon}`, width, height, {
    mood: isWon ? 'dawn' : 'night',
    ground: 'terrace',
    site: isWon ? 'palace' : 'pines',
    horizon: 0.42,
  })
  const [light, rim] = isWon ? ['#fff3c0', '#f2b63c'] : ['#9cc4e6', '#4a7ca8']
  const ring = (size: number, paint: string) =>
    `<ellipse cx="360" cy="${ground}" rx="${150 * size}" ry="${42 * size}" ${paint}/>`
  return composed(width, height, () => [
    part(land, { x: 0, y: 0 }),
    defs(
      radial('light', [`${light}${isWon ? 'e0' : '66'}`, `${light}00`], 'cx="50%" cy="58%" r="46%"'),
      linear('edge', [isWon ? '#8a4a1466' : '#0a1a22d0', '#0a1a2200', '#0a1a2200', '#0a1a2266']),
      radial('floor', [`${light}dd`, `${light}00`], 'cx="50%" cy="50%" r="50%"'),
    ),
    isWon ? '' : '<rect width="720" height="600" fill="#12304e" fill-opacity=".42"/>',
    '<rect width="720" height="600" fill="url(#light)"/><rect width="720" height="600" fill="url(#edge)"/>',
    ring(1.5, 'fill="url(#floor)"'),
    ring(1, `fill="none" stroke="${rim}" stroke-width="7"`),
    ring(0.86, `fill="none" stroke="${light}" stroke-width="2.500"`),
    `<rect width="720" height="3" fill="${rim}"/>`,
  ])
}

/** Draws dark silk that fades to the right, with golden threads. */
function banner(): Drawing {
  return composed(720, 132, () => [
    defs(
      linear('silk', ['#0b1a22', '#0b1a22ee', '#0b1a22bb', '#0b1a2200'], 'x1="0" y1="0" x2="1" y2="0"'),
      linear('thread', ['#f6bd47', '#f6bd47', '#f6bd4700'], 'x1="0" y1="0" x2="1" y2="0"'),
    ),
    '<rect width="720" height="132" fill="url(#silk)"/>',
    '<rect y="3" width="720" height="2.500" fill="url(#thread)"/><rect y="126" width="720" height="2.500" fill="url(#thread)"/>',
  ])
}

/** Draws the ground behind one side of a stored fight, with bright silk for the winner. */
function sideOfVideo(hasWon: boolean): Drawing {
  const silk = hasWon ? ['#b0661c', '#7a3d12', '#3c2616'] : ['#4a5a64', '#2c3a44', '#1c262e']
  return composed(314, 104, () => [
    defs(linear('silk', silk, 'x1="0" y1="0" x2="1" y2="0"')),
    `<rect x="1.500" y="1.500" width="311" height="101" rx="12" fill="url(#silk)" stroke="${hasWon ? '#eebe5a' : '#78909c'}" stroke-width="3"/>`,
  ])
}

/** Draws a drop of spirit power. */
function energy(): Drawing {
  return composed(48, 48, () => [
    defs(radial('drop', ['#e8fbff', '#58b8f0', '#14508c'], 'cx="38%" cy="32%" r="75%"')),
    '<circle cx="24" cy="24" r="21" fill="url(#drop)" stroke="#0e2f4c" stroke-width="3"/>',
    '<path d="M14 20Q18 11 28 11" fill="none" stroke="#fff" stroke-width="4" stroke-linecap="round" opacity=".8"/>',
  ])
}

/** Draws the shade over a skill that isn't ready. */
function shade(): Drawing {
  return composed(64, 64, () => ['<circle cx="32" cy="32" r="30" fill="#04080c" fill-opacity=".68"/>'])
}

export const pictures: Pictures = [
  [/^video1_bg#img_s([lb])d/, ([, end]) => sideOfVideo(end === 'l')],
  [/^video1#img_s([lb])/, ([, end]) => (end === 'l' ? stamp('胜') : stamp('负', '#5a6a72'))],
  [/^common1#skill_andi/, () => shade()],
  [/^battle#prog_xl3_g3$/, bar('fillRed', 86, 10)],
  [/^battle#prog_xl2_g3$/, bar('fillGreen', 86, 10)],
  [/^battle#prog_shadow(?:_xl2_g3)?$/, () => plainBar('#fff3d8', '#ffd9a0')],
  [/^battle#prog_shield/, () => shieldBar()],
  [/^battle#prog_backup/, () => plainBar('#ffe7a0', '#e89a2c', 86, 5)],
  [/^battle#prog_bg/, () => plainBar('#0a161ce8', '#15262ee8', 92, 16)],
  [/^battle#prog_own/, bar('fillGreen', 150, 18)],
  [/^battle#prog_rival/, bar('fillRed', 150, 18)],
  [/^battle#prog_boss/, bar('fillRed', 577, 24)],
  [/^battle#banner/, () => banner()],
  [/^battle#energy/, () => energy()],
  [/^battle#icon_chest/, () => icon('chestGold', 96)],
  [/^battle#skip_g/, () => greyed(button('跳过', 'gold', 92, 74))],
  [/^battle#skipAll/, () => button('全跳', 'gold', 92, 74)],
  [/^battle#skip/, () => button('跳过', 'gold', 92, 74)],
  [/^battle#btn_jiasu07/, () => button('下队', 'gold', 92, 74)],
  [/^battle#quit/, () => button('退出', 'blue', 92, 74)],
  [/^battle#dead_match/, () => button('死斗', 'red', 100, 74)],
  [/^winlose#terrace_(won|lost)$/, ([, end]) => terrace(end === 'won')],
  [/^winlose#state_dps/, bar('fillRed', 86, 14)],
  [/^winlose#state_tx/, bar('fillGreen', 86, 14)],
  [/^winlose#state_abs/, bar('fillBlue', 86, 14)],
  [/^winlose#icon_atk/, () => icon('attack', 48)],
  [/^winlose#icon_tk/, () => icon('health', 48)],
  [/^winlose#icon_abs/, () => icon('defence', 48)],
  [/^clear3#icon_jif([12])$/, ([, on]) => tab('我方', on === '1', 220, 76)],
  [/^clear3#icon_dif([12])$/, ([, on]) => tab('敌方', on === '1', 220, 76)],
  [/^clear3#icon_sl/, () => stamp('胜利')],
  [/^clear3#icon_sb/, () => stamp('败北', '#3c5a78')],
  [/^winlose#mvp/, () => flag('MVP', 62, 40)],
  [/^winlose#replay/, () => iconOn('medal', 'mirror', 56)],
  [/^winlose#share/, () => iconOn('medal', 'horn', 56)],
]

const NAMES = new Map([...partnerSkills, ...supportSkills].map(({ id, name }) => [String(id), name]))

/**
 * Draws a skill's name in brush letters. For skills of companions the name ends with "_n"; without the ending it is the
 * picture of their face.
 */
export function skillWord(name: string): Drawing | undefined {
  const id = name.replace(/_n$/, '')
  const words = NAMES.get(id)
  const isCompanion = /^42[123]/.test(id)
  if (/^[14]23/.test(id) && id === name) {
    return itemPicture(`1${id.slice(1, 6)}00`)
  }
  if (/^12/.test(id) || (isCompanion && id === name)) {
    return portrait(figureFor(isCompanion ? `1${id.slice(1, 6)}00` : id), 120)
  }
  if (words === undefined) {
    return undefined
  }
  // figures at the edge of the screen have room for only four large letters
  return title(words, isCompanion ? 78 : Math.min(52, Math.floor(208 / words.length)))
}

export const folders: Folders = {
  skillword: skillWord,
}

// fairies cross the screen beside the names of their skills
export const names = filled('picture@skillword/**', [...column('skillword'), ...ids('Fairy')], ['', '_n'])
