import type { EffectName } from '../../skills/records'
import type { ActData, HurtEntry, SkillEntry, WaveInfo } from './BattleRecord'

/*
 * A report is written at every step of a battle. Its records have room for all that may come, in one order: those that
 * gain fields as they go are many times as slow to write to, and take more memory.
 */

export const newWave = (bout: number): WaveInfo => ({
  bout,
  battleState: 1,
  boutState: 0,
  actState: 0,
  isNeed: false,
  directDis: [],
  actData: undefined,
  backIdx: undefined,
  startRoundPassiveSkills: undefined,
  endRoundPassiveSkills: undefined,
  startRoundsyncStatus: undefined,
  endRoundsyncStatus: undefined,
  startRoundRemoveStatus: undefined,
  endRoundRemoveStatus: undefined,
  energy: undefined,
  resistedImmunized: undefined,
})

export const newAction = (actionType: number, idx: number, skillId: number): ActData => ({
  actionType,
  idx,
  skillId,
  handerState: 1,
  isActCom: false,
  cid: undefined,
  datas: undefined,
  startActPassiveSkill: undefined,
  endActPassiveSkill: undefined,
  revives: undefined,
  startActRemoveStatus: undefined,
  endActRemoveStatus: undefined,
  actIngRemoveStatus: undefined,
})

export const newEntry = (
  idx: number,
  actIdx: number,
  { skillid, cid, isPassive }: EffectName,
  sign: number,
  hurt?: HurtEntry[],
): SkillEntry => ({
  idx,
  actIdx,
  skillid,
  cid,
  isPassive,
  sign,
  hurt,
  addStatus: undefined,
  removeStatus: undefined,
  clearHurts: undefined,
})
