import { Ask } from '../../../proto'
import { UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { BattleCmdType, type CommandTable } from '../../battle/fightCommands'
import { storage } from '../../framework'
import { TowerCampModel } from './TowerCampModel'
import type { BarrierRow } from './tables'

const { EndReq, BattleAward, ExtData, SettPage, PerSetPage } = BattleCmdType
const END = Ask.endCampFight
const FIRST_LINE_UP = 30
const FIRST_CAMP_DAYS = 901131

/** On which days a camp is open. */
export const daysTip = (camp: number): number => FIRST_CAMP_DAYS + camp - 1

/** The main line-up has nothing to say here: each camp has its own. */
export const lineUpOfCamp = (camp: number): number => FIRST_LINE_UP + camp

/** `again`: after a lost one */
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

/** False when midnight has closed the camp; the player hears when it opens again. */
export function checkDay(camp: number): boolean {
  const isOpen = TowerCampModel.ins.checkOpen(camp)
  if (!isOpen) {
    zq.module.toast(daysTip(camp))
  }
  return isOpen
}

/** Another try at the barrier that the camp's climber has to win next. */
export function campFight(fightType: string): (() => void) | null {
  const camp = Number(fightType) % 10
  const barrier = TowerCampModel.ins.floorAfter(camp)
  return barrier && checkDay(camp) ? () => fightBarrier(barrier, true) : null
}
