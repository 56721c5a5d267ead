import { BattleType, battleTypeOf, ETypeFight } from './FightConst'

/** Idle battles, played on the idle scene. */
export const gJBattleType: readonly string[] = [BattleType.PASS]
/** Fought as player against player. */
export const battlePvp: readonly string[] = [BattleType.FRIENDFIGHT, BattleType.BAZHU, BattleType.SPIRITTREASURE]
/** One own team meets several others in turn, one batch each. */
export const QuMuiTeam: readonly string[] = [BattleType.NEW_KUNLUN]
/** Several own teams meet one rival each. */
export const QuMuiEqTeam: readonly string[] = [BattleType.ActBOSS, BattleType.MATCHING, BattleType.TRIALRUEL]
/** Several pairs at once: no battle type is of this kind. */
export const SyTimeMuiEqTeam: readonly string[] = []
/** All batches are fought before the first is shown. */
export const QuMuiTeamIsComput: readonly string[] = [BattleType.NEW_KUNLUN, BattleType.ActBOSS, BattleType.TRIALRUEL]
/** The own team carries on from batch to batch. */
export const OneMuiTeamIsFormId: readonly string[] = [BattleType.NEW_KUNLUN]

/** @public */
export const getBattleType = battleTypeOf

/** How the batches of a battle type are fought. */
export function teamsType(battleType: string): number {
  if (SyTimeMuiEqTeam.includes(battleType)) {
    return ETypeFight.SyTimeMuiEqTeam
  }
  if (QuMuiTeam.includes(battleType)) {
    return ETypeFight.QuMuiTeam
  }
  return QuMuiEqTeam.includes(battleType) ? ETypeFight.QuMuiEqTeam : ETypeFight.Alone
}
