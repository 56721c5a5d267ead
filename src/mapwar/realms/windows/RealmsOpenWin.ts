/*
 * Announces the season with its daily hours, the yield of the highest building and a countdown to
 * its beginning. The button leads to the war once the season is open, and the toggle stores a time
 * under its own key.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { DAY } from '../../../app/spans'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { storage } from '../../../framework'
import { BaseWinComp, XToggle } from '../../../ui'
import { RealmsModel } from '../RealmsModel'

/** Announces a season, with the yield of the highest building. */
export class RealmsOpenWin extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.setOnClickButton('btnGo', () => {
      // Before the season is open a tap does nothing and the window stays.
      if (RealmsModel.ins.checkSeasonOpen()) {
        zq.module.open(UIID.RealmsPage)
        this.close()
      }
    })
    // A tick stores the end of the current day, that is its midnight + one day; removing the tick
    // stores 0.
    this.get('toggle', XToggle)?.setOnClickToggle(({ isChecked }: { isChecked: boolean }) =>
      storage.set(StorageKey.RealmsOpenWin, isChecked ? DateUtils.getDayZeroTime() + DAY : 0),
    )
  }

  override initView(): void {
    const { config } = RealmsModel.ins
    const palace = RealmsModel.ins.getImperialBuilding()
    // The config writes times as digits, such as 233000 for 23:30:00. The order matters, since the
    // text takes the hours by position, followed by the building's name.
    const hours = [config.challenge_time, config.rest_time].map((time) =>
      DateUtils.getFormatBySecond17(DateUtils.getTimeByHHMMSS(time)),
    )
    this.updateLabel('labTips', this.localized('copy.realms_open_time2', [...hours, palace?.name ?? '']))
    this.keepDrawn(this.drawIncome)
    const left = () => RealmsModel.ins.season.season_begin - zq.timer.getServerTime()
    this.tellTimeLeft('labTime', left, { words: 'copy.realms_open_time3', over: '' })
  }

  /** The income is higher on weekends, and a new season has new records. */
  private drawIncome(): void {
    // Without a highest building the list is empty.
    const income = RealmsModel.ins.getImperialBuilding()?.getAwards() ?? []
    this.updateXList('listView', GameUtils.createProps(income, 0))
  }
}
