import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import { uiidOf } from '../../ui/names'
import { isLimitGiftOpen, LimitGiftMark, PushedGiftModel, showLimitGift } from './PushedGiftModel'

export { LimitGiftMark } from './PushedGiftModel'

/** Holds gifts of materials. They pop up at once in any view, and again each time the server starts them anew. */
export class CailiaoGiftModel extends PushedGiftModel {
  declare static readonly ins: CailiaoGiftModel
  protected readonly sheet = 'MaterialsPush'
  override readonly mark = LimitGiftMark.CaiLiao
  protected readonly flagKey = (id: number): string => `${StorageKey.CailiaotPop}#${id}#${this.getTimeChuo(id)}`
  protected readonly show = showLimitGift

  /** Tells whether a gift may pop up. It waits while the tutorial runs, and while the player is buying in a shop. */
  override isCanPop(): boolean {
    return zq.guide.currGuideId === null && !zq.module.has(uiidOf('ShopBuyWin')) && isLimitGiftOpen()
  }

  override checkPop(): void {
    this.popWin()
  }

  override popWin(): void {
    const fresh = this.getOpenGift().find(({ id }) => !storage.get(this.flagKey(id)))
    if (fresh && this.isCanPop()) {
      storage.set(this.flagKey(fresh.id), '1')
      this.show(fresh)
    }
  }
}
