import { GameEvent, models } from '../../app/registry'
import { zq } from '../../app/zq'
import { goBehindCloud } from '../../battle/clouds'
import { BattleType } from '../../battle/FightConst'
import { FightCtr } from '../../battle/FightCtr'
import type { FightDataVO } from '../../battle/FightDataVO'
import { BattleCmdType } from '../../battle/fightCommands'
import { openView, uiidOf } from '../../ui/names'
import { dungeons } from './dungeons'

const CAMP_TOWERS: readonly string[] = [
  BattleType.TOWER_CAMP,
  BattleType.TOWER_CAMP2,
  BattleType.TOWER_CAMP3,
  BattleType.TOWER_CAMP4,
]

/** What the page was opened with, but for the tab: that may have been left for another one. */
function dataOf({ returnData, result }: FightDataVO): object {
  return { ...(returnData as object | undefined), tabIdx: undefined, fromFight: true, fightResult: result }
}

/** Opens the page on which the fight began, unless that has stayed open under it. */
export function openPageOf(fight: FightDataVO): void {
  const { fightType, returnUIID } = fight
  const page = CAMP_TOWERS.includes(fightType) ? uiidOf('TowerCampPage') : returnUIID
  if (page) {
    zq.module.open(page, dataOf(fight))
  }
}

/** Where the mode itself wants the player to be. */
export function openPageOfMode(fightType: string): void {
  if (fightType === BattleType.NEW_KUNLUN) {
    openView('KunlunPage')
  } else if (fightType === BattleType.BAZHU || fightType === BattleType.RESIS) {
    dungeons.FriendModel.jump?.()
  } else if (fightType === BattleType.SPIRITTREASURE) {
    zq.module.openModule(`${uiidOf('FriendMainWin')}#2`)
  } else if (fightType === BattleType.DIVINITY) {
    const back = models.DivinityModel.backUIID
    if (back > 0) {
      models.DivinityModel.setBackUIID(0)
      zq.module.open(back)
    }
  }
}

/** The player doesn't wait for the end: he stands where he began the fight, or where he asked for its replay. */
export function leaveFight(fight: FightDataVO): void {
  const { fightId, fightType, batch, isVideo } = fight
  const pages = isVideo && FightCtr.ins.getPbCmdItem(fightId, BattleCmdType.PerSetPage)?.res?.backUIID
  FightCtr.ins.stopPlaying()
  goBehindCloud(() => {
    if (pages) {
      FightCtr.ins.openPagesOfReplay(pages)
    } else {
      openPageOf(fight)
      openPageOfMode(fightType)
    }
    FightCtr.ins.onSplitFight(fightType, batch)
    // nobody reads its result: what it gave is no news for the next fight, and whoever waits for its end goes on
    models.CommonModel.setFightAward(fightType, { data: [] })
    zq.gms.dispatchEvent(GameEvent.BattleResultWinClose, fight)
  })
}
