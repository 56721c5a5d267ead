import { UIID, type ViewName } from '../app/registry'
import { zq } from '../app/zq'
import { noResWin } from '../battle/FightConst'
import { BattleCmdType } from '../battle/fightCommands'

/** Plays a stored battle without a result window, and returns to the page. */
export function watchFrom(page: ViewName, log: string): void {
  zq.battleMgr.checkVideo(log, {
    [BattleCmdType.SettPage]: { res: { winUIID: noResWin, loseUIID: noResWin } },
    [BattleCmdType.PerSetPage]: { res: { backUIID: [[UIID[page]]] } },
  })
}
