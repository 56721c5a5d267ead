import type {
  ActionData,
  AttachBatch,
  AttachData,
  AttackData,
  AttackOutcome,
  ChangeData,
  DamageResult,
  DeathRecord,
  DefenceData,
  DispelData,
  HealData,
  HealOutcome,
  HealResult,
  HitData,
  HpChange,
  Immunity,
  PatientData,
  ReviveRecord,
} from '../skills/records'
import type { Status } from '../skills/Status'
import type { BattleField } from './BattleField'
import type { BattleUnit } from './units/BattleUnit'

/** Ids below 10 are raised on the field, all others on a unit. */
export const BattleEvent = {
  BATTLE_START: 1,
  ROUND_START: 2,
  ROUND_END: 3,
  BATTLE_END: 9,
  ACTION_START: 10,
  ACTION_END: 11,
  HP_CHANGED: 12,
  BEFORE_ATTACH_STATUS: 13,
  ATTACH_STATUS: 14,
  DETACH_STATUS: 15,
  AFTER_REVIVE: 16,
  BEFORE_DOT_ATTACK: 17,
  BEFORE_REVIVE: 18,
  DOT_INIT: 19,
  REALITY_MARBLE_END: 20,
  GIVE_STATUS: 21,
  BEFORE_HP_CHANGE: 22,
  CONFIRMED_DEAD: 23,
  DISPEL_STATUS: 24,
  BE_DISPEL_STATUS: 25,
  BEFORE_HIT_STATUS: 26,
  REALITY_MARBLE_START: 27,
  STATUS_END: 28,
  IMMUNIZE_STATUS: 29,
  BEFORE_ACTION: 30,
  SELF_HARMING: 31,
  BEFORE_ATTACH_STATUS_SINGLE: 32,
  BEFORE_ATTACK: 100,
  AFTER_ATTACK: 101,
  BEFORE_DAMAGE: 102,
  AFTER_DAMAGE: 103,
  AFTER_KILL: 104,
  BEFORE_HEAL: 108,
  AFTER_HEAL: 109,
  BEFORE_CURE: 110,
  AFTER_CURE: 111,
  BEFORE_ATTACK_INDIRECT: 112,
  AFTER_ATTACK_INDIRECT: 113,
  BEFORE_DAMAGE_INDIRECT: 114,
  AFTER_DAMAGE_INDIRECT: 115,
  BEFORE_HEAL_INDIRECT: 116,
  AFTER_HEAL_INDIRECT: 117,
  BEFORE_CURE_INDIRECT: 118,
  AFTER_CURE_INDIRECT: 119,
  ATTACK_SUCCESS: 120,
  DAMAGE_SUCCESS: 121,
  BEFORE_BE_ATTACKED: 200,
  AFTER_BE_ATTACKED: 201,
  BEFORE_INJURED: 202,
  AFTER_INJURED: 203,
  BE_KILLED: 204,
  BEFORE_BE_HEALED: 208,
  AFTER_BE_HEALED: 209,
  BEFORE_BE_CURED: 210,
  AFTER_BE_CURED: 211,
  BEFORE_BE_ATTACKED_INDIRECT: 212,
  AFTER_BE_ATTACKED_INDIRECT: 213,
  BEFORE_INJURED_INDIRECT: 214,
  AFTER_INJURED_INDIRECT: 215,
  BEFORE_BE_HEALED_INDIRECT: 216,
  AFTER_BE_HEALED_INDIRECT: 217,
  BEFORE_BE_CURED_INDIRECT: 218,
  AFTER_BE_CURED_INDIRECT: 219,
  BE_ATTACKED_SUCCESS: 220,
  INJURED_SUCCESS: 221,
  BEFORE_BE_KILL: 222,
  BATTLE_AFTER: 999,
} as const

export type BattleEventName = keyof typeof BattleEvent
export type EventId = (typeof BattleEvent)[BattleEventName]

