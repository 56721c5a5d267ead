import { Ask } from '../../../proto'
import { UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { BattleCmdType, type CommandTable } from '../../battle/fightCommands'
import { storage } from '../../framework'
import { lineUpOfCamp } from './rules'
import { TowerCampModel } from './TowerCampModel'
import type { BarrierRow } from './tables'

const { EndReq, BattleAward, ExtData, SettPage, PerSetPage } = BattleCmdType
const END = Ask.endCampFight

/** On which days a camp is open. */
export const daysTip = (camp: number): number => Tip.firstCampDays + camp - 1

/** `again`: the fight repeats a lost one */
export function fightBarrier({ id, camp, fight_id, award, name }: BarrierRow, again = false): void {
  const seconds = TowerCampModel.ins.skipAfter(storage.getNumber(StorageKey.TowerCampAuto) === 1)
  const commands: CommandTable = {
    [EndReq]: { pbId: END, res: { camp } },
    [BattleAward]: { res: { awards: award ?? [] } },
    [ExtData]: { res: { exName: name, autoJumpTime: seconds, autoJumpIsChecked: seconds > 0, ...(again && { id }) } },
    [SettPage]: { res: { winUIID: UIID.TowerCampSuccWin } },
    [PerSetPage]: { res: { backUIID: [[UIID.TowerCampPage, { fromFight: true }]] } },
  }
  zq.battleMgr.battlePve(fight_id, lineUpOfCamp(camp), false, commands)
}

/** False when the camp has closed at midnight; a toast then tells its days. */
export function checkDay(camp: number): boolean {
  const isOpen = TowerCampModel.ins.checkOpen(camp)
  if (!isOpen) {
    zq.module.toast(daysTip(camp))
  }
  return isOpen
}

/** Starts the fight for the camp's next barrier, after a lost one; null if there is none. */
export function campFight(fightType: string): (() => void) | null {
  const camp = Number(fightType) % 10
  const barrier = TowerCampModel.ins.floorAfter(camp)
  return barrier && checkDay(camp) ? () => fightBarrier(barrier, true) : null
}
