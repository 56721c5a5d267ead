import { Ask } from '../../../../proto'
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { zq } from '../../../app/zq'
import { lastDraw } from '../../../items/gain/lastDraw'
import { ComBuyButton } from '../../../ui'
import { TreasureModel } from '../TreasureModel'
import type { TreasureRules } from '../tables'
import { VesselPanel } from '../VesselPanel'

const DRAW = Ask.huntTreasure
const COUNTS = { '0': 1, '1': 10 } as const
/** marks of the buttons for one draw and for ten */
export type Mark = keyof typeof COUNTS

/** Base of the draws for treasures: one or ten at once, and a guaranteed prize after a number of draws. */
export abstract class TreasurePanel extends VesselPanel {
  /** text key of the buttons */
  protected readonly words: string = 'act.ptxb'
  /** 1: 探宝阁, 2: 珍宝阁 */
  protected abstract readonly type: 1 | 2
  /** badges of the single draw */
  protected abstract readonly reds: readonly number[]
  /** numbers on the buttons */
  protected readonly numbers: { readonly [mark in Mark]: string | number } = {
    '0': this.localized('hunt.one'),
    '1': this.localized('hunt.ten'),
  }

  protected abstract get rules(): TreasureRules
  /** number of all draws, and of draws since the last guaranteed prize */
  protected abstract get made(): number
  protected abstract get since(): number

  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnRecruit0', () => this.press('0'))
    this.setOnClickButton('btnRecruit1', () => this.press('1'))
  }

  override initShow(): void {
    super.initShow()
    for (const mark of ['0', '1'] as const) {
      this.get(`btnRecruit${mark}`, ComBuyButton, { costColor: 'FFFFFF', costColor1: 'ff8c8c' })
    }
    this.get('btnRecruit0', ComBuyButton)?.bindRed(this.reds)
    this.registerGuide('TreasureView.btnRecruit0', 'btnRecruit0')
    this.keepDrawn(this.drawCosts)
    this.keepDrawn(this.drawState)
  }

  protected get item(): number {
    return this.rules.com_cost[0]
  }

  /** number of draws until the first guaranteed prize */
  protected get first(): number {
    return this.rules.first_guaranteed[0] ?? 0
  }

  /** Draws until the next guaranteed prize. */
  protected get untilSure(): number {
    return this.made < this.first ? this.first - this.made : this.rules.guaranteed - this.since
  }

  /** Hook: tells whether the next draw is free. */
  protected get isFree(): boolean {
    return false
  }

  // ---------------------------------------------------------------- drawing the view

  /** Hook: draws the parts that depend on the model. */
  protected drawState(): void {
    this.setShown('checkNode', this.made >= this.first)
  }

  protected drawCosts(): void {
    for (const mark of ['0', '1'] as const) {
      const isFree = mark === '0' && this.isFree
      this.get(`btnRecruit${mark}`, ComBuyButton)
        ?.setCost(isFree ? [] : [[this.item, COUNTS[mark]]])
        .setActionText(isFree ? this.freeWords : this.localized(this.words, [this.numbers[mark]]))
    }
  }

  protected get freeWords(): string {
    return this.localized('act.bcmf')
  }

  // ---------------------------------------------------------------- draws

  /** Hook: opens the ways to get the missing item, or names it. */
  protected lacks(): void {
    zq.module.toast(this.localized('common.shuliangbuzu', [CfgUtils.getCfgByCode(this.item)?.name ?? '']))
  }

  protected press(mark: Mark): void {
    TreasureModel.ins.againItemId = this.item
    if (this.isAsking) {
      return
    }
    if ((mark === '0' && this.isFree) || GameUtils.isEnoughItem(this.item, COUNTS[mark])) {
      this.confirm(() => {
        TreasureModel.ins.againMark = mark
        this.find(COUNTS[mark])
      })
    } else {
      this.lacks()
    }
  }

  /** Hook: asks before a draw, if necessary. */
  protected confirm(draw: () => void): void {
    draw()
  }

  /** Hook: tells whether the player can't draw now, and shows him the reason. */
  protected isBarred(): boolean {
    return false
  }

  protected find(cnt: number, type: 1 | 2 = this.type): void {
    if (!this.isAsking && cnt > 0 && !this.isBarred()) {
      const item = type === this.type ? this.item : lastDraw().againItemId
      this.openVessel(item, cnt, () => this.ask(cnt, type))
    }
  }

  protected ask(cnt: number, type: 1 | 2): void {
    this.reqModuleAction(DRAW, { type, cnt })
  }

  protected drawAgain(count: number): void {
    this.find(count)
  }

  /** Repeats the last draw. @public */
  chouAgain(): void {
    const { againMark } = TreasureModel.ins
    if (this.node.active && (againMark === '0' || againMark === '1')) {
      this.press(againMark)
    }
  }

  protected block(isOn: boolean): void {
    this.dispatchEvent('XunbaoSheidClick', isOn)
  }
}
