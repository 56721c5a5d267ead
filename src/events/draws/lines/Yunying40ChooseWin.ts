import { CfgUtils } from '../../../app/cfg/CfgUtils'
import type { ItemPair } from '../../../app/cfg/rows'
import { SystemType } from '../../../app/items/GameEnum'
import { zq } from '../../../app/zq'
import { type Wish, WishWin } from '../wishes/WishWin'

const WISH = 4
/** the last digits of an immortal stone's code are its level */
const LEVELS = 100

export interface LineWishes {
  readonly actId: number
  readonly items: readonly ItemPair[]
  readonly selectId?: number | undefined
}

/** Lets the player choose the big prize for the last target. */
export class Yunying40ChooseWin extends WishWin<LineWishes> {
  override initEvents(): void {
    super.initEvents()
    this.makeButton('imgAdd', this.staysUnchanged)
  }

  /** Selects nothing in advance. */
  protected override firstChoice(at: number): number {
    return at
  }

  protected override staysUnchanged(): boolean {
    zq.module.toast('bag.xuanzedaoju', true)
    return true
  }

  /** Closes without a question, since the window always opens without a choice. */
  protected override get asksToLeave(): boolean {
    return false
  }

  protected override get wishes(): readonly Wish[] {
    return this._vdata.items.map((thing) => ({ key: codeOf(thing[0]), thing }))
  }

  protected override get current(): undefined {
    return undefined
  }

  protected override choose(key: number): void {
    zq.proxy.yunProxy.reqAction({ id: this._vdata.actId, action: WISH, key })
  }
}

const codeOf = (code: number): number =>
  CfgUtils.getCodeType(code) === SystemType.Plaid ? Math.floor(code / LEVELS) : code
