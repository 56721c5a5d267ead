import type { ItemPair } from '../../../app/cfg/rows'
import { GameUtils } from '../../../app/items/GameUtils'
import { Known } from '../../../app/reads'
import { GameEvent, shared, UIID } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { BagModel } from '../../../items/BagModel'
import { type RingFace, TaskRing } from '../../../pvp/arena/TaskRing'
import { ComBuyButton, ONCE, playEffect, XButton } from '../../../ui'
import { COLOUR } from '../../../ui/theme'
import { AdModel, type AdType } from '../../../welfare/AdModel'
import { VesselPanel } from '../VesselPanel'

const RISEN = 51003001
const COSTS = { costColor: 'FFFFFF', costColor1: 'ff8c8c' } as const

export interface HuntButton {
  readonly name: string
  readonly red: number
}

/** How a tab of the treasure hunt differs from the others. */
export interface HuntLook {
  readonly one: HuntButton
  readonly many: HuntButton
  /** what closes with points or tasks */
  readonly goal: HuntButton
  readonly packs: { readonly tab: number; readonly red: number }
  readonly ad: AdType
  readonly shop: number
  readonly help: string
  readonly guide: string
}

/** Base of the three tabs of the treasure hunt. */
export abstract class HuntPanel extends VesselPanel<{ readonly titleKey: string }> {
  protected abstract readonly look: HuntLook
  /** points or tasks, as they were seen last */
  protected readonly seen = new Known(0)

  /** Hook: seconds until the free draw. */
  protected abstract get freeIn(): number
  /** Hook: how far the ring has closed. */
  protected abstract get reached(): number
  protected abstract get ring(): RingFace
  /** Hook: all that follows the model. */
  protected abstract drawState(): void
  protected abstract press(isMany: boolean): void
  protected abstract openPool(): void
  protected abstract onGoal(): void
  /** Hook: why nothing can be drawn, told to the player. */
  protected isBarred(): boolean {
    return false
  }

  override initEvents(): void {
    super.initEvents()
    const { one, many, goal, packs, shop, help } = this.look
    this.setOnClickButton(one.name, () => this.press(false))
    this.setOnClickButton(many.name, () => this.press(true))
    this.setOnClickButton(goal.name, () => this.onGoal())
    this.setOnClickButton('btnAward', () => this.openPool())
    this.setOnClickButton('btnShop', () => zq.module.showShop(shop))
    this.setOnClickButton('btnShop2', () => zq.module.open(UIID.XunBaoShopWin, { tabIdx: packs.tab }))
    this.setOnClickButton('btnHelp', () => zq.module.showHelpWin(help))
    this.setOnClickButton('btnAd', this.onAd)
  }

  override initShow(): void {
    super.initShow()
    const { one, many, goal, packs, guide } = this.look
    for (const { name, red } of [one, many]) {
      this.get(name, ComBuyButton, COSTS)?.bindRed(red)
    }
    this.bindRed(goal.red, undefined, goal.name)
    this.bindRed(packs.red, undefined, 'btnShop2')
    this.registerGuide(guide, one.name)
    this.markSeen()
    for (const draw of [this.drawCosts, this.drawState, this.drawAd, this.drawRing]) {
      this.keepDrawn(draw)
    }
    this.tellTimeLeft('labFree', () => Math.ceil(this.freeIn), {
      words: 'act.time_free',
      spell: DateUtils.getFormatBySecond1,
      over: '',
      box: 'boxFree',
      ended: this.drawCosts,
    })
    AdModel.ins.tellShown(this.look.ad)
  }

  override onActive(): void {
    this.markSeen()
  }

  // ---------------------------------------------------------------- costs

  /** A free draw has no price. */
  protected price(button: HuntButton, cost: readonly ItemPair[], words: string, isFree = false): void {
    this.get(button.name, ComBuyButton)
      ?.setCost(isFree ? [] : cost)
      .setActionText(isFree ? this.localized('act.bcmf') : words)
  }

  /** What the shop of this hunt takes. */
  protected drawCurrency(): void {
    const [, code = 0] =
      zq.cfg
        .get('Systemopen')
        .get('SystemCurrency')
        .get(this._vdata?.titleKey ?? '')?.currency ?? []
    this.updateImg('imgCurrency', code ? `picture@itemicon/${code}` : '')
    this.updateLabel('labCurrency', String(BagModel.ins.getItemCount(code)))
  }

  // ---------------------------------------------------------------- points and tasks

  protected get ringView(): TaskRing | null {
    return this.get(this.look.goal.name, TaskRing)
  }

  protected drawRing(): void {
    this.ringView?.showFace(this.ring)
  }

  /** "20/30": green once it is enough */
  protected progress(value: number, goal: number): Pick<RingFace, 'words' | 'colour' | 'share'> {
    const colour = value >= goal ? COLOUR.lightGood : COLOUR.light
    return { words: `${value}/${goal}`, colour, share: value / goal }
  }

  /** What has grown by a draw is seen to grow. */
  protected override onAwardSeen(): void {
    super.onAwardSeen()
    if (this.node.activeInHierarchy && this.reached > this.seen.value) {
      playEffect(this, [RISEN, this.get('scoreEff')], () => this.markSeen(), ONCE)
    } else {
      this.markSeen()
    }
  }

  /** Points that were cashed in are no news. */
  protected markSeen(): void {
    this.seen.value = this.reached
  }

  protected override block(isOn: boolean): void {
    this.dispatchEvent(GameEvent.XunbaoBlockNode, isOn)
  }

  // ---------------------------------------------------------------- ads

  private drawAd(): void {
    const { ad } = this.look
    const isOffered = shared.SdkUtils?.adEnable() ?? false
    this.setShown('btnAd', isOffered)
    if (isOffered) {
      this.get('btnAd', XButton)?.setGrayScale(!AdModel.ins.getAdInfo(ad).canWatch)
      this.bindRed(AdModel.ins.getAdRed(ad), undefined, 'btnAd')
    }
  }

  private onAd(): void {
    const { ad } = this.look
    if (AdModel.ins.getAdInfo(ad).canWatch) {
      if (!this.isBarred()) {
        this.keepSingle()
        AdModel.ins.watch(ad)
      }
    } else {
      AdModel.ins.sayWhyNot(ad)
    }
  }

  /** Hook: what the award's window offers after a single draw. */
  protected abstract keepSingle(): void

  /** Leads to where the thing is had. */
  protected lacks(item: number): void {
    zq.display.openWayOrShop(item)
  }

  protected has(item: number, count = 1): boolean {
    return GameUtils.isEnoughItem(item, count)
  }
}
