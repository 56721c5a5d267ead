/*
 * Builds a team record from a fight row, so that monsters can enter a battle in the same form as a
 * player's team. makeMonsterTeam walks the formation, drops those that can't fight and has the
 * rest assembled from the fight row, which gives level and attributes, and the unit's own row,
 * which gives skills and looks. Results that depend on the row alone are kept between calls and
 * shared by the teams built from it.
 */
import { copyOfAttributes } from './attributes'
import type { BattleCfg, FightRow, UnitRow } from './BattleCfg'
import type { AttributeRecord, TeamRecord, UnitRecord } from './BattleInput'
import { BattleLog } from './battleLog'
import { IsLead } from './Commfunc'
import { ATTRIBUTE_ID } from './FightConst'

const HP = '1001'
const ATTACK = '1002'
/** Skill ids that begin with this digit work outside battles. */
const OUTSIDE_BATTLE = '7'

export interface MonsterOptions {
  /** HP left from an earlier battle, by slot */
  hps?: { readonly [slot: string]: number }
  /** the idle blessing weakens every monster */
  hpFactor?: number
}

const worksInBattle = (skill: number): boolean => !String(skill).startsWith(OUTSIDE_BATTLE)

/** Attributes at full strength and skills follow from the row alone: the same in each of its fights, by slot. */
type Kept<T> = WeakMap<FightRow, { [slot: number]: T }>
/**
 * Weak keys let the kept values go when the fight row itself is no longer used.
 */
const keptAttributes: Kept<AttributeRecord> = new WeakMap()
const keptSkills: Kept<UnitRecord['skills']> = new WeakMap()

/**
 * Makes a value on the first request for a row and slot and hands out that same object afterwards,
 * so callers must not change it.
 */
function keep<T>(kept: Kept<T>, fight: FightRow, slot: number, make: () => T): T {
  const bySlot = kept.get(fight) ?? {}
  kept.set(fight, bySlot)
  bySlot[slot] ??= make()
  return bySlot[slot]
}

/** The monsters of a fight as a team. Monsters without HP or without a row stay out. */
export function makeMonsterTeam(fight: FightRow, cfg: BattleCfg, options: MonsterOptions = {}): TeamRecord {
  const stance: { [slot: string]: UnitRecord } = {}
  const { hpFactor = 1 } = options
  // Slot 0 is the key for the attributes shared by monsters without a special entry.
  const common = attributesOf(fight, hpFactor, 0)
  let level = 0
  for (const [code, slot] of fight.formation) {
    const isLead = IsLead(code)
    const row = isLead ? cfg.row('Role', 'Occupation', code) : cfg.row('Partner', 'Partner', code)
    if (!row) {
      BattleLog(2, `code: ${code}异兽没有配置`)
      continue
    }
    // HP carried over from an earlier battle comes before the row's own. A carried 0 counts too,
    // so a fallen monster is dropped below; undefined passes the check.
    const hp = options.hps?.[slot] ?? row.attribute?.[ATTRIBUTE_ID.CURRENT_HP]
    if (hp !== undefined && hp <= 0) {
      BattleLog(1, `code: ${code}异兽血量为0， 战斗过滤掉`)
      continue
    }
    // Only a lead that takes part sets the team's level; without one it stays 0.
    level = isLead ? (fight.level ?? 1) : level
    stance[slot] = monster(
      fight,
      cfg,
      row,
      slot,
      hp,
      fight.special?.[slot] ? attributesOf(fight, hpFactor, slot) : common,
    )
  }
  const { id, name = '', power = '', head_id = 0 } = fight
  const face = { sex: 1, skin: 1, head: String(head_id), head_frame: '0' }
  return { stance, playinfos: { level, refining_level: 0, name, role_id: String(id), power: String(power), ...face } }
}

/** The attributes of the boss at a slot, or those that all other foes share. They are never changed. */
const attributesOf = (fight: FightRow, hpFactor: number, slot: number): AttributeRecord =>
  hpFactor === 1
    ? keep(keptAttributes, fight, slot, () => multiplied(fight, 1, slot))
    : multiplied(fight, hpFactor, slot)

/**
 * Works on a copy, so the row keeps its numbers. With special [2, 3, 1.5] and hpFactor 0.5, HP
 * 1001 becomes 1501 and attack 101 becomes 151; the leading 2 is the scale, read in monster().
 */
function multiplied(fight: FightRow, hpFactor: number, slot: number): AttributeRecord {
  const [, hpTimes = 1, attackTimes = 1] = fight.special?.[slot] ?? []
  const attributes = copyOfAttributes(fight.attribute)
  attributes[HP] = Math.floor((attributes[HP] ?? 0) * hpTimes * hpFactor)
  attributes[ATTACK] = Math.floor((attributes[ATTACK] ?? 0) * attackTimes)
  return attributes
}

function monster(
  fight: FightRow,
  cfg: BattleCfg,
  row: UnitRow,
  slot: number,
  hp: number | undefined,
  base_attribute: AttributeRecord,
): UnitRecord {
  const special = fight.special?.[slot]
  const [scale = 1] = special ?? []
  const skin = fight.enemy_skin?.[slot] ?? 0
  return {
    pos: slot,
    code: row.id,
    base_attribute,
    skills: keep(keptSkills, fight, slot, () => monsterSkills(fight, cfg, row, slot, skin)),
    level: fight.level ?? 1,
    hp,
    scale,
    isBoss: special !== undefined,
    name: IsLead(row.id) ? fight.name : row.name,
    orienta: row.orienta,
    skin: row.skin_group?.[skin] ?? row.id,
    ...(IsLead(row.id) ? { refining_level: 0 } : { star: fight.star }),
  }
}

function monsterSkills(fight: FightRow, cfg: BattleCfg, row: UnitRow, slot: number, skin: number) {
  const skills: { [skill: string]: number } = {}
  const unlock = cfg.single('Partner', 'Config')?.skill_unlock ?? []
  row.skill?.forEach((skill, at) => {
    // A skill opens at the threshold of the same index: with skill_unlock [0, 2, 4] and break
    // level 2, the first two count. A skill without a threshold stays out.
    const from = unlock[at]
    if (skill && from !== undefined && from <= (fight.break_level ?? 0) && worksInBattle(skill)) {
      skills[skill] = 1
    }
  })
  // These may add skills or replace the level 1 set above.
  for (const [skill, level] of fight.enemy_skill?.[slot] ?? []) {
    skills[skill] = level
  }
  const ofSkin = skin > 0 ? cfg.row('Partner', 'PartnerSkin', row.skin_group?.[skin] ?? 0)?.skill : undefined
  // Written last, so the skin's skill and the normal attack end at level 1 whatever was set
  // before.
  for (const skill of [ofSkin, row.normal_attack]) {
    if (skill) {
      skills[skill] = 1
    }
  }
  return skills
}
