/*
 * Starts the fight for a soul floor: checks that its ladder is open, notes the fight in the model,
 * and passes the battle manager a table of commands for its end and the views after it.
 */
import { Ask } from '../../../proto'
import { FormConst } from '../../app/items/teams/FormConst'
import { UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { BattleCmdType, type CommandTable } from '../../battle/fightCommands'
import { storage } from '../../framework'
import { BeastSoulCopyModel } from './BeastSoulCopyModel'
import type { SoulFloorRow } from './tables'

const { EndReq, ExtData, SettPage, PerSetPage } = BattleCmdType
const END = Ask.endSoulAreaFight

/** False when the floor's ladder is closed today. */
export function fightFloor({ id, type, fight_id, name }: SoulFloorRow): boolean {
  const model = BeastSoulCopyModel.ins
  if (!model.checkOpen(type)) {
    zq.module.toast('copy.wrong_time', true)
    return false
  }
  model.entryFightType = type
  // Compared before the fight, since a victory can raise the stored progress to this floor.
  model.isEnterMaxCopyId = model.progressOf(type) < id
  const seconds = model.skipAfter(storage.getNumber(StorageKey.BeastSoulCopyAuto) === 1)
  // The end request names ladder and floor; `seconds` above 0 also ticks the automatic jump.
  const commands: CommandTable = {
    [EndReq]: { pbId: END, res: { type, num: id } },
    [ExtData]: { res: { exName: name, autoJumpTime: seconds, autoJumpIsChecked: seconds > 0 } },
    [SettPage]: { res: { winUIID: UIID.BeastSoulCopySuccWin } },
    [PerSetPage]: { res: { backUIID: [[UIID.BeastSoulCopyPage, { fromFight: true }]] } },
  }
  zq.battleMgr.battlePve(fight_id, FormConst.PASS, false, commands)
  return true
}
