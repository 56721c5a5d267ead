// Commands for the battle service about a fight for a place, and reasons why a fight is refused.

import { Ask, Tell } from '../../../../proto'
import type { ReportTeam } from '../../../app/cfg/fights'
import { GameUtils } from '../../../app/items/GameUtils'
import { Tip } from '../../../app/tips'
import { zq } from '../../../app/zq'
import { BattleCmdType, type CommandTable } from '../../../battle/fightCommands'
import { DivinityModel } from '../DivinityModel'
import { DivinityEnum, DivinityVar, type FightType } from '../DivinityVar'
import type { DivinityVO } from '../DivinityVO'
import { FULL } from '../rules'

const { CanFightType: Can } = DivinityEnum

const REFUSED: { readonly [result: number]: (type: FightType) => number } = {
  [Can.Target_Is_Me]: () => Tip.ownPlace,
  [Can.No_Player]: (type) => Tip.noHolder + type - 1,
  [Can.No_Energy]: () => Tip.noEnergy,
  [Can.No_Hp]: () => Tip.noHp,
  [Can.Exemt]: (type) => Tip.noMaster + type,
  [Can.Has_Guard]: () => Tip.hasGuard,
  [Can.No_Expel_Or_Rob]: () => Tip.mapClosed,
}

/** Whether the fight is possible; otherwise a toast tells the reason. */
export function mayFight(place: DivinityVO, type: FightType): boolean {
  const tip = REFUSED[place.checkCanFight(type)]?.(type)
  if (tip) {
    zq.module.toast(tip)
  }
  return !tip
}

export type Awards = readonly { readonly key: number; readonly value: number | string }[]

/** The server reports the end of the fight with the place; the answer to the end request brings the awards. */
export function ordersFor(place: DivinityVO, type: FightType, onAwards: (awards: Awards) => void): CommandTable {
  return {
    [BattleCmdType.EndReq]: { pbId: Ask.fightForPlace, res: { pos_id: place.getMeta('pos_id'), type } },
    [BattleCmdType.BattleResAward]: {
      pbId: Tell.divinityFightAwards,
      res: { resAwardCb: (_: string, { awards }: { awards: Awards }) => onAwards(awards) },
    },
  }
}

export const ownHp = (): number => DivinityModel.ins.get(DivinityVar.Keys.Left_HP) || FULL

/** The player's team begins with the HP that the player has left. */
export const leftHps = (current: number): CommandTable => ({
  [BattleCmdType.LeftHps]: { res: { maximum: FULL, current } },
})

/** The defender's team begins with the HP that the last fight for the place has left. */
export const worn = (team: ReportTeam, place: DivinityVO): ReportTeam =>
  GameUtils.carryLeftHpsToTeam(GameUtils.copyData(team) as ReportTeam, { maximum: FULL, current: place.getMeta('hp') })
