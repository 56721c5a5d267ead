/** The battle report: the result of the simulation, for playback. Slots above 100 are on the rival side. */

export interface HpRecord {
  curHp: number
  preHp: number
  maxHp: number
  curBackupHp?: number
  preBackupHp?: number
  maxBackupHp?: number
  /** order number of the owning entry, added by bout parsing */
  sign?: number
}

/** One change of a unit's HP or presence. */
export interface HurtEntry {
  /** `IHurtSign` */
  hurtSign: number
  name: string
  /** the floating number's kind, a code of `HURT_TYPE` */
  hurt_type?: number
  hurt?: number
  hpData?: HpRecord
  /** the covered slot of a cover */
  inter_aimidx?: number
}

export interface StatusEntry {
  id: number
  unique_id: number
  layer: number
  life: number
  value: number
  /** `StatusType` */
  type: number
  buff_words?: readonly unknown[]
  fromIdx?: number
  idx?: number
  sign?: number
}

export interface RemovalEntry {
  id: number
  unique_id: number
  idx: number
  type: number
  sign: number
}

export interface ShieldEntry {
  id: number
  unique_id: number
  type: number
  value: number
  name?: string
  fromIdx: number
}

/** One effect of one skill on one slot. */
export interface SkillEntry {
  idx: number
  actIdx: number
  skillid: number
  cid: number
  isPassive: boolean
  sign: number
  hurt?: HurtEntry[]
  addStatus?: StatusEntry[]
  removeStatus?: RemovalEntry[]
  clearHurts?: ShieldEntry[]
  /** passives that happened between this direct hit and the next; added by bout parsing */
  actIngPassives?: SkillEntry[]
}

export interface ActData {
  /** `ActionType` */
  actionType: number
  idx: number
  skillId: number
  /** 1 until the first direct hit or heal, then 2 */
  handerState: 1 | 2
  /** every slot hit so far has had its HP change */
  isActCom: boolean
  cid?: number
  datas?: SkillEntry[]
  startActPassiveSkill?: SkillEntry[]
  endActPassiveSkill?: SkillEntry[]
  revives?: number[]
  startActRemoveStatus?: RemovalEntry[]
  endActRemoveStatus?: RemovalEntry[]
  actIngRemoveStatus?: RemovalEntry[]
  syncStatus?: StatusEntry[]
}

export interface ResistEntry {
  dataOrder: number
  dec: readonly unknown[]
  aimId: number
  stausId: number
  atkId: number
  /** nothing resisted: the chance missed */
  isMiss?: boolean
}

export interface EnergyEntry {
  orig: number
  delta: number
}

/** A stretch of the battle that playback shows in one go: a round start, an action, a round end. */
export interface WaveInfo {
  bout: number
  /** 0 for the battle start */
  battleState: 0 | 1
  /** 1 opened by a round start, 2 the round ended in it */
  boutState: 0 | 1 | 2
  /** 1 while its action is under way, 2 when that has ended */
  actState: 0 | 1 | 2
  isNeed: boolean
  /** order numbers of the action's direct hits and heals */
  directDis: number[]
  actData?: ActData
  backIdx?: number
  startRoundPassiveSkills?: SkillEntry[]
  endRoundPassiveSkills?: SkillEntry[]
  startRoundsyncStatus?: StatusEntry[]
  endRoundsyncStatus?: StatusEntry[]
  startRoundRemoveStatus?: RemovalEntry[]
  endRoundRemoveStatus?: RemovalEntry[]
  energy?: (EnergyEntry | undefined)[]
  resistedImmunized?: ResistEntry[]
  /** stored reports only */
  startRoundGuideId?: number | string
  endRoundGuideid?: number | string
  roundAddUnits?: { [slot: string]: AddedUnit }
  endRoundAddUnits?: { [slot: string]: AddedUnit }
}

export interface AddedUnit {
  code: number
  pos?: number
  skin?: number | string
  [field: string]: unknown
}

export interface SlotStatistics {
  hurt: number
  cure: number
  doHurt: number
}

/** Damage, healing and damage taken of one group of units of one side. */
export interface SideStatistics {
  hurtValue: { [slot: string]: SlotStatistics }
  hurtMax: number
  cureMax: number
  doHurtMax: number
  /** the group's damage */
  hurtAll: number
  /** the whole side's damage, matrices included */
  maxHurtAll: number
  mvp: number | undefined
}

export type StatisticsPair = [own: SideStatistics, rival: SideStatistics]

export interface UnitHp {
  hp: number
  maxHp: number
}

export interface BattleStatistics {
  hurtData: StatisticsPair
  /** divine powers */
  hurtSqData: StatisticsPair
  /** fairies */
  hurtXianLvData: StatisticsPair
  /** HP of every partner and hero slot at the end */
  preUnitVo: { [slot: string]: UnitHp }
}

/** The whole report; `playerinfos` is the fight as it was started. */
export interface BattleReport<Fight = unknown> extends BattleStatistics {
  playerinfos: Fight
  wave_infos: WaveInfo[]
  is_jump: boolean
  preRound: number
  /** a stored report, whose slots may be written as text */
  isInevt?: boolean
}
