// Skins that are for sale: their names and the land behind them.
import { allTables } from '../../world/tables'
import { composed, type Drawing, landscape, type Pictures, part } from '../drawing'
import type { Mood } from '../kit/scenery'
import { nameOfEvent, nameOfThing } from '../named'
import { figureFor } from '../people'
import { chosen, figure, title } from '../signs'

const WIDTH = 720
/** over the fight that shows a skin */
const STRIP = 150
const MOODS: readonly Mood[] = ['dusk', 'night', 'demon', 'dawn']

/** the skin that an event sells, or the one in the pack of that number */
export function skinSold(event: string, pack?: string): string | undefined {
  const config = allTables.find(
    ({ table, subTable, rows }) => table === event && subTable === 'Config' && 'move' in rows,
  )
  const { move } = (config?.rows ?? {}) as { move?: number | readonly number[] }
  const skin = Array.isArray(move) ? move[Number(pack ?? 1) - 1] : move
  return skin === undefined ? undefined : String(skin)
}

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

/** `path`: inside the folder "yunying" of the pictures */
export function skinPicture(path: string): Drawing | undefined {
  const [, what, event = '', pack] = /^tag\/(img|bgs)_(\d+)(?:_(\d+))?$/.exec(path) ?? []
  if (what === undefined) {
    return undefined
  }
  const skin = skinSold(event, pack)
  const words = (skin && nameOfThing(skin)) ?? nameOfEvent(event) ?? '皮肤预览'
  return what === 'img' ? title(words, 72) : strip(words, skin)
}

export const pictures: Pictures = [
  [/^yunying12_1#img_yulan/, () => title('皮肤预览', 72)],
  [/^yunying(\d+)_1\/yunying\1_1_bg#bg_pfyl/, ([, kind = '']) => strip(`kind ${kind}`, undefined)],
]
