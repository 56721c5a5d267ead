import type { StatusEffectLookRow, StatusLookRow } from '../../../src/battle/tables'
import { STATUS } from '../battle/statuses'
import { AT_FACE, AT_GROUND, BADGE, BESIDE_HEAD, COUNTED, effect, LASTING, OVER_HEAD, UNDER } from './effects'

const FIRST_PART = 101
/** Looks that stay while a status lasts. Badges of good statuses have a golden rim, the others one of fire. */
const STATUS_LOOKS: readonly (readonly [status: number, effect: number])[] = [
  [STATUS.BURN, effect('burn_fire', AT_GROUND)],
  [STATUS.POISON, effect('burn_jade', AT_GROUND)],
  [STATUS.BLEED, effect('bleedBadge_fire', COUNTED)],
  [STATUS.STUN, effect('stun_gold', OVER_HEAD)],
  [STATUS.TAUNT, effect('tauntBadge_fire', BADGE)],
  [STATUS.SHIELD, effect('ward_sky', LASTING)],
  [STATUS.REGROWTH, effect('regrowthBadge_gold', BADGE)],
  [STATUS.FURY, effect('furyBadge_gold', COUNTED)],
  [STATUS.ARMOUR_DOWN, effect('armourBadge_fire', BADGE)],
  [STATUS.INSIGHT, effect('insightBadge_gold', BADGE)],
  [STATUS.SLEEP, effect('doze_sky', BESIDE_HEAD)],
  [STATUS.WEARY, effect('wearyBadge_fire', COUNTED)],
  [STATUS.CHARM, effect('bewitched_violet', AT_FACE)],
  [STATUS.DROUGHT, effect('droughtBadge_fire', BADGE)],
  [STATUS.HIDDEN, effect('shade_violet', UNDER)],
  [STATUS.BARRIER, effect('ward_gold', LASTING)],
  [STATUS.TIDE, effect('tideBadge_gold', COUNTED)],
  [STATUS.SATED, effect('satedBadge_gold', BADGE)],
  [STATUS.CHILL, effect('chillBadge_fire', COUNTED)],
  [STATUS.SEALED, effect('sealedBadge_fire', BADGE)],
  [STATUS.GATE, effect('gateBadge_gold', BADGE)],
  [STATUS.CLOUD, effect('cloudBadge_gold', BADGE)],
  [STATUS.KIN, effect('kinBadge_gold', COUNTED)],
]
export const statusLooks = (): Pick<StatusEffectLookRow, 'id' | 'cid' | 'effect'>[] =>
  STATUS_LOOKS.map(([id, shown]) => ({ id, cid: FIRST_PART, effect: shown }))

/** A hidden unit is shown as a shadow; if it were invisible, it would look dead. */
export const statusFigures = (): StatusLookRow[] => [{ id: STATUS.HIDDEN, opacity: 80 }]
