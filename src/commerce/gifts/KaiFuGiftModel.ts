/*
 * Decides which gifts the age of the server has unlocked and when one may pop up.
 */
import { models } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import type { PushedRow } from '../tables'
import { isLimitGiftOpen, LimitGiftMark, PushedGiftModel, showLimitGift } from './PushedGiftModel'

/** Gifts for the days that a server has been open: only one ever pops up. */
export class KaiFuGiftModel extends PushedGiftModel {
  declare static readonly ins: KaiFuGiftModel
  protected readonly sheet = 'ServerPush'
  override readonly mark = LimitGiftMark.KaiFu
  protected override readonly popsOnce = true
  /**
   * Ignores the id, so all these gifts share one flag: once it is stored, it stands for each of
   * them.
   */
  protected readonly flagKey = (): string => StorageKey.KaiFuGiftPop
  protected readonly show = showLimitGift

  protected override isReached({ open = 0 }: PushedRow): boolean {
    // A row without a day counts as day 0 and is reached at once.
    return models.ServerModel.open_days >= open
  }

  override isCanPop(): boolean {
    return super.isCanPop() && isLimitGiftOpen()
  }

  protected override setPops(): void {}
}
