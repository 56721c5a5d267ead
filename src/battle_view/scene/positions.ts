import { zq } from '../../app/zq'
import { isRivalSlot } from '../../battle/slots'
import type { IdleRoom } from '../../battle/tables'
import { DisplayUtils } from '../../ui/display/DisplayUtils'

export type Place = [x: number, y: number]

const known = { idle: new Map<string, Place>(), fight: new Map<string, Place>() }
const middles = new Map<string, Place>()
/** the values from which the known places were worked out */
let basis: { config?: object | null; height?: number } = {}

export function clearPositions(): void {
  known.idle.clear()
  known.fight.clear()
  middles.clear()
}

/** Slots are worked out once for each kind of scene, and anew when the window has another size. */
function keepUpToDate(): void {
  const { height } = DisplayUtils.getSafeSize()
  const config = positions()
  if (basis.height !== height || basis.config !== config) {
    basis = { config, height }
    clearPositions()
  }
}

const positions = () => zq.cfg.get('Fight').get('FightPosConfig')

const NO_ROOM: IdleRoom = { land: 0, rise: 0, apart: 0, size: 0 }

/** The room that the idle battle gets on a tall screen. */
export function idleRoom(): IdleRoom {
  const tall = positions()?.idle_tall
  const spare = DisplayUtils.getSafeSize().height - (tall?.from ?? Number.POSITIVE_INFINITY)
  if (!tall || spare <= 0) {
    return NO_ROOM
  }
  const { land, most_land = Number.POSITIVE_INFINITY, rise, apart, size } = tall
  return { land: Math.min(spare * land, most_land), rise: spare * rise, apart: spare * apart, size: spare * size }
}

/** figures fill the stage: they are drawn smaller, as other views want them */
const ON_STAGE = 1.3

/** of a figure drawn at size 1 */
const HEAD = 140

export const figureSize = (idle: boolean): number =>
  ON_STAGE * (idle ? Math.min((positions()?.idle_size ?? 1) + idleRoom().size, 1) : 1)

/** heights above the feet: of the bar over a head, and of the name above it */
const [PLATE, NAME] = [142, 32] as const
const [SAME_COLUMN, MOST_ROOM] = [90, 1.16] as const

/**
 * By how much units on these slots of the idle scene can be larger, so that their names stay below the feet of the units
 * behind.
 */
export function roomFor(slots: readonly number[]): number {
  const { our_pos, enemy_pos, idle_pos, idle_size = 1 } = positions() ?? {}
  const places = slots.flatMap((slot) => [idle_pos?.[slot] ?? our_pos?.[slot] ?? enemy_pos?.[slot] ?? []])
  const gaps = places.flatMap(([x = 0, y = 0], at) =>
    places
      .slice(at + 1)
      .filter(([other = 0]) => Math.abs(other - x) < SAME_COLUMN)
      .map(([, other = 0]) => Math.abs(other - y)),
  )
  const room = (Math.min(...gaps) - NAME) / (PLATE * ON_STAGE * idle_size)
  return Math.min(MOST_ROOM, Math.max(1, room))
}

/** How much higher than over a figure of size 1 things float over the head of one on the idle scene. */
export const headRise = (): number => HEAD * (figureSize(true) - 1)

/** Height of the battle's centre above the lower edge of the safe area. */
export const centreOf = (idle: boolean): number => {
  const config = positions()
  return idle ? (config?.idle_screen_center ?? 0) + idleRoom().rise : (config?.screen_center ?? 0)
}

/** A height above the battle's centre as a scene counts it: from the middle of the screen. */
export function calcCenterOffYByBottom(centre: number, y: number): number {
  return y + centre - DisplayUtils.getSafeSize().height / 2
}

/** Without the cache. */
export function getUnitWorldPos(slot: number | string, idle = true): Place {
  const config = positions()
  const places = isRivalSlot(Number(slot)) ? config?.enemy_pos : config?.our_pos
  const [x, y] = (idle ? config?.idle_pos?.[slot] : undefined) ?? places?.[slot] ?? [0, 0]
  return [x, calcCenterOffYByBottom(centreOf(idle), idle ? y * (1 + idleRoom().apart) : y)]
}

/** The place of a slot on a scene; a new object, which callers may change. */
export function getIdxPos(slot: number | string | null | undefined, idle = false): Place {
  if (!slot) {
    return [0, 0]
  }
  keepUpToDate()
  const places = idle ? known.idle : known.fight
  let place = places.get(String(slot))
  if (!place) {
    place = getUnitWorldPos(slot, idle)
    places.set(String(slot), place)
  }
  return [...place]
}

/** The middle of a side's front slots. */
export function getIdxsMiddle(idle: boolean, own = true): Place {
  keepUpToDate()
  const key = `${idle} ${own}`
  let middle = middles.get(key)
  if (!middle) {
    const [first, second, third] = [1, 2, 3].map((slot) => getIdxPos(slot + (own ? 0 : 100), idle)) as [
      Place,
      Place,
      Place,
    ]
    middle = [(first[0] + third[0]) / 2, (first[1] + second[1]) / 2]
    middles.set(key, middle)
  }
  return [...middle]
}
