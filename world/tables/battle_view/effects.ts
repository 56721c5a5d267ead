import type { EffectRow } from '../../../src/battle/tables'
import { FOREVER } from '../../../src/battle_view/rules'

type Place = Omit<EffectRow, 'id' | 'mc_name'>

const PLAYER_TOP = 1
const PLAYER_BOTTOM = 2
const SCENE_TOP = 3
const AT_FEET = 1
const OF_RECEIVER = 2
const FLIES = 1
const UPRIGHT = 5
/** half as high as a unit */
const CHEST = 72

/** On the target, and as large as the target. */
export const ON_TARGET: Place = {
  layer: PLAYER_TOP,
  effect_type: OF_RECEIVER,
  pos: AT_FEET,
  pos_offset: [[0, CHEST]],
}
/** Over all units, for effects that are larger than one unit. */
export const ABOVE_ALL: Place = { ...ON_TARGET, layer: SCENE_TOP, updown: 0 }
/** Flies from the releaser's hands to the target on a flat curve. */
export const FLYING: Place = {
  layer: SCENE_TOP,
  pos: AT_FEET,
  pos_offset: [[-42, CHEST + 6]],
  pos_offset_hit: [[0, CHEST]],
  track: FLIES,
  track_speed: [2, 1.5],
  berzier: [500, 130],
  updown: 0,
}
/** Thrown by the hero at the enemy that the player's taps and torches hit. */
export const THROWN: Place = {
  layer: SCENE_TOP,
  pos: AT_FEET,
  pos_offset: [[40, CHEST + 14]],
  pos_offset_hit: [[0, CHEST]],
  track: UPRIGHT,
  track_speed: [2, 1.3],
  updown: 0,
}
export const LASTING: Place = { ...ON_TARGET, play_times: FOREVER }
export const OVER_HEAD: Place = { ...LASTING, pos_offset: [[0, 138]] }
/** Beside the head, lower than the bar with its name. */
export const BESIDE_HEAD: Place = { ...LASTING, updown: 0, pos_offset: [[0, 50]], scale: 1.4 }
/** In front of the face. */
export const AT_FACE: Place = { ...LASTING, updown: 0, pos_offset: [[0, 96]], scale: 1.3 }
/** On the ground, behind the figure. */
export const UNDER: Place = { ...LASTING, layer: PLAYER_BOTTOM, pos_offset: [[0, 4]] }
/** Small, at the feet, beside others of its kind. */
export const BADGE: Place = { ...LASTING, updown: 0, pos_offset: [[0, 0]], scale: 0.95, is_sign: 1 }
export const COUNTED: Place = { ...BADGE, many_effect: ['effect', 'two', 'three', 'four', 'five'] }
export const AT_GROUND: Place = {
  ...LASTING,
  pos_offset: [[0, 34]],
  scale: 0.62,
  many_effect: ['one', 'two', 'effect'],
}

const rows: EffectRow[] = []
const ids = new Map<string, number>()
const FIRST = 1001

/** The effect's id. Effects that look alike and stand alike are one. */
export function effect(name: string, place: Place = ON_TARGET, id = FIRST + rows.length): number {
  const key = JSON.stringify([name, place])
  const known = ids.get(key)
  if (known !== undefined) {
    return known
  }
  ids.set(key, id)
  rows.push({ id, mc_name: name, ...place })
  return id
}

/** The playback names these effects by number: a charge, a death, a new unit. */
effect('levelUp_gold', { ...ON_TARGET, sound: 'fight_join' }, 1)
effect('depart_sky', { ...ON_TARGET, layer: SCENE_TOP, effect_type: 0, updown: 0, sound: 'fight_fall' }, 2)
effect('levelUp_jade', ON_TARGET, 3)

/** Called late, so that effects which other tables name are among the rows. */
export const effectRows = (): readonly EffectRow[] => rows