/** Event id to event name. */
export const BATTLE_EVENT: ReadonlyMap<number, BattleEventName> = new Map(
  Object.entries(BattleEvent).map(([name, id]) => [id, name as BattleEventName]),
)

/** A skill effect's `sort` below this is an active routine; above it, `sort` / 1000 is the event it waits for. */
export const EVENT_MASK_SORT = 1000

type Hit = [attacker: BattleUnit, defender: BattleUnit, attack: AttackData, defence: DefenceData]
type HitTaken = [defender: BattleUnit, attacker: BattleUnit, attack: AttackData, defence: DefenceData]
type Damaged = [attacker: BattleUnit, defender: BattleUnit, result: DamageResult]
type Injured = [defender: BattleUnit, attacker: BattleUnit, result: DamageResult]
type Cure = [healer: BattleUnit, patient: BattleUnit, heal: HealData, patientData: PatientData]
type CureTaken = [patient: BattleUnit, healer: BattleUnit, heal: HealData, patientData: PatientData]
type Cured = [healer: BattleUnit, patient: BattleUnit, result: HealResult]
type Healed = [patient: BattleUnit, healer: BattleUnit, result: HealResult]
type Death = [unit: BattleUnit, killer: BattleUnit | undefined, change: ChangeData]

/** The arguments of each event's listeners. */
export interface EventArgs {
  [BattleEvent.BATTLE_START]: [field: BattleField]
  [BattleEvent.ROUND_START]: [field: BattleField, round: number]
  [BattleEvent.ROUND_END]: [field: BattleField, round: number]
  [BattleEvent.BATTLE_END]: []
  [BattleEvent.ACTION_START]: [unit: BattleUnit, action?: ActionData]
  [BattleEvent.ACTION_END]: [unit: BattleUnit, action: Partial<ActionData>]
  [BattleEvent.HP_CHANGED]: [unit: BattleUnit, hpBefore: number, change: ChangeData]
  [BattleEvent.BEFORE_ATTACH_STATUS]: [acceptor: BattleUnit, batch: AttachBatch, immune: Immunity[]]
  [BattleEvent.ATTACH_STATUS]: [acceptor: BattleUnit, status: Status, attach: AttachData]
  [BattleEvent.DETACH_STATUS]: [unit: BattleUnit, status: Status]
  [BattleEvent.AFTER_REVIVE]: [unit: BattleUnit, revive: ReviveRecord]
  [BattleEvent.BEFORE_DOT_ATTACK]: [attack: AttackData]
  [BattleEvent.BEFORE_REVIVE]: [revive: ReviveRecord]
  [BattleEvent.DOT_INIT]: [attack: AttackData]
  [BattleEvent.REALITY_MARBLE_END]: [owner: BattleUnit, target: BattleUnit]
  [BattleEvent.GIVE_STATUS]: [giver: BattleUnit, acceptor: BattleUnit, status: Status, attach: AttachData]
  [BattleEvent.BEFORE_HP_CHANGE]: [unit: BattleUnit, hpChange: HpChange, change: ChangeData]
  [BattleEvent.CONFIRMED_DEAD]: [unit: BattleUnit, death: DeathRecord]
  [BattleEvent.DISPEL_STATUS]: [dispeller: BattleUnit, target: BattleUnit, status: Status, dispel: DispelData]
  [BattleEvent.BE_DISPEL_STATUS]: [target: BattleUnit, dispeller: BattleUnit, status: Status, dispel: DispelData]
  [BattleEvent.BEFORE_HIT_STATUS]: [giver: BattleUnit, acceptor: BattleUnit, hit: HitData]
  [BattleEvent.REALITY_MARBLE_START]: [owner: BattleUnit, target: BattleUnit]
  [BattleEvent.STATUS_END]: [unit: BattleUnit, status: Status]
  [BattleEvent.IMMUNIZE_STATUS]: [acceptor: BattleUnit, immunity: Immunity, giver: BattleUnit]
  [BattleEvent.BEFORE_ACTION]: [unit: BattleUnit]
  [BattleEvent.SELF_HARMING]: [unit: BattleUnit, harm: ChangeData]
  [BattleEvent.BEFORE_ATTACH_STATUS_SINGLE]: [acceptor: BattleUnit, statusId: number, giver: BattleUnit]
  [BattleEvent.BEFORE_ATTACK]: [attacker: BattleUnit, attack: AttackData]
  [BattleEvent.AFTER_ATTACK]: [attacker: BattleUnit, outcome: AttackOutcome]
  [BattleEvent.BEFORE_DAMAGE]: Hit
  [BattleEvent.AFTER_DAMAGE]: Damaged
  [BattleEvent.AFTER_KILL]: [killer: BattleUnit, dead: BattleUnit, change: ChangeData]
  [BattleEvent.BEFORE_HEAL]: [healer: BattleUnit, heal: HealData]
  [BattleEvent.AFTER_HEAL]: [healer: BattleUnit, outcome: HealOutcome]
  [BattleEvent.BEFORE_CURE]: Cure
  [BattleEvent.AFTER_CURE]: Cured
  [BattleEvent.BEFORE_ATTACK_INDIRECT]: [attacker: BattleUnit, attack: AttackData]
  [BattleEvent.AFTER_ATTACK_INDIRECT]: [attacker: BattleUnit, results: DamageResult[]]
  [BattleEvent.BEFORE_DAMAGE_INDIRECT]: Hit
  [BattleEvent.AFTER_DAMAGE_INDIRECT]: Damaged
  [BattleEvent.BEFORE_HEAL_INDIRECT]: [healer: BattleUnit, heal: HealData]
  [BattleEvent.AFTER_HEAL_INDIRECT]: [healer: BattleUnit, outcome: HealOutcome]
  [BattleEvent.BEFORE_CURE_INDIRECT]: Cure
  [BattleEvent.AFTER_CURE_INDIRECT]: Cured
  [BattleEvent.ATTACK_SUCCESS]: [attacker: BattleUnit, outcome: AttackOutcome]
  [BattleEvent.DAMAGE_SUCCESS]: [attacker: BattleUnit, outcome: AttackOutcome]
  [BattleEvent.BEFORE_BE_ATTACKED]: [defender: BattleUnit, attacker: BattleUnit, attack: AttackData]
  [BattleEvent.AFTER_BE_ATTACKED]: Injured
  [BattleEvent.BEFORE_INJURED]: HitTaken
  [BattleEvent.AFTER_INJURED]: Injured
  [BattleEvent.BE_KILLED]: Death
  [BattleEvent.BEFORE_BE_HEALED]: [patient: BattleUnit, healer: BattleUnit, heal: HealData]
  [BattleEvent.AFTER_BE_HEALED]: Healed
  [BattleEvent.BEFORE_BE_CURED]: CureTaken
  [BattleEvent.AFTER_BE_CURED]: Healed
  [BattleEvent.BEFORE_BE_ATTACKED_INDIRECT]: [defender: BattleUnit, attacker: BattleUnit, attack: AttackData]
  [BattleEvent.AFTER_BE_ATTACKED_INDIRECT]: Injured
  [BattleEvent.BEFORE_INJURED_INDIRECT]: HitTaken
  [BattleEvent.AFTER_INJURED_INDIRECT]: Injured
  [BattleEvent.BEFORE_BE_HEALED_INDIRECT]: [patient: BattleUnit, healer: BattleUnit, heal: HealData]
  [BattleEvent.AFTER_BE_HEALED_INDIRECT]: Healed
  [BattleEvent.BEFORE_BE_CURED_INDIRECT]: CureTaken
  [BattleEvent.AFTER_BE_CURED_INDIRECT]: Healed
  [BattleEvent.BE_ATTACKED_SUCCESS]: Injured
  [BattleEvent.INJURED_SUCCESS]: Injured
  [BattleEvent.BEFORE_BE_KILL]: Death
  [BattleEvent.BATTLE_AFTER]: []
}
