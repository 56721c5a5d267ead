/*
 * Asks for consent before a reset: the window lists the refund and an explanation, and the sure
 * button hands the companion to the subclass and closes. Subclasses must supply the request and
 * may replace the refund or the text.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { BaseWinComp } from '../../ui'
import type { CompanionVO } from '../CompanionVO'

type Growing = CompanionVO & { getRebornCost(): readonly (readonly [code: number, count: number])[] }

/**
 * Greatest height of the refund list; a longer one scrolls.
 */
const TALLEST = 240

/** Asks before a companion is reset, and shows the refund. */
export abstract class CompanionResetWin<V extends Growing> extends BaseWinComp<V> {
  override initEvents(): void {
    // Closes without waiting for an answer, so the outcome of the reset is not shown here.
    this.setOnClickButton('btnSure', () => {
      this.ask(this._vdata)
      this.close()
    })
    this.setOnClickButton('btnCancal', this.close)
  }

  override initView(): void {
    const { _vdata: vo } = this
    this.updateXList('listAward', GameUtils.createProps(this.refund(vo))).setScrollMaxSize(TALLEST)
    this.updateLabel('lbDec', this.explain(vo))
  }

  protected abstract ask(vo: V): void

  protected refund(vo: V): readonly (readonly [code: number, count: number])[] {
    return vo.getRebornCost()
  }

  protected explain(_vo: V): string {
    return this.localized('beauty.fanhuan')
  }
}
