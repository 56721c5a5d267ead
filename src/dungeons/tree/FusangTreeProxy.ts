/*
 * Passes the tree's requests to the server and stores the gathered awards it sends. Views then
 * read them from FusangTreeModel.
 */
import type { Message } from '../../../proto'
import { Ask, Tell } from '../../../proto'
import { Currency } from '../../app/items/GlobalConst'
import { ClimbProxy } from '../climb/ClimbProxy'
import { tree } from '../climb/climbs'
import { FusangTreeModel } from './FusangTreeModel'

export class FusangTreeProxy extends ClimbProxy {
  protected readonly climb = tree

  override initEvents(): void {
    this.onMsg(Tell.treeGathered, this.resExploreGjAwards)
  }

  /** @public */
  reqReqTowerFight(): void {
    this.sendMsg(Ask.endTreeFight, { msg: 1 })
  }

  override reqReqTowerAward(): void {
    super.reqReqTowerAward(1)
  }

  /** The common currency comes first. */
  resExploreGjAwards(_: string, { reward = [] }: Partial<Message<'Res_Climb_Gathered'>>): void {
    const isCurrency = ({ key }: { key: number }) => key === Currency.LingQi
    // Filtering twice keeps the received order within both groups: keys 7, LingQi, 3 become
    // LingQi, 7, 3. A message without a reward empties the list.
    FusangTreeModel.ins.setGjAwards([...reward.filter(isCurrency), ...reward.filter((one) => !isCurrency(one))])
  }
}
