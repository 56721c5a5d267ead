import { zq } from '../../app/zq'
import { uiidOf } from '../../ui/names'
import { LimitGiftMark, type OpenGift, PushedGiftModel } from './PushedGiftModel'

/** Gifts for those who need help on their way. */
export class ReviveGiftModel extends PushedGiftModel {
  declare static readonly ins: ReviveGiftModel
  protected readonly sheet = 'GamePlay'
  override readonly mark = LimitGiftMark.Revive
  /** packs for a while count from 1 as well */
  protected readonly flagKey = (id: number): string => `ReviveGiftPop#${id}`

  protected show({ id, mark }: OpenGift): void {
    zq.module.open(uiidOf('ReviveGiftWin'), { id, mark })
  }
}
