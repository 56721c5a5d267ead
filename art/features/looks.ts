// Pictures of the hero's looks and of the pages that show them.
import { lookFacts, lookOfItem } from '../../world/tables/role/looks'
import {
  composed,
  type Drawing,
  type Folders,
  icon,
  landscape,
  type Pictures,
  part,
  place,
  skin,
  stretched,
} from '../drawing'
import { honourFor } from '../honours'
import { figurePicture, figureWidth, portraitPicture } from '../kit/figures'
import type { Mood } from '../kit/land/light'
import { roadLayer, roadOf } from '../kit/road'
import { skinFor } from '../kit/skins'
import { randomFrom, times } from '../kit/svg'
import { mansionView } from '../mansion'
import { figureFor } from '../people'
import { backPicture } from '../rig/effects/worn'
import { flag, greyed, stamp } from '../signs'
import { drawnThing } from '../things'
import { filled, ids, upTo } from '../values'

/** game qualities count from 1 (green), the kit's from 1 (white) */
const qualityOf = (code: string): number => Math.min(7, (lookFacts.get(code)?.quality ?? 3) + 1)

// ---------------------------------------------------------------- skins, mounts and back decorations

const SHEET = { width: 400, height: 480 }

/** Draws a skin, mount or back decoration on a sheet of the same size for all. */
export function lookFigure(code: string): Drawing {
  const { width, height } = SHEET
  if (code.startsWith('607')) {
    const size = 300
    return composed(width, height, () => [
      part(skin('glow'), { x: 0, y: 40, width, height: width }),
      part(backPicture(Number(code), size), { x: (width - size) / 2, y: (height - size) / 2 }),
    ])
  }
  const spec = figureFor(code)
  const tall = Math.min(height - 10, ((width - 10) * 100) / figureWidth(spec, 100))
  const wide = figureWidth(spec, tall)
  const figure = { svg: figurePicture(spec, tall), width: wide, height: tall }
  return composed(width, height, () => [part(figure, { x: (width - wide) / 2, y: height - tall })])
}

export function headFrame(code: string): Drawing {
  const size = 124
  const own = drawnThing(lookFacts.get(code)?.name, size)
  return own ?? stretched(skin(skinFor('cardFrame', qualityOf(code))), size, size)
}

/** colours of paper and edge */
const PAPERS: { readonly [name: string]: readonly [string, string] | undefined } = {
  素笺: ['#fffdf6', '#c9a566'],
  流云笺: ['#e6f5fb', '#5a9cc0'],
  桃夭笺: ['#ffeef2', '#d8708e'],
  星河笺: ['#efe8ff', '#7a5ac0'],
  竹露笺: ['#edf6e4', '#5f9a5a'],
  晚霞笺: ['#fff0e2', '#d9723f'],
  潮音笺: ['#e2f3f4', '#2f8296'],
  雪灯笺: ['#f6f8fc', '#b8483a'],
  松烟笺: ['#eef0ec', '#4a5650'],
  莲语: ['#eaf8e6', '#4f9f78'],
}

/** Draws a speech bubble, with the speaker's head to its left. */
export function speechBubble(code: string): Drawing {
  const [paper, edge] = PAPERS[lookFacts.get(code.replace(/_s$/, ''))?.name ?? '莲语'] ?? ['#fffdf6', '#c9a566']
  const [width, height] = [128, 112]
  const flower = (x: number, y: number) =>
    times(
      5,
      (i) =>
        `<ellipse cx="${x}" cy="${y - 6}" rx="3.500" ry="6" fill="${edge}" opacity=".7" transform="rotate(${72 * i} ${x} ${y})"/>`,
    )
  const drawn = composed(width, height, () => [
    `<path d="M26 3H108Q125 3 125 20V92Q125 109 108 109H26Q16 109 16 96V46L3 32L16 28Q16 3 26 3Z" fill="${paper}" stroke="${edge}" stroke-width="3"/>`,
    `<path d="M30 10H104Q118 10 118 24V88Q118 102 104 102H32Q23 102 23 92V24Q23 10 30 10Z" fill="none" stroke="${edge}" stroke-opacity=".4" stroke-width="1.500"/>`,
    flower(108, 20),
    flower(34, 92),
  ])
  return { ...drawn, insets: [46, 40, 40, 46] }
}

