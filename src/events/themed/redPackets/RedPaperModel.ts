import { GameUtils } from '../../../app/items/GameUtils'
import { models, UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { storage } from '../../../framework/storage'
import { ExpEnterMgr } from '../../../home/awards/ExpEnterMgr'
import { RedPacketModel } from './RedPacketModel'

export const RedPaperVal = { Keys: { reset_time: 1, use_count: 2 }, Red: { red: 1 } } as const

/** seconds after the end for a player who began in time, but not into the next day */
export const GRACE = 300
const { Keys, Red } = RedPaperVal
const POP_SECONDS = 3
const LED = '1'

/** Holds the red packets, which fall while their window is open. The game opens the window once a day. */
export class RedPaperModel extends RedPacketModel {
  private popTimer: string | null = null

  override getCount(): number {
    return this.get(Keys.use_count) ?? 0
  }

  override openPacket(): void {
    zq.proxy.yunProxy.reqAction({ id: this.type, key: 1 })
  }

  override get isRaining(): boolean {
    const time = zq.timer.getTodayPassTime()
    const [from, to] = this.getConfig().open_time
    return from <= time && time < to + GRACE
  }

  /** Tells whether packets fall now. The first second of the hours doesn't count. */
  isOpen(activityId = this.type, isTold = false): boolean {
    return this.say(
      this.whyShut(activityId, (time, from) => time <= from),
      activityId,
      isTold,
    )
  }

  override onSetMetaDatas(): void {
    this.popTimer ??= zq.timer.schedule(() => this.checkPop(), POP_SECONDS)
  }

  protected override checkRed(): void {
    this.showRed(Red.red, this.isOpen() && !this.isSpent)
  }

  // ---------------------------------------------------------------- opening by the game

  /** key that marks today's opening as done; it changes each day */
  private get mark(): string {
    return `${StorageKey.RedPaperAutoPop}#${this.get(Keys.reset_time)}`
  }

  setRedPaperAutoPop(): void {
    storage.set(this.mark, LED)
  }

  getRedPaperAutoPop(): boolean {
    return storage.get(this.mark) === LED
  }

  /** Tells whether the game may open the window: not during the tutorial, over other windows, or soon after another offer. */
  isCanPop(): boolean {
    return (
      zq.guide.currGuideId === null &&
      GameUtils.checkOpenLimit(UIID.LimitGiftWin, false) &&
      ExpEnterMgr.ins.isAllPopDone &&
      zq.guide.logic.mayOffer()
    )
  }

  /** Opens the window. Its files are loaded first, since a late window would cover the player's next page. */
  async checkPop(activityId = this.type): Promise<void> {
    const mayPop = () =>
      !this.getRedPaperAutoPop() && this.isOpen(activityId) && models.YunModel.hasCome(activityId) && this.isCanPop()
    if (mayPop()) {
      await zq.layerMgr.prepare(UIID.YunyingWin)
      if (mayPop()) {
        zq.module.openModule(activityId)
        zq.guide.logic.offers.came(UIID.YunyingWin)
        this.setRedPaperAutoPop()
      }
    }
  }
}
