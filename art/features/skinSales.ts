// Skins on sale: their names, and the lands behind them.

import { eventTables } from '../../world/tables'
import { chosen } from '../chance'
import { composed, type Drawing, skin as kitSkin, landscape, type Pictures, part, stretched } from '../drawing'
import type { Mood } from '../kit/land/light'
import { nameOfEvent, nameOfThing } from '../named'
import { figureFor } from '../people'
import { backPicture } from '../rig/effects/worn'
import { portrait, title } from '../signs'

const WIDTH = 720
/** height of the strip above the fight that shows a skin */
const STRIP = 150
/** height of the land behind a skin, for the tallest phones */
const TALL = 1000
const MOODS: readonly Mood[] = ['dusk', 'night', 'demon', 'dawn']

function skinsSold(event: string): readonly number[] {
  const config = eventTables.find(
    ({ table, subTable, rows }) => table === event && subTable === 'Config' && 'move' in rows,
  )
  const { move = [] } = (config?.rows ?? {}) as { move?: number | readonly number[] }
  return [move].flat()
}

/** Returns the skin in the pack of that number. Without a number the event must sell only one skin. */
export function skinSold(event: string, pack?: string): string | undefined {
  const skins = skinsSold(event)
  const skin = pack || skins.length === 1 ? skins[Number(pack ?? 1) - 1] : undefined
  return skin === undefined ? undefined : String(skin)
}

interface Sale {
  readonly move?: number | readonly (number | readonly number[])[]
  readonly show?: readonly number[]
}
const sales = (): readonly Sale[] => eventTables.map(({ rows }) => rows as Sale)

/** skins of partners; passes also sell looks for the hero, and have signs of their own */
const OF_PARTNER = /^610/

/** Returns the effects on the home page that show a skin: their ids and the skins. */
export const skinIcons = (): readonly (readonly [effect: number, skin: number])[] =>
  sales()
    .flatMap(({ move, show }) =>
      Array.isArray(move) && Array.isArray(show)
        ? show.map((effect, at) => [effect, [move[at]].flat()[0] as number] as const)
        : [],
    )
    .filter(([, skin]) => OF_PARTNER.test(String(skin)))

const BACK_DECORATION = '607'
/** size of the guest on the strip */
const GUEST = 130
const guestFor = (skin: string): Drawing =>
  skin.startsWith(BACK_DECORATION) ? backPicture(Number(skin), GUEST) : portrait(figureFor(skin), GUEST)

/** The window writes the name beside the guest. */
function strip(name: string, skin: string | undefined): Drawing {
  const land = landscape(`preview ${name}`, WIDTH, STRIP * 2, {
    mood: chosen(MOODS, name),
    ground: 'clouds',
    horizon: 0.5,
  })
  return composed(WIDTH, STRIP, () => [
    part(land, { x: 0, y: -60 }),
    skin ? part(guestFor(skin), { x: 36, y: 8 }) : '',
    `<path d="M0 ${STRIP - 3}H${WIDTH}" stroke="#e8b550" stroke-width="6"/>`,
  ])
}

const TAB = 104
/** Draws a skin's head on its tab. */
function faceTab(skin: string | undefined, isOn: boolean): Drawing {
  const head = portrait(figureFor(skin ?? ''), TAB - 26)
  return composed(TAB, TAB, () => [
    part(stretched(kitSkin(isOn ? 'tabOn' : 'tabOff'), TAB, TAB), { x: 0, y: 0 }),
    part(head, { x: 13, y: 12 }),
  ])
}

/** `path`: within the folder "yunying" of the pictures; returns undefined for banners of other events */
export function skinPicture(path: string): Drawing | undefined {
  const [, ground] = /^bgs\/(\d+)$/.exec(path) ?? []
  if (ground && skinsSold(ground).length > 0) {
    return landscape(`skins ${ground}`, WIDTH, TALL, { mood: chosen(MOODS, ground), ground: 'terrace', horizon: 0.66 })
  }
  const [, look, number, owner = ''] = /^tag\/tab_([hl])_(\d+)_(\d+)$/.exec(path) ?? []
  if (number) {
    return faceTab(skinSold(owner, number), look === 'l')
  }
  const [, what, event = '', pack] = /^tag\/(img|bgs|bg)_(\d+)(?:_(\d+))?$/.exec(path) ?? []
  if (what === undefined) {
    return undefined
  }
  const skin = skinSold(event, pack)
  if (what === 'bg' && skin === undefined) {
    return undefined
  }
  const words = (skin && nameOfThing(skin)) ?? nameOfEvent(event) ?? '皮肤预览'
  return what === 'bgs' ? strip(words, skin) : title(words, 72)
}

export const pictures: Pictures = [
  [/^yunying12_1#img_yulan/, () => title('皮肤预览', 72)],
  [/^yunying36_1\/yunying36_1_bg#bg_pfyl$/, () => strip('kind 36', undefined)],
]