// ---------------------------------------------------------------- scenes

function roadside(code: string, width: number, height: number): Drawing {
  const { mood, ground, site } = roadOf(code)
  return landscape(code, width, height, { mood, ground, site, horizon: 0.56 })
}

/** visible part of the picture in a frame: a taller phone cuts off the sides, a short one the height */
const VIEW = [660, 640] as const

/** "60810001": on a card; "…_x": large; "…_bg_1", "…_bg_2": the upper and lower half of the screen */
export function roadPicture(name: string): Drawing {
  const [code = '', ...rest] = name.split('_')
  switch (rest.join('_')) {
    case 'bg_1':
      return roadLayer(code, 3)
    case 'bg_2':
      return roadLayer(code, 1)
    default:
      return rest.length > 0 ? roadside(code, ...VIEW) : roadside(code, 240, 320)
  }
}

/** "60910001": on a card; "…_x": large; "…_bg1_0": over the whole screen */
export function mansionPicture(name: string): Drawing {
  const [code = '', ...rest] = name.split('_')
  if (rest.length === 0) {
    return mansionView(code, 240, 320)
  }
  return rest[0] === 'x' ? mansionView(code, ...VIEW, 0.78) : mansionView(code, 720, 1680)
}

// ---------------------------------------------------------------- calling cards

const CARD_MOODS: { readonly [name: string]: Mood | undefined } = {
  云水: 'jade',
  松鹤: 'dawn',
  丹霞: 'dusk',
  星夜: 'night',
  雪岭: 'dawn',
  沧浪: 'noon',
  幽篁: 'jade',
  长河: 'autumn',
  云阙: 'winter',
  灯海: 'night',
  归舟: 'dusk',
  晴川: 'noon',
}

function cardLand(code: string, width: number, height: number, horizon = 0.6): Drawing {
  const name = lookFacts.get(code)?.name ?? '云水'
  const land = landscape(`card${name}`, width, height, { mood: CARD_MOODS[name] ?? 'jade', ground: 'clouds', horizon })
  const random = randomFrom(name)
  const isSnow = name === '雪岭'
  return isSnow
    ? composed(width, height, () => [
        part(land, { x: 0, y: 0 }),
        `<rect width="${width}" height="${height}" fill="#eaf6ff" opacity=".35"/>`,
        times(
          60,
          () =>
            `<circle cx="${random() * width}" cy="${random() * height}" r="${1 + random() * 3}" fill="#fff" opacity=".9"/>`,
        ),
      ])
    : land
}

/** Draws a sheet of paper over the card's land, in a golden frame. */
function cardWindow(code: string): Drawing {
  const [width, height] = [680, 1120]
  return composed(width, height, () => [
    '<clipPath id="cut"><rect x="10" y="10" width="660" height="1100" rx="26"/></clipPath><g clip-path="url(#cut)">',
    part(cardLand(code, width, height, 0.3), { x: 0, y: 0 }),
    '</g>',
    '<rect x="7" y="7" width="666" height="1106" rx="28" fill="none" stroke="#0c1c24" stroke-width="13"/>',
    '<rect x="7" y="7" width="666" height="1106" rx="28" fill="none" stroke="#e8b550" stroke-width="6"/>',
    '<rect x="17" y="17" width="646" height="1086" rx="20" fill="none" stroke="#fff2c4" stroke-opacity=".5" stroke-width="2"/>',
  ])
}

/** "…_c": on a card of a list; "…_s": in a trial; "…_p": over the screen; "…/1" to "/5": the parts of a profile */
export function callingCard(name: string): Drawing {
  const [code = '', piece] = name.split(/[/_]/)
  switch (piece) {
    case '1':
      return cardWindow(code)
    case '2':
      return skin('close')
    case '3':
      return skin('tabOn')
    case '4':
      return skin('tabOff')
    case '5':
      return skin('panelLight')
    case 'c':
      return cardLand(code, 240, 320)
    case 's':
      return cardLand(code, ...VIEW)
    default:
      return cardWindow(code)
  }
}

// ---------------------------------------------------------------- items that unlock a look

