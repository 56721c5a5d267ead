/*
 * Draws the window of an event that points to another one: a looping chest, up to five awards, the
 * time of the other event and a button that opens it. The model supplies the awards and the id in
 * target. The time and the jump both read that same target, so they speak of the same event.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { BaseItem } from '../../../ui'
import { YunBasePanel } from '../../YunBasePanel'
import type { XueZhaoNoticeModel } from './XueZhaoNoticeModel'

/** format of date and time */
const TO_THE_MINUTE = 3
const SHOWN = 5
const CHEST = 51060801

/** Announces another event, with a button that opens it. */
export class XueZhaoNoticeWin extends YunBasePanel<XueZhaoNoticeModel> {
  override updateBg(): void {
    this.updateImg('bg', `picture@yunying/draws/${this.config.all_convert ?? this.actId}`)
  }

  override initShow(): void {
    zq.display.addSkeleton(CHEST, this.get('nodeChest'), { isAutoPlay: true, loop: true })
    this.setOnClickButton('btnJump', this.onClickJump)
    this.setOnClickButton('btnClose', this.close)
    const things = GameUtils.createProps(this.actModel.getAward())
    // Visits all five places of the layout, item0 to item4. With three awards things[3] is
    // undefined, so item3 and item4 are hidden. Awards past the fifth are left out.
    for (let at = 0; at < SHOWN; at++) {
      this.setShown(`item${at}`, things[at] !== undefined)
      this.get(`item${at}`, BaseItem, { data: things[at] })
    }
    this.updateTime()
  }

  private updateTime(): void {
    const told = models.YunModel.getActOpenData(this.actModel.target)
    const write = (time: number | string) => DateUtils.getFormatBySecond5(Number(time), TO_THE_MINUTE)
    const times = told ? [told.start_time, told.end_time].map(write) : ['', '']
    this.updateLabel('labTime', this.localized('common.heldAt', [times.join('~')]))
  }

  private onClickJump(): void {
    const { target } = this.actModel
    // the window stays open before the event begins; the player is told so
    if (models.YunModel.checkOpen(target)) {
      this.close()
    }
    zq.module.openModule(String(target))
  }
}
