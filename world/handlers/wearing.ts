import type { Draft, Message } from '../../proto'
import { kindOf } from '../../src/app/cfg/kinds'
import type { ImageRow } from '../../src/app/cfg/rows'
import { SystemType } from '../../src/app/items/GameEnum'
import { cfg } from '../config'
import { ModuleId } from '../modules'
import { type Player, Tip } from '../Player'

type Hero = Draft<Message<'Role'>>

/** Fields with lists of looks that have stars; the first of a list is worn. */
export const LISTS = {
  [SystemType.Image]: 'dresses',
  [SystemType.Rider]: 'horses',
  [SystemType.BackDecoration]: 'wings',
} as const
/** kind of any other look -> the hero's field with the worn one */
const WORN: { readonly [kind: string]: keyof Hero } = {
  [SystemType.Head]: 'head',
  [SystemType.HeadFrame]: 'head_frame',
  [SystemType.Title]: 'title',
  [SystemType.ExploreBg]: 'explore_bg',
  [SystemType.FarmBg]: 'farm_bg',
  [SystemType.CallingCard]: 'calling_card',
}
const TABLES = {
  [SystemType.Head]: 'Head',
  [SystemType.Image]: 'RoleSkin',
  [SystemType.HeadFrame]: 'HeadFrame',
  [SystemType.Title]: 'Title',
  [SystemType.Rider]: 'MountSkin',
  [SystemType.BackDecoration]: 'BackDecoration',
  [SystemType.ExploreBg]: 'ExploreMap',
  [SystemType.FarmBg]: 'FarmMap',
  [SystemType.CallingCard]: 'CallingCard',
} as const

export function lookRow(player: Player, code: number): ImageRow {
  const table = TABLES[kindOf(code) as keyof typeof TABLES]
  return (table && cfg.get('Image').get(table).get(code)) ?? player.refuse(Tip.unknownRequest)
}

export const lookRows: readonly ImageRow[] = Object.values(TABLES).flatMap(
  (table) => cfg.get('Image').get(table).values as ImageRow[],
)

/** Codes of looks that every player has. */
export const plainLooks: readonly number[] = lookRows.filter(({ unlock }) => unlock === 1).map(({ id }) => id)

const BUBBLES = ModuleId.ChatBubbleModel

/** Whether the player has a look or wears it. */
export function owns(player: Player, code: number): boolean {
  const { looks, hero } = player.facts
  const list = LISTS[kindOf(code) as keyof typeof LISTS]
  const field = WORN[kindOf(code)]
  const isThere = list ? hero[list]?.some(({ key }) => key === code) : field && hero[field] === code
  return !!isThere || (looks[code] ?? 0) > player.world.now() || player.get(BUBBLES, code) > 0
}

/** Puts on a look that the player owns. */
export function wear(player: Player, code: number): void {
  const { looks } = player.state
  lookRow(player, code)
  if (!((looks[code] ?? 0) > player.world.now())) {
    player.refuse(Tip.unknownRequest)
  }
  putOn(player, code)
}

function putOn({ state: { hero } }: Player, code: number): void {
  const list = LISTS[kindOf(code) as keyof typeof LISTS]
  const field = WORN[kindOf(code)]
  if (list) {
    const own = (hero[list] ?? []).filter(({ key }) => key !== 0)
    const worn = own.find(({ key }) => key === code) ?? { key: code, value: 0 }
    hero[list] = [worn, ...own.filter((one) => one !== worn)]
  } else if (field) {
    Object.assign(hero, { [field]: code })
  }
}

/** Removes a look. If it was worn, the hero wears a look of all players, or the one before. */
export function lose(player: Player, code: number): void {
  const { hero } = player.state
  const kind = kindOf(code)
  const list = LISTS[kind as keyof typeof LISTS]
  const field = WORN[kind]
  const isWorn = list ? hero[list]?.[0]?.key === code : field !== undefined && hero[field] === code
  if (list) {
    const star = hero[list]?.find(({ key }) => key === code)?.value ?? 0
    player.state.lookStars = { ...player.state.lookStars, ...(star > 0 && { [code]: star }) }
    hero[list] = hero[list]?.filter(({ key }) => key !== code)
  }
  const before = list && hero[list]?.find(({ key }) => key !== 0)?.key
  const other = plainLooks.find((one) => kindOf(one) === kind) ?? before
  if (isWorn && other) {
    putOn(player, other)
  } else if (isWorn && list) {
    takeOff(player, kind as keyof typeof LISTS)
  }
}

/** Takes off the worn look: an empty entry comes first in the list. */
export function takeOff(player: Player, kind: keyof typeof LISTS): void {
  const list = LISTS[kind]
  const { hero } = player.state
  hero[list] = [{ key: 0, value: 0 }, ...(hero[list] ?? []).filter(({ key }) => key !== 0)]
}