const ITEM = 96
const cut = (drawing: Drawing): Drawing =>
  composed(ITEM, ITEM, () => [
    `<clipPath id="cut"><rect x="4" y="4" width="88" height="88" rx="16"/></clipPath><g clip-path="url(#cut)">`,
    part(drawing, { x: 0, y: 0, width: ITEM, height: ITEM }),
    '</g>',
  ])

const IN_ITEMS: { readonly [kind: string]: ((code: string) => Drawing) | undefined } = {
  601: (code) => {
    const face = portraitPicture(figureFor(`${Number(code) + 1}`), ITEM)
    return composed(ITEM, ITEM, () => [
      part(icon('robe', 84), { x: 10, y: 8, opacity: 0.35 }),
      part({ svg: face, width: ITEM, height: ITEM }, { x: 0, y: 0 }),
    ])
  },
  602: headFrame,
  603: (code) =>
    composed(ITEM, ITEM, () => [part(flag(honourFor(code), 170, 62), { x: 2, y: 18, width: 92, height: 34 })]),
  604: (code) => ({ svg: portraitPicture(figureFor(code), ITEM), width: ITEM, height: ITEM }),
  606: (code) => stretched(speechBubble(code), ITEM, ITEM),
  607: (code) => backPicture(Number(code), ITEM),
  608: (code) => cut(roadPicture(code)),
  609: (code) => cut(mansionPicture(code)),
  620: (code) => cut(cardLand(code, 240, 240)),
}

/** Returns undefined for other items. */
export function lookItem(code: string): Drawing | undefined {
  const look = lookOfItem.get(code)
  return look === undefined ? undefined : IN_ITEMS[look.slice(0, 3)]?.(look)
}

const sexMark = (isWoman: boolean): Drawing =>
  composed(40, 40, () => [
    `<circle cx="20" cy="20" r="18" fill="${isWoman ? '#e8708e' : '#4a94d0'}" stroke="#fff6dc" stroke-width="3"/>`,
    isWoman
      ? '<path d="M20 21V32M15 27H25M20 21A6 6 0 1 1 20.100 21" fill="none" stroke="#fff" stroke-width="3" stroke-linecap="round"/>'
      : '<path d="M22 18L29 11M23 11H29V17M22 18A6.500 6.500 0 1 1 21.900 17.900" fill="none" stroke="#fff" stroke-width="3" stroke-linecap="round"/>',
  ])

export const pictures: Pictures = [
  [/^godton01_bg#bg_zj/, () => place('hero', 720, 1680, 'pines', 0.46)],
  [/^role7_bg#bg1/, () => place('wardrobe', 720, 1680, 'orchard', 0.42)],
  [/^role7_bg#bg2/, () => place('wardrobe', 720, 1680, 'palace', 0.42)],
  // a player who hides his VIP level
  [/^common1#icon_(nan|nv)$/, ([, sex]) => sexMark(sex === 'nv')],
  // titles in a list: the chosen one, and the others
  [/^common1#img_liebiao(2?)_g9/, ([, chosen]) => skin(chosen ? 'rowFirst' : 'row')],
  [/^role6#itembox_xz(\d)/, ([, quality]) => stretched(skin(skinFor('cardFrame', Number(quality) + 1)), 128, 172)],
  // the choice of no look
  [/^role7#img_kong/, () => greyed(stamp('无'))],
]

export const folders: Folders = {
  skinbook: lookFigure,
  callingcard: callingCard,
  // speech bubbles lie in the folder of the frames
  headframe: (name) => (name.startsWith('606') ? speechBubble(name) : headFrame(name)),
}

export const names = [
  // faces of looks, for both sexes
  ...filled(
    'picture@role/clothes/**_f',
    ids('RoleSkin').map((code) => code.slice(0, -1)),
    upTo(2),
  ),
  ...filled('picture@skinbook/*', ids('MountSkin', 'BackDecoration')),
  // "0" is the choice of no frame
  ...filled('picture@headframe/**', ['0', ...ids('HeadFrame', 'Bubble')], ['', '_s']),
  ...filled('picture@callingcard/*_*', ids('CallingCard'), ['s', 'c', 'p']),
  ...filled('picture@callingcard/*/*', ids('CallingCard'), upTo(5)),
]
