/*
 * Turns the damage and heal results of a battle into the entries that its report shows, with
 * number style, amount, sign and label. Each maker returns a new object and leaves units and
 * results as they are. It reads the unit's HP at the moment of the call, so it matters when it is
 * called.
 */
import type { DamageResult, HealResult } from '../../skills/records'
import { IHurtSign } from '../BattleUtils'
import { HURT_TYPE } from '../FightConst'
import type { BattleUnit } from '../units/BattleUnit'
import type { HpRecord, HurtEntry } from './BattleRecord'

/** Tags of damage-over-time statuses that have a number style of their own. */
const DOT_TAGS = [1, 2, 3, 9]
/**
 * Base of the styles for tagged statuses: the tag is added, so tag 3 gives 4003.
 */
const DOT_TYPE = 4000

const HIT = Number(HURT_TYPE.Hurt)
const HEAL = Number(HURT_TYPE.Heal)

/** Until the HP really changes, both values are the unit's current HP. */
const hpOf = ({ hp, max_hp }: BattleUnit): HpRecord => ({ curHp: hp, preHp: hp, maxHp: max_hp })

/**
 * The first flag that holds wins: a critical hit that was also blocked is shown as a block.
 */
function hitType({ is_dodged, is_block, is_critical }: DamageResult): number {
  if (is_dodged) {
    return Number(HURT_TYPE.DODGE)
  }
  if (is_block) {
    return Number(HURT_TYPE.Block)
  }
  return is_critical ? Number(HURT_TYPE.BAOJI) : HIT
}

function indirectType({ skill_effect }: DamageResult): number {
  const status = skill_effect.owner_status
  // The order of DOT_TAGS decides, not that of the status: one with tags 9 and 2 gives 4002. Hits
  // without a status or a listed tag get the common indirect style.
  const tag = status && DOT_TAGS.find((one) => status.has_tag(one))
  return tag ? DOT_TYPE + tag : Number(HURT_TYPE.Indirect)
}

/** The hurt entries of the report, one kind of change each. */
export const hurtOf = {
  hit: (result: DamageResult): HurtEntry => ({
    hurt_type: hitType(result),
    hurt: result.damage,
    hurtSign: IHurtSign.Damage,
    name: '直接伤害',
    hpData: hpOf(result.defender),
  }),

  heal: (result: HealResult): HurtEntry => ({
    hurt_type: HEAL,
    hurt: result.heal,
    hurtSign: IHurtSign.Heal,
    name: '直接治疗',
    hpData: hpOf(result.patient),
  }),

  indirectHit: (result: DamageResult): HurtEntry => ({
    hurt_type: indirectType(result),
    hurt: result.damage,
    hurtSign: IHurtSign.Damage2,
    name: '间接伤害',
    hpData: hpOf(result.defender),
  }),

  indirectHeal: (result: HealResult): HurtEntry => ({
    hurt_type: HEAL,
    hurt: result.heal,
    hurtSign: IHurtSign.Heal2,
    name: '间接治疗',
    hpData: hpOf(result.patient),
  }),

  // The HP are those of the unit that took the damage; the one it stood in for is told by its
  // position alone.
  cover: ({ damage, defender }: DamageResult, covered: BattleUnit): HurtEntry => ({
    hurt_type: HIT,
    hurt: damage,
    hurtSign: IHurtSign.Intervene,
    name: '援护伤害',
    inter_aimidx: covered.pos,
    hpData: hpOf(defender),
  }),

  selfHarm: (unit: BattleUnit, damage: number): HurtEntry => ({
    hurt_type: HIT,
    hurt: damage,
    hurtSign: IHurtSign.SelfDamage,
    name: '自残伤害',
    hpData: hpOf(unit),
  }),

  // Only the maximum is read from the unit; its HP are told as a rise from 0 to `heal`.
  revive: (unit: BattleUnit, heal: number): HurtEntry => ({
    hurt_type: HEAL,
    hurt: heal,
    hurtSign: IHurtSign.Reborn,
    name: '复活治疗',
    hpData: { curHp: heal, preHp: 0, maxHp: unit.max_hp },
  }),

  // The change has a sign: a spare bar that goes from 500 to 300 gives -200. The common HP stay
  // equal.
  spareHp: (unit: BattleUnit, before: number, after: number): HurtEntry => ({
    hurt_type: HIT,
    hurt: after - before,
    hurtSign: IHurtSign.Damage,
    name: '备用血条变动',
    hpData: { ...hpOf(unit), curBackupHp: after, preBackupHp: before, maxBackupHp: unit.max_hp },
  }),
}
