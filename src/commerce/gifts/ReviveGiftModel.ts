import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { uiidOf } from '../../ui/names'
import { LimitGiftMark, type OpenGift, PushedGiftModel } from './PushedGiftModel'

/** Gifts for those who need help on their way. */
export class ReviveGiftModel extends PushedGiftModel {
  declare static readonly ins: ReviveGiftModel
  protected readonly sheet = 'GamePlay'
  override readonly mark = LimitGiftMark.Revive
  protected readonly flagKey = (id: number): string => `${StorageKey.JuebanGiftPop}#${id}`

  protected show({ id, mark }: OpenGift): void {
    zq.module.open(uiidOf('ReviveGiftWin'), { id, mark })
  }
}
