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

/** Differences between the tabs of the treasure hunt. */
export interface HuntLook {
  readonly one: HuntButton
  readonly many: HuntButton
  /** button in the ring for points or tasks */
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
  /** points or progress of tasks at the last drawing of the ring */
  protected readonly seen = new Known(0)

  /** Hook: seconds until the next free draw. */
  protected abstract get freeIn(): number
  /** Hook: progress of the ring. */
  protected abstract get reached(): number
  protected abstract get ring(): RingFace
  /** Hook: draws the parts that depend on the model. */
  protected abstract drawState(): void
  protected abstract press(isMany: boolean): void
  protected abstract openPool(): void
  protected abstract onGoal(): void
  /** Hook: tells whether the player can't draw now, and shows him the reason. */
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

  /** Draws the price on a button. A free draw has none. */
  protected price(button: HuntButton, cost: readonly ItemPair[], words: string, isFree = false): void {
    this.get(button.name, ComBuyButton)
      ?.setCost(isFree ? [] : cost)
      .setActionText(isFree ? this.localized('act.bcmf') : words)
  }

  /** Shows the currency of the hunt's shop. */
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

  /** Gives the progress as "20/30", green if the goal is reached. */
  protected progress(value: number, goal: number): Pick<RingFace, 'words' | 'colour' | 'share'> {
    const colour = value >= goal ? COLOUR.lightGood : COLOUR.light
    return { words: `${value}/${goal}`, colour, share: value / goal }
  }

  /** Plays the effect of the ring when a draw has raised the progress. */
  protected override onAwardSeen(): void {
    super.onAwardSeen()
    if (this.node.activeInHierarchy && this.reached > this.seen.value) {
      playEffect(this, [RISEN, this.get('scoreEff')], () => this.markSeen(), ONCE)
    } else {
      this.markSeen()
    }
  }

  /** Stores the progress as seen, so that the next draw is compared with it. */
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

  /** Hook: remembers a single draw for "draw again" in the window of the award. */
  protected abstract keepSingle(): void

  /** Opens the ways to get an item, or its shop. */
  protected lacks(item: number): void {
    zq.display.openWayOrShop(item)
  }

  protected has(item: number, count = 1): boolean {
    return GameUtils.isEnoughItem(item, count)
  }
}
