import { fightModeOf } from '../../app/fightModes'
import { GameEvent, models } from '../../app/registry'
import { zq } from '../../app/zq'
import { goBehindCloud, placeOf } from '../../battle/clouds'
import { FightCtr } from '../../battle/FightCtr'
import type { FightDataVO } from '../../battle/FightDataVO'
import { BattleCmdType } from '../../battle/fightCommands'
import { uiidOf } from '../../ui/names'

/** What the page was opened with, but for the tab: that may have been left for another one. */
function dataOf({ returnData, result }: FightDataVO): object {
  return { ...(returnData as object | undefined), tabIdx: undefined, fromFight: true, fightResult: result }
}

/** Opens the mode's own page, or that on which the fight began, unless that has stayed open under it. */
export function openPageOf(fight: FightDataVO): void {
  const { page } = fightModeOf(fight.fightType)
  const uiid = page ? uiidOf(page) : fight.returnUIID
  if (uiid) {
    zq.module.open(uiid, dataOf(fight))
  }
}

/** The player doesn't wait for the end: he stands where he began the fight, or where he asked for its replay. */
export function leaveFight(fight: FightDataVO): void {
  const { fightId, fightType, batch, isVideo } = fight
  const pages = isVideo && FightCtr.ins.getPbCmdItem(fightId, BattleCmdType.PerSetPage)?.res?.backUIID
  FightCtr.ins.stopPlaying()
  goBehindCloud(isVideo ? '' : placeOf(fight), () => {
    if (pages) {
      FightCtr.ins.openPagesOfReplay(pages)
    } else {
      openPageOf(fight)
      fightModeOf(fightType).leadBack?.()
    }
    FightCtr.ins.onSplitFight(fightType, batch)
    // nobody reads its result: what it gave is no news for the next fight, and whoever waits for its end goes on
    models.CommonModel.setFightAward(fightType, { data: [] })
    zq.gms.dispatchEvent(GameEvent.BattleResultWinClose, fight)
  })
}
