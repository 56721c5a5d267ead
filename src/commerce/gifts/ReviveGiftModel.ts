import { zq } from '../../app/zq'
import { uiidOf } from '../../ui/names'
import { LimitGiftMark, type OpenGift, PushedGiftModel } from './PushedGiftModel'

/** Holds gifts for players who are stuck in the game. */
export class ReviveGiftModel extends PushedGiftModel {
  declare static readonly ins: ReviveGiftModel
  protected readonly sheet = 'GamePlay'
  override readonly mark = LimitGiftMark.Revive
  /** the ids of limited packs begin with 1, too, so the key has a name of its own */
  protected readonly flagKey = (id: number): string => `ReviveGiftPop#${id}`

  protected show({ id, mark }: OpenGift): void {
    zq.module.open(uiidOf('ReviveGiftWin'), { id, mark })
  }
}
