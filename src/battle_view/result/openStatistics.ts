/*
 * Splits the numbers of a fight into the player's half, index 0, and the rival's, index 1, for
 * `HurtViewWin`; without hurt data nothing opens.
 */
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import type { FightDataVO } from '../../battle/FightDataVO'

/** Opens the statistics of the fight. */
export function openStatistics(fight: FightDataVO | undefined): void {
  if (fight?.hurtData) {
    const { playerInfos, hurtData, unitsInfo, result } = fight
    const side = (at: 0 | 1) => ({ player: playerInfos[at], hurt: hurtData[at], unitsInfo, result })
    zq.module.open(UIID.HurtViewWin, { hurt: side(0), hurt_enemy: side(1) })
  }
}
