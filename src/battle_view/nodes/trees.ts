import { TickType } from '../../battle/stage'
import { register } from '../../engine'
import { BehaviorTree } from '../bt/BehaviorTree'
import type { TreeDocument } from '../bt/BehaviorTreeBuilder'
import './index'
import { passDocument } from './passDocument'

/** Plays the endless fight on the home page. */
export class GuaJiBattleTree extends BehaviorTree {
  override treeName = 'GuaJiBattleTree'
  override asset: BehaviorTree['asset'] = passDocument()
}

/** Plays every other fight, on the fight scene. */
export class PlayFightTree extends BehaviorTree {
  override treeName = 'PlayFightTree'
  override asset: BehaviorTree['asset'] = passDocument()
}

/** Plays fights without a scene, a bout at a time. Its host lists their types under "inventypes". */
export class InvenBattleTree extends BehaviorTree {
  /** for the first tree; others bring a document of their own */
  private static document: TreeDocument | null = {
    share_vars: [],
    root: {
      cls_name: 'Sequence',
      children: [
        { cls_name: 'InventStartBehavior' },
        { cls_name: 'InvenHurtBehavior' },
        { cls_name: 'InvenEndBehavior' },
      ],
    },
  }

  override treeName = 'InvenBattleTree'

  override onLoad(): void {
    this.tickType = TickType.FIXED_SECONDS
    this.tickSeconds = 100
    this.asset ??= InvenBattleTree.document
    InvenBattleTree.document = null
    super.onLoad()
  }
}

register('GuaJiBattleTree', GuaJiBattleTree)
register('PlayFightTree', PlayFightTree)
register('InvenBattleTree', InvenBattleTree)
