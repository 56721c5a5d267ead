/*
 * Fills a podium with the champions of the model's last season, and then stores that season's
 * number under `DivinityTopCheck`. `initView` hands the drawing to `keepDrawn`; `drawSeason` reads
 * the season once, so that champions, dates and the stored mark belong together.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { StorageKey } from '../../../app/StorageKey'
import { DateUtils } from '../../../app/utils/DateUtils'
import { storage } from '../../../framework'
import { BaseWinComp } from '../../../ui'
import { type Champion, DivinityModel } from '../DivinityModel'

const PLACES = [0, 1, 2]
/**
 * takes seconds, whereas `formatTime` gets milliseconds
 */
const dateOf = (time: number): string => DateUtils.formatTime(time * 1000, 'YYYY/MM/DD')

/** Shows the winners of the last season once. */
export class DivinityTopWin extends BaseWinComp<undefined> {
  override initView(): void {
    this.keepDrawn(this.drawSeason)
  }

  private drawSeason(): void {
    const model = DivinityModel.ins
    const season = model.lastSeason
    const champions = model.getHistoryInfos(season)
    // Index 0 fills `rankNode1`. With two champions, `champions[2]` is undefined and `rankNode3`
    // is hidden.
    for (const at of PLACES) {
      this.drawChampion(at + 1, champions[at])
    }
    this.updateLabel('labTime', this.localized('divinity.time_range', model.getSeasonRange(season).map(dateOf)))
    this.updateImg('imgTitle', 'topDuel7#img_dfbs1', false)
    storage.set(StorageKey.DivinityTopCheck, season)
  }

  private drawChampion(rank: number, champion: Champion | undefined): void {
    const place = `rankNode${rank}`
    // An absent champion still runs through the updates below: the defaults empty both labels, and
    // role 0 skips the server lookup.
    const { name = '', role_id = 0, dresses = [], sex = 1 } = champion?.team.lead ?? {}
    const server = role_id ? this.localized('common.servername', [GameUtils.roleID2SID(role_id)]) : ''
    this.setShown(place, !!champion)
    this.updateLabel(`${place}.labelName`, name)
    this.updateLabel(`${place}.labelServer`, server)
    this.updateImg(`${place}.imgPortrait`, CfgUtils.getClothHalfByCode(dresses[0]?.key ?? 0, sex, '_f'), false)
  }
}
