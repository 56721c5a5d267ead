import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { storage } from '../../../framework'
import { BaseWinComp, XToggle } from '../../../ui'
import { RealmsModel } from '../RealmsModel'

const DAY = 86_400

/** Announces a season, and what the highest building yields. */
export class RealmsOpenWin extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.addEvent('GlobalPerSecond', this.onSecond)
    this.setOnClickButton('btnGo', () => {
      if (RealmsModel.ins.checkSeasonOpen()) {
        zq.module.open(UIID.RealmsPage)
        this.close()
      }
    })
    this.get('toggle', XToggle)?.setOnClickToggle(({ isChecked }: { isChecked: boolean }) =>
      storage.set(StorageKey.RealmsOpenWin, isChecked ? DateUtils.getDayZeroTime() + DAY : 0),
    )
  }

  override initView(): void {
    const { config } = RealmsModel.ins
    const palace = RealmsModel.ins.getImperialBuilding()
    const hours = [config.challenge_time, config.rest_time].map((time) =>
      DateUtils.getFormatBySecond17(DateUtils.getTimeByHHMMSS(time)),
    )
    this.updateLabel('labTips', this.localized('copy.realms_open_time2', [...hours, palace?.name ?? '']))
    this.updateXList('listView', GameUtils.createProps(palace?.getAwards() ?? [], 0))
    this.onSecond()
  }

  private onSecond(): void {
    const left = RealmsModel.ins.season.season_begin - zq.timer.getServerTime()
    const time = DateUtils.getFormatBySecond3_2(left)
    this.updateLabel('labTime', left > 0 ? this.localized('copy.realms_open_time3', [time]) : '')
  }
}
