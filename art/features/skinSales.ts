// Skins on sale: their names, and the lands behind them.
import { eventTables } from '../../world/tables'
import { composed, type Drawing, skin as kitSkin, landscape, type Pictures, part, stretched } from '../drawing'
import type { Mood } from '../kit/land/light'
import { nameOfEvent, nameOfThing } from '../named'
import { figureFor } from '../people'
import { chosen, figure, portrait, title } from '../signs'

const WIDTH = 720
/** height of the strip above the fight that shows a skin */
const STRIP = 150
/** height of the land behind a skin, for the tallest phones */
const TALL = 1000
const MOODS: readonly Mood[] = ['dusk', 'night', 'demon', 'dawn']

/** Returns the skin that an event sells, or the one in the pack of that number. */
export function skinSold(event: string, pack?: string): string | undefined {
  const config = eventTables.find(
    ({ table, subTable, rows }) => table === event && subTable === 'Config' && 'move' in rows,
  )
  const { move } = (config?.rows ?? {}) as { move?: number | readonly number[] }
  const skin = Array.isArray(move) ? move[Number(pack ?? 1) - 1] : move
  return skin === undefined ? undefined : String(skin)
}

interface Sale {
  readonly move?: number | readonly (number | readonly number[])[]
  readonly show?: readonly number[]
}
const sales = (): readonly Sale[] => eventTables.map(({ rows }) => rows as Sale)

/** Returns the effects on the home page that show a skin: their ids and the skins. */
export const skinIcons = (): readonly (readonly [effect: number, skin: number])[] =>
  sales().flatMap(({ move, show }) =>
    Array.isArray(move) && Array.isArray(show)
      ? show.map((effect, at) => [effect, [move[at]].flat()[0] as number] as const)
      : [],
  )

function strip(name: string, skin: string | undefined): Drawing {
  const land = landscape(`preview ${name}`, WIDTH, STRIP * 2, {
    mood: chosen(MOODS, name),
    ground: 'clouds',
    horizon: 0.5,
  })
  const guest = skin ? figure(figureFor(skin), 260) : undefined
  return composed(WIDTH, STRIP, () => [
    part(land, { x: 0, y: -60 }),
    guest ? part(guest, { x: 10, y: 8 }) : '',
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
  if (ground && skinSold(ground)) {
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
  return what === 'bgs' ? strip(words, skin) : title(words.replace('·', ' '), 72)
}

export const pictures: Pictures = [
  [/^yunying12_1#img_yulan/, () => title('皮肤预览', 72)],
  [/^yunying(\d+)_1\/yunying\1_1_bg#bg_pfyl/, ([, kind = '']) => strip(`kind ${kind}`, undefined)],
]

export const names = ['gui/yunying/img/yunying36_1/yunying36_1_bg/bg_pfyl']
