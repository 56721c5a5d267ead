/*
 * Runs the red packet game in a window, from the first packet to the summary of the awards. A
 * player new to the event gets a single guide packet, and the rain begins when RedPaperPlay
 * arrives; for others it begins at once. Awards are gathered in one message while packets fall.
 * The reasons to end, such as the event's removal, the end of the hours, the last packet or the
 * player leaving, lead to finish, which closes the window and then shows what was gathered.
 */
import type { Tell } from '../../../../proto'
import { YunUtils } from '../../../app/events/YunUtils'
import { YunActId, YunType } from '../../../app/events/YunyingConst'
import { GameUtils } from '../../../app/items/GameUtils'
import { type MessageBody, models, UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { game } from '../../../engine'
import { storage } from '../../../framework/storage'
import { BaseWinComp, XButton } from '../../../ui'
import { createItem, emptyPool, initPool } from './packets'
import type { RedPacketModel } from './RedPacketModel'
import { type PacketData, RedPaperItem } from './RedPaperItem'
import { newWay, wayOfFirst } from './ways'

export interface RedPaperData {
  readonly actId: number
}

const KNOWN = '1'
const AT_FIRST = 2
const NEXT_SECONDS = 0.5
/** seconds for the opening of the last packet */
const LAST_SECONDS = 0.8

/** Lets red packets fall, and shows their awards together at the end. */
export class RedPaperWin extends BaseWinComp<RedPaperData> {
  private gained: MessageBody<typeof Tell.award> | null = null
  /**
   * Set once and not reset, so a second RedPaperPlay can't start another chain of rain calls
   * beside the first.
   */
  private falls = false
  /** the question about leaving is open */
  private isAsked = false

  override initEvents(): void {
    const { actId } = this._vdata
    this.addEvent('RemoveYYActivity', (_, { id }) => id === actId && this.finish())
    this.addEvent('RedPaperPlay', () => this.begin())
    this.addEvent('RedPaperAward', (_, award) => this.collect(award))
    this.onModelEvent(actId, this.finishWhenOver)
    this.addEvent('GlobalPerSecond', () => this.model.isRaining || this.finish())
  }

  override initView(): void {
    const { actId } = this._vdata
    const { effect2 } = this.model.getConfig()
    const template = this.get('itemY')
    if (template) {
      initPool(template)
    }
    zq.display.addSkeletonNode(effect2 ?? 0, this.get('bgEff'), { isAutoPlay: true, loop: true })
    this.keepDrawn(this.drawCount)
    this.drawClose()
    this.finishWhenSpent()
    const key = `${StorageKey.RedPaperGuide}#${actId}`
    if (storage.get(key) === KNOWN) {
      this.begin()
    } else {
      // Stored as soon as the guide packet is due, so the next visit starts with the rain even if
      // that packet wasn't opened.
      storage.set(key, KNOWN)
      this.release(true)
    }
  }

  private get model(): RedPacketModel {
    return models.YunModel.getModel<RedPacketModel>(this._vdata.actId)
  }

  private drawClose(): void {
    const { actId } = this._vdata
    const isRain = YunUtils.getChildType(actId) === YunType.RedPackRain
    const look = actId === YunActId.RedPaper ? 'yunying9_1' : isRain || actId === YunActId.RedPaper2 ? 'common1' : null
    if (look) {
      this.get('btnClose', XButton)?.setBgImage(`${look}#btn_close`)
    }
  }

  private drawCount(): void {
    const { model } = this
    this.updateLabel('labCount', this.localized('yunying.packetsToday', [model.getCount(), model.getConfig().smoke]))
  }

  private finishWhenSpent(): void {
    if (this.model.isSpent) {
      this.scheduleOnce(() => this.finish(), LAST_SECONDS)
    }
  }

  /** Ends the game if the hours are over, since further packets would bring nothing. */
  private finishWhenOver(): void {
    if (this.model.isRaining) {
      this.finishWhenSpent()
    } else {
      this.finish()
    }
  }

  // ---------------------------------------------------------------- packets

  private begin(): void {
    if (!this.falls) {
      this.falls = true
      this.rain(AT_FIRST)
    }
  }

  private rain(count: number): void {
    for (let left = count; left > 0; left--) {
      this.release(false)
    }
    // Each call schedules the next one. One or two packets come with equal chance every 0.5
    // seconds, which makes about three a second.
    this.scheduleOnce(() => this.rain(game.chance() < 0.5 ? 1 : 2), NEXT_SECONDS)
  }

  private release(guide: boolean): void {
    const [sky, template] = [this.get('nodeSnow'), this.get('itemY')]
    const packet = sky && template && createItem(sky, template)
    // createItem gives null at its highest number. That packet is left out, but the rain goes on
    // and tries again at the next step.
    if (packet) {
      const pos = (guide ? wayOfFirst : newWay)(sky.width, sky.height)
      const data: PacketData = { pos, guide, actId: this._vdata.actId }
      packet.getComponent(RedPaperItem)?.setViewData(data)
    }
  }

  // ---------------------------------------------------------------- awards

  private collect(award: MessageBody<typeof Tell.award>): void {
    const known = this.gained
    // Builds a new message with both lists: two awards with one entry each give data of length 2.
    // The other fields stay those of the first message.
    this.gained = known ? { ...known, data: [...known.data, ...award.data] } : award
  }

  override onClickClose(): void {
    if (this.model.isSpent) {
      this.finish()
    } else {
      this.isAsked = true
      // The window can end by itself while the question is open, so the answer first checks that
      // it still exists.
      const func = () => this.isValid && this.finish()
      GameUtils.openAlertWin({ content: this.localized('act.haiyou'), sureObj: { func } })
    }
  }

  override onDarkClose(): void {
    this.onClickClose()
  }

  private finish(): void {
    // Timers, events and the player can ask for the end more than once; a repeated call must not
    // show the awards again.
    if (this.isClosing) {
      return
    }
    const { gained } = this
    if (this.isAsked) {
      zq.module.remove(UIID.AlertWin, true)
    }
    this.close()
    if (gained?.data.length) {
      zq.module.open(UIID.CommonGainWin, gained)
    }
  }

  override onDispose(): void {
    this.model.endRain()
    emptyPool()
  }
}
