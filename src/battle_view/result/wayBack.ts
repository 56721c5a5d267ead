import { fightModeOf } from '../../app/fightModes'
import { GameEvent, models } from '../../app/registry'
import { zq } from '../../app/zq'
import { goBehindCloud, placeOf } from '../../battle/clouds'
import { FightCtr } from '../../battle/FightCtr'
import type { FightDataVO } from '../../battle/FightDataVO'
import { BattleCmdType } from '../../battle/fightCommands'
import { uiidOf } from '../../ui/names'

/** The data with which the page was opened, without the tab: the player may have chosen another one. */
function dataOf({ returnData, result }: FightDataVO): object {
  return { ...(returnData as object | undefined), tabIdx: undefined, fromFight: true, fightResult: result }
}

/**
 * Opens the mode's own page, or that on which the fight began, unless that has stayed open under it. `goesOn`: the player follows
 * advice to another view, which comes at once.
 */
export function openPageOf(fight: FightDataVO, goesOn = false): void {
  const { page } = fightModeOf(fight.fightType)
  const uiid = page ? uiidOf(page) : fight.returnUIID
  if (uiid) {
    zq.module.open(uiid, { ...dataOf(fight), goesOn })
  }
}

/** Opens the place where the player can try this fight again. */
export function goBackFrom(fight: FightDataVO, goesOn = false): void {
  openPageOf(fight, goesOn)
  fightModeOf(fight.fightType).leadBack?.(goesOn)
}

/** The player leaves before the end: he goes back to the page on which he began the fight, or asked for its replay. */
export function leaveFight(fight: FightDataVO): void {
  const { fightId, fightType, batch, isVideo } = fight
  const pages = isVideo && FightCtr.ins.getPbCmdItem(fightId, BattleCmdType.PerSetPage)?.res?.backUIID
  FightCtr.ins.stopPlaying()
  goBehindCloud(isVideo ? '' : placeOf(fight), () => {
    if (pages) {
      FightCtr.ins.openPagesOfReplay(pages)
    } else {
      goBackFrom(fight)
    }
    FightCtr.ins.onSplitFight(fightType, batch)
    // the result isn't shown: its awards are dropped, and listeners to the end go on
    models.CommonModel.setFightAward(fightType, { data: [] })
    zq.gms.dispatchEvent(GameEvent.BattleResultWinClose, fight)
  })
}
