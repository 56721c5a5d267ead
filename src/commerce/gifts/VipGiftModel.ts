/*
 * Offers gifts from a VIP level on, in the window shared by limited gifts. The base class finds
 * the gifts and times their popping up; the overrides add the level and wait until that window is
 * unlocked.
 */
import { models } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import type { PushedRow } from '../tables'
import { isLimitGiftOpen, LimitGiftMark, type OpenGift, PushedGiftModel, showLimitGift } from './PushedGiftModel'

/** Gifts for VIP levels. */
export class VipGiftModel extends PushedGiftModel {
  declare static readonly ins: VipGiftModel
  protected readonly sheet = 'VIPPush'
  override readonly mark = LimitGiftMark.Vip
  protected override readonly popsOnce = true
  protected readonly flagKey = (id: number): string => `${StorageKey.VipGiftPop}#${id}`
  protected readonly show = showLimitGift

  protected override isReached({ open = 0 }: PushedRow): boolean {
    return models.RoleModel.vip >= open
  }

  override isCanPop(): boolean {
    return super.isCanPop() && isLimitGiftOpen()
  }

  /**
   * Marks set while the window is locked would keep gifts from popping up later.
   */
  protected override setPops(gifts: readonly OpenGift[]): void {
    if (isLimitGiftOpen()) {
      super.setPops(gifts)
    }
  }
}
