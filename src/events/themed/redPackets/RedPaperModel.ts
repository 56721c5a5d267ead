import { GameUtils } from '../../../app/items/GameUtils'
import { models, UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { storage } from '../../../framework/storage'
import { ExpEnterMgr } from '../../../home/awards/ExpEnterMgr'
import { RedPacketModel } from './RedPacketModel'

export const RedPaperVal = { Keys: { reset_time: 1, use_count: 2 }, Red: { red: 1 } } as const

/** whoever has begun in time may go on for so many seconds, but not into the next day */
export const GRACE = 300
const { Keys, Red } = RedPaperVal
const POP_SECONDS = 3
const LED = '1'

/** Red packets that fall whenever the player goes there; once a day the game leads him to them. */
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

  /** The first second of the hours doesn't belong to them. */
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

  // ---------------------------------------------------------------- the way there

  /** a new one begins with each day */
  private get mark(): string {
    return `${StorageKey.RedPaperAutoPop}#${this.get(Keys.reset_time)}`
  }

  setRedPaperAutoPop(): void {
    storage.set(this.mark, LED)
  }

  getRedPaperAutoPop(): boolean {
    return storage.get(this.mark) === LED
  }

  /** Nothing else wants the player at the moment. */
  isCanPop(): boolean {
    return (
      zq.guide.currGuideId === null &&
      GameUtils.checkOpenLimit(UIID.LimitGiftWin, false) &&
      ExpEnterMgr.ins.isAllPopDone &&
      zq.guide.logic.mayOffer()
    )
  }

  /** Its window is fetched first: late, it would lie over a page to which the player has gone on. */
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
