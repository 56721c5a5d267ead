import { StorageKey } from '../../app/StorageKey'
import { storage } from '../../framework'
import { isLimitGiftOpen, LimitGiftMark, PushedGiftModel, showLimitGift } from './PushedGiftModel'

export { LimitGiftMark } from './PushedGiftModel'

/** Gifts of materials: they come up at once, and again whenever the server begins them anew. */
export class CailiaoGiftModel extends PushedGiftModel {
  declare static readonly ins: CailiaoGiftModel
  protected readonly sheet = 'MaterialsPush'
  override readonly mark = LimitGiftMark.CaiLiao
  protected readonly flagKey = (id: number): string => `${StorageKey.CailiaotPop}#${id}#${this.getTimeChuo(id)}`
  protected readonly show = showLimitGift

  override popWin(): void {
    const fresh = this.getOpenGift().find(({ id }) => !storage.get(this.flagKey(id)))
    if (fresh && isLimitGiftOpen()) {
      storage.set(this.flagKey(fresh.id), '1')
      this.show(fresh)
    }
  }
}
