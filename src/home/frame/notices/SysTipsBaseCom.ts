import { UIID } from '../../../app/registry'
import { register } from '../../../engine'
import { BaseViewComp } from '../../../ui'

/** Base of all notices. One without a class of its own makes way for a fight. */
// biome-ignore lint/suspicious/noExplicitAny: each notice has its own type of data
export class SysTipsBaseCom<Data = any> extends BaseViewComp<Data> {
  /** removes the notice, so that it can be shown again with another text */
  recyleHandler: (() => void) | null = null

  override initEvents(): void {
    this.addEvent('GlobalOpenUI', (_, [uiid]) => uiid === UIID.FightSence && this.removeSelf())
  }

  override setViewData(data: Data): this {
    super.setViewData(data)
    if (this.isShow) {
      this.dataView()
    }
    return this
  }

  removeSelf(): void {
    this.recyleHandler?.()
    this.onRemove()
  }

  /** Hook: the notice has disappeared. */
  onRemove(): void {}
}

register('SysTipsBaseCom', SysTipsBaseCom)
