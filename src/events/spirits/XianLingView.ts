/*
 * Runs the call for spirits on the page with the egg, including prices, animation and glow. A
 * press goes through `press` to `call`, which either sends the request at once or lets the egg
 * crack first. `rest` and `crack` play in the same node, and `resting` records which of them is
 * active, so that news from the model does not interrupt the cracking.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { ModuleId, models, UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { ResAwardType } from '../../items/gain/award'
import { BasePanelComp, ComBuyButton, playFirst } from '../../ui'
import { TEN } from './DailyDrawWin'
import { BRIGHTEST, restingWith } from './glow'
import { initSkip, isSkipped } from './skipping'
import { XianLingModel } from './XianLingModel'

/** effect of the egg, which cracks when a spirit is called */
const EGG = 51001004
const PRICE = { enough: 'ffffff', short: 'ff8c8c' } as const
const LINK = { textColor: 'FFE098', props: { outlineColor: '#73442B', outlineWidth: 2, underline: true } } as const

/** Calls spirits from an egg. */
export class XianLingView extends BasePanelComp<undefined> {
  private readonly model = XianLingModel.ins
  /** animation of the resting egg; empty while it cracks */
  private resting = ''

  override initEvents(): void {
    // Progress towards the next target can change with the model, so the glow is worked out again.
    this.onModelEvent(ModuleId.XianLingModel, this.glow)
    this.addEvent('ChouAgain', (_, { type }) => this.drawAgain(type))
    this.setOnClickButton('btnOnce', () => this.press(1))
    this.setOnClickButton('btnTen', () => this.press(TEN))
    this.setOnClickButton('btnAdd', () => this.openWays())
    this.setOnClickButton('btnAward', () => zq.module.open(UIID.XianLingAwardWin))
    this.setOnClickButton('btnLv', () => this.openLvWin())
  }

  override initShow(): void {
    const { free, ten } = this.model.reds
    for (const [name, red] of [
      ['btnOnce', free],
      ['btnTen', ten],
    ] as const) {
      const button = this.get(name, ComBuyButton)
      button?.setCostColor(PRICE.enough).setCostColor1(PRICE.short)
      button?.bindRed(red)
    }
    this.updateRichText('labLvTips', [{ text: this.localized('hatch.level'), ...LINK }])
    this.updateImg('imgAddEgg', CfgUtils.getIconByCode(this.model.token))
    // `XianLingWin` uses the same key, so the choice to skip holds for both places.
    initSkip(this, StorageKey.XianLingAnimJump)
    this.keepDrawn(this.drawButtons)
    this.registerGuide('XianLingPage.btnTen', 'btnTen')
    // Comes last and gives the egg its first animation; it also shows the controls and the top
    // menu.
    this.rest()
  }

  /** true if the free draw of the day is left */
  private get isFree(): boolean {
    // `getFreeTime` gives the time left until the next free draw, so zero or less means that it is
    // available.
    return this.model.getFreeTime() <= 0
  }

  private drawButtons(): void {
    const { cost, token } = this.model
    this.updateLabel('labCount', MathUtls.toOneSimple(models.BagModel.getItemCount(token)))
    this.get('btnOnce', ComBuyButton)
      ?.setCost(this.isFree ? [] : [cost])
      .setActionText(this.localized(this.isFree ? 'act.bcmf' : 'hatch.xl_once'))
    this.get('btnTen', ComBuyButton)
      ?.setCost([[token, TEN]])
      .setActionText(this.localized('hatch.xl_ten', [TEN]))
  }

  private openWays(): void {
    zq.module.open(UIID.ItemGetWayWin, GameUtils.createOneProp([this.model.token, 0]))
  }

  openLvWin(): void {
    if (GameUtils.checkOpenLimit(UIID.HatchUpgradeWin)) {
      zq.module.open(UIID.HatchUpgradeWin)
    }
  }

  // ---------------------------------------------------------------- drawing

  private press(count: number): void {
    const { cost, token } = this.model
    // Stored before the price is checked, because `drawAgain` repeats this number when the window
    // of the award asks for it.
    this.model.againNum = count
    // A single draw costs `cost[1]` items unless it is free, while ten draws cost one item each.
    // If `cost[1]` were 3, one draw would need 3 items and ten would need 10.
    if ((count === 1 && this.isFree) || GameUtils.isEnoughItem(token, count === 1 ? cost[1] : count)) {
      this.oneAtATime(() => this.call(count))
    } else {
      this.openWays()
    }
  }

  private drawAgain(type: number): void {
    // `XianLingWin` listens to the same event with the same type, so the view must also be active
    // on screen before it answers.
    if (type === ResAwardType.Xianling && this.node.activeInHierarchy) {
      this.press(this.model.againNum)
    }
  }

  /** Plays the cracking of the egg, then sends the request. */
  private call(count: number): void {
    const ask = () => zq.proxy.activity.reqXianLing(count)
    if (isSkipped(StorageKey.XianLingAnimJump)) {
      ask()
    } else {
      // `free` brings back the resting egg and the controls that `crack` has hidden.
      playFirst(this, { play: (over) => this.crack(over), ask, free: () => this.rest() })
    }
  }

  // ---------------------------------------------------------------- the egg

  private rest(): void {
    // Rounds down to whole steps: a nearness of 0.57 gives 5 and plays "idle5", and 0.05 still
    // gives "idle". The full "idle10" appears only when no target is left, since the nearness
    // stays below 1 before that.
    this.resting = restingWith(Math.floor(this.model.nearness * BRIGHTEST))
    this.playEgg(this.resting)
  }

  private crack(done: () => void): void {
    // Must be cleared before the animation starts. Otherwise `glow` would replace the cracking
    // with a resting egg as soon as the model reports a change.
    this.resting = ''
    this.playEgg('effect', done)
  }

  /** Updates the glow of the egg, unless it is cracking. */
  private glow(): void {
    if (this.resting !== '') {
      this.rest()
    }
  }

  private playEgg(actName: string, done?: () => void): void {
    // `done` decides about everything here. Without it the animation loops and the controls are
    // visible; with it the animation runs once, the controls are hidden and `done` is called at
    // the end.
    this.showUI(done === undefined)
    zq.display.addSkeleton(EGG, this.get('effNode'), {
      isAutoPlay: true,
      loop: done === undefined,
      actName,
      ...(done && { playCompeletCall: Handler.create(this, done, null, true) }),
    })
  }

  private showUI(isShown: boolean): void {
    // `effNode` is left alone, because the egg rests and cracks in it.
    this.setShown('nodeFuhua0', isShown)
    this.setShown('Sprite', isShown)
    this.dispatchEvent('ShowOrHideTopMenu', isShown)
  }
}

register('XianLingView', XianLingView)
