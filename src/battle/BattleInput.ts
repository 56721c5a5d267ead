/** Attribute id to value; ids from 2000 up are fractions here (0.05 is 5 %). */
export type AttributeRecord = { readonly [attribute: string]: number | string }

/** One fighter as a line-up, a server or a fight's table describes it. */
export interface UnitRecord {
  /** slot 1 to 6, or the place within its kind for support units */
  pos: number
  code: number
  base_attribute: AttributeRecord
  /** skill id to level */
  skills: { readonly [skill: string]: number }
  level?: number
  star?: number
  refining_level?: number
  /** of fairies: others work out from it which skills they have */
  break_level?: number
  /** of divine powers: only shown */
  rule_level?: number
  /** starting HP; the maximum when absent */
  hp?: number
  maxHp?: number
  backupHp?: number
  maxBackupHp?: number
  scale?: number
  isBoss?: boolean
  name?: string
  orienta?: number
  skin?: number | string
  /** fairies and matrices: skill id and level in slot order */
  slot_skills?: readonly (readonly [skill: number, level: number])[]
}

/** The side's display information; the battle reads the level. */
export interface PlayInfos {
  level?: number
  [info: string]: unknown
}

export interface TeamRecord {
  stance: { readonly [slot: string]: UnitRecord }
  couple_stance?: readonly UnitRecord[]
  beauty_stance?: readonly UnitRecord[]
  matrix_stance?: readonly UnitRecord[]
  playinfos?: PlayInfos
}

export interface BattleInput {
  /** fight id */
  id: number
  seed: number
  round_max: number
  /** `VICTORY_CONDITION` */
  condition?: number
  challenge_team: TeamRecord
  rival_team: TeamRecord
  /** player against player: the PvP attributes count */
  pvp?: boolean
  /** the adding formulas in place of the multiplying ones */
  formulaFlag?: boolean
  batch?: number
  /** idle battle: the skill that the torch lends to every own unit; it stands in their records too */
  torch_skill?: number
  /** starting HP by field-wide slot, over everything else */
  start_hp?: { readonly [slot: string]: number }
}
