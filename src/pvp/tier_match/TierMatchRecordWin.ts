/*
 * Lists the stored matches and lets the player watch one again or look at the opponent. Opening
 * the window clears the mark for new attacks and requests the records; drawRecords then shows what
 * the model's log holds, and each record becomes one TierMatchRecordItem.
 */
import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { BaseWinComp, XListItem } from '../../ui'
import { watchFrom } from '../replays'
import { type MatchRecord, TierMatchModel } from './TierMatchModel'

/** Lists the player's matches, the last one first. */
export class TierMatchRecordWin extends BaseWinComp<undefined> {
  override initView(): void {
    TierMatchModel.ins.openTierMatchRecordsWin()
    // Can be called at every opening, because the proxy sends the request only once per
    // connection.
    zq.proxy.tierMatch.reqLog()
    this.keepDrawn(this.drawRecords)
  }

  private drawRecords(): void {
    // Sorts a copy, since sort works in place and record_list is read-only.
    const records = [...TierMatchModel.ins.record_list].sort((a, b) => b.time - a.time)
    this.updateXList('listView', records)
    this.setShown('listView', records.length > 0)
    this.setShown('imgNull', records.length === 0)
  }
}

const ROBOT = 1

export class TierMatchRecordItem extends XListItem<MatchRecord> {
  override initEvents(): void {
    this.setOnClickButton('btnRecord', () => watchFrom('TierMatchPage', this.data.uid))
    this.get('iconRole', RoleIcon)?.setClickHandler(Handler.create(this, this.onHead))
  }

  override dataChanged(): void {
    const { result, report_type, time, name, head, head_frame } = this.data
    this.updateImg('imgBg', `arena1#img_shengf_0${result === 1 ? 1 : 2}`)
    this.updateImg('imgType', `tierMatch#${report_type === 1 ? 'img_jinggong' : 'img_fangshou'}`)
    // The record's time is in seconds, while the formatter is given milliseconds.
    this.updateLabel('labTime', DateUtils.formatTime(time * 1000, 'YYYY-MM-DD  hh:mm:ss'))
    this.updateLabel('labName', name)
    if (head > 0) {
      this.get('iconRole', RoleIcon)?.setHead({ head, head_frame })
    }
    this.showOrder()
  }

  private showOrder(): void {
    const { from_order: from, to_order: to } = this.data
    const place = `${this.localized('copy.paiming')}${from}`
    // With an unchanged place, only one label is used, with the note added to it; the arrow and
    // the second label are hidden.
    const isSame = from === to
    this.setShown('imgArrow', !isSame)
    this.setShown('labTo', !isSame)
    this.updateLabel('labFrom', isSame ? `${place}    ${this.localized('tierMatch.wbh')}` : place)
    this.updateLabel('labTo', to)
    if (!isSame) {
      this.updateImg('imgArrow', `tierMatch#${to > from ? 'img_shengjiang02' : 'icon_jiantou'}`)
    }
  }

  private onHead(): void {
    // A robot has no player info to open, so a short message appears instead.
    if (this.data.bot === ROBOT) {
      zq.module.toast('tierMatch.wfck', true)
    } else {
      GameUtils.checkPlayerInfo(this.data.id)
    }
  }
}

register('TierMatchRecordItem', TierMatchRecordItem)
