/*
 * Offers packs whose opening condition is met until they are bought, and opens their window at the
 * right tab.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { uiidOf } from '../../ui/names'
import type { PushedRow } from '../tables'
import { type OpenGift, PushedGiftModel } from './PushedGiftModel'

/** Holds packs that are offered when a function opens. */
export class JuebanGiftModel extends PushedGiftModel {
  declare static readonly ins: JuebanGiftModel
  protected readonly sheet = 'LimitedPack'
  protected readonly flagKey = (id: number): string => `${StorageKey.JuebanGiftPop}#${id}`

  protected override isReached({ open }: PushedRow): boolean {
    // A row without a condition counts as reached.
    return open === undefined || GameUtils.checkOpenLimit(open, false)
  }

  protected override isGone({ recharge_id }: PushedRow): boolean {
    // Only the first charge decides, the same one that the window sells.
    return this.isBuy(recharge_id.slice(0, 1))
  }

  protected show({ id }: OpenGift): void {
    // The tab is a place in the list of open gifts, which the window builds from the same call, so
    // both orders agree.
    zq.module.open(uiidOf('JuebanGiftWin'), { tabIdx: this.getOpenGift().findIndex((gift) => gift.id === id) })
  }
}
