import { UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { BattleCmdType, type CommandTable } from '../../battle/fightCommands'
import { storage } from '../../framework'
import { TowerCampModel } from './TowerCampModel'
import type { BarrierRow } from './tables'

const { EndReq, BattleAward, ExtData, SettPage, PerSetPage } = BattleCmdType
const END = 14402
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

/** The barrier that the camp's climber has to win next. */
export const nextBarrier = (camp: number): BarrierRow | undefined => TowerCampModel.ins.floorAfter(camp)
