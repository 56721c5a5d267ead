// What the battle service is told of a fight for a place, and why there may be none.

import { Ask, Tell } from '../../../../proto'
import type { ReportTeam } from '../../../app/cfg/fights'
import { GameUtils } from '../../../app/items/GameUtils'
import { Tip } from '../../../app/tips'
import { zq } from '../../../app/zq'
import { BattleCmdType, type CommandTable } from '../../../battle/fightCommands'
import { DivinityModel } from '../DivinityModel'
import { DivinityEnum, DivinityVar, type FightType } from '../DivinityVar'
import type { DivinityVO } from '../DivinityVO'

const { CanFightType: Can } = DivinityEnum
export const FIGHT = 19400001
export const FULL = 100

const REFUSED: { readonly [result: number]: (type: FightType) => number } = {
  [Can.Target_Is_Me]: () => Tip.ownPlace,
  [Can.No_Player]: (type) => Tip.noHolder + type - 1,
  [Can.No_Energy]: () => Tip.noEnergy,
  [Can.No_Hp]: () => Tip.noHp,
  [Can.Exemt]: (type) => Tip.noMaster + type,
  [Can.Has_Guard]: () => Tip.hasGuard,
  [Can.No_Expel_Or_Rob]: () => Tip.mapClosed,
}

/** Says why when it can't be. */
export function mayFight(place: DivinityVO, type: FightType): boolean {
  const tip = REFUSED[place.checkCanFight(type)]?.(type)
  if (tip) {
    zq.module.toast(tip)
  }
  return !tip
}

export type Awards = readonly { readonly key: number; readonly value: number | string }[]

/** Its end is told with the place; the answer brings what was won. */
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

/** The own team begins with what HP the player has left. */
export const leftHps = (current: number): CommandTable => ({
  [BattleCmdType.LeftHps]: { res: { maximum: FULL, current } },
})

/** Whoever defends a place has not recovered from the last fight there. */
export const worn = (team: ReportTeam, place: DivinityVO): ReportTeam =>
  GameUtils.carryLeftHpsToTeam(GameUtils.copyData(team) as ReportTeam, { maximum: FULL, current: place.getMeta('hp') })
