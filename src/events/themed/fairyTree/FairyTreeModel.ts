import { GlobalVar } from '../../../app/GlobalVar'
import { GameUtils } from '../../../app/items/GameUtils'
import { DrawModel, FEW } from '../../draws/DrawModel'
import type { DrawConfig } from '../../draws/tables'

export const FairyTreeVal = { Red: { chou1: 1, chou10: 2 } } as const
const { Red } = FairyTreeVal

export interface FairyTreeConfig extends DrawConfig {
  /** event whose targets count the draws */
  readonly skip?: string
  /** event in which the prizes of the tree are used */
  readonly skip_1?: string
}

/** Holds a tree from which prizes fall. */
export class FairyTreeModel extends DrawModel<FairyTreeConfig> {
  protected override checkRed(): void {
    if (GlobalVar.isEnterGame) {
      this.showRed(Red.chou1, GameUtils.isEnoughItem(this.token, 1))
      this.showRed(Red.chou10, GameUtils.isEnoughItem(this.token, Math.min(this.config.button ?? FEW, FEW)))
    }
  }
}
