/*
 * Adds a wish to the draws of TreasurePanel. Wishes open after a number of draws, and from then on
 * a draw needs a chosen wish. A press passes through confirm, which may ask first, then through
 * find, which may lower the count, and then through isBarred, which may stop it. All states come
 * from the counters in TreasureModel and the limits in Config_h, so nothing about the wish is
 * stored here.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { Tip } from '../../../app/tips'
import { zq } from '../../../app/zq'
import { register, type TouchEvent, TouchEventName, tween } from '../../../engine'
import { BaseItem } from '../../../ui'
import { TreasureModel, TreasureVal } from '../TreasureModel'
import type { WishedRules } from '../tables'
import { VESSELS } from '../VesselPanel'
import { TreasurePanel } from './TreasurePanel'

const [NONE_LEFT, SOME_LEFT, EXPLAINED] = ['ff8c8c', 'fffbcb', 'b1c6e3']
const [FAINT, FULL] = [127, 255]
const FADES = 0.4

/** 珍宝阁: draws the best artifacts. The player can wish for one of them. */
export class ZhenBaoView extends TreasurePanel {
  protected readonly vessel = VESSELS.chest
  protected readonly skipKey = 'zhenbao_check'
  protected readonly type = 2
  protected readonly reds = [TreasureVal.Red.freezb]

  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnChange', this.onWish)
    this.setOnClickButton('btnChankan', this.explain)
    this.node.on(TouchEventName.Start, this.onTouch, this, true)
  }

  override initShow(): void {
    super.initShow()
    this.setShown('nodeDec', false)
    zq.display.addSkeleton(GameUtils.getGuideEff(), this.get('nodeFingerEff'), { isAutoPlay: true, loop: true })
    const plus = this.get('imgAdd')
    if (plus) {
      plus.opacity = FAINT
      // The plus sign pulses: 0.8 seconds up to full, 1 second of rest, 1 second back to faint,
      // and so on.
      tween(plus).to(0.8, { opacity: FULL }).delay(1).to(1, { opacity: FAINT }).repeatForever().start()
    }
  }

  protected get rules(): WishedRules {
    return zq.cfg.get('Treasure').get('Config_h')
  }

  protected get made(): number {
    return TreasureModel.ins.value('senior_count')
  }

  protected get since(): number {
    return TreasureModel.ins.value('senior_mini')
  }

  private get wish(): number {
    // 0 means that no wish is chosen.
    return TreasureModel.ins.value('xinyuan_code')
  }

  /** true from a certain number of draws on */
  private get mayWish(): boolean {
    return this.made >= this.rules.wish_open
  }

  /** number of wishes that can still be fulfilled */
  private get wishesLeft(): number {
    // Never below 0: with a limit of 3 and 4 wishes used, the result is 0, which the test in
    // confirm relies on.
    return Math.max(0, this.rules.wish_limit - TreasureModel.ins.value('xinyuan_count'))
  }

  // ---------------------------------------------------------------- drawing the view

  protected override drawState(): void {
    super.drawState()
    this.updateLabel('labBigscore', String(this.untilSure))
    this.drawWish()
  }

  protected override drawCosts(): void {
    super.drawCosts()
    // The bubble invites to wish, so it needs both: wishes are open and none is chosen.
    this.setShown('nodeBubble', this.mayWish && !this.wish)
  }

  private drawWish(): void {
    const { mayWish, wish, wishesLeft, rules } = this
    // Gives three states: the lock before wishes open, the plus while none is chosen, and then the
    // item with the sign for a change. The conditions below exclude each other, so lock, plus and
    // item never overlap.
    const isChosen = mayWish && wish > 0
    this.setShown('imgLock', !mayWish)
    this.setShown('imgAdd', mayWish && !isChosen)
    this.setShown('baseItem', isChosen)
    this.setShown('imgChange', isChosen)
    if (isChosen) {
      this.get('baseItem', BaseItem, { canClick: false, data: GameUtils.createOneProp([wish, 1]) })
    }
    // Before wishes open this is the number of draws still needed: with wish_open at 30 and 12
    // made, it is 18.
    const left = rules.wish_open - this.made
    this.updateRichText(
      'labTip',
      mayWish
        ? [
            { text: this.localized('xunbao.dec4', [left]), textColor: SOME_LEFT },
            { text: String(wishesLeft), textColor: wishesLeft === 0 ? NONE_LEFT : SOME_LEFT },
            { text: `/${rules.wish_limit}`, textColor: SOME_LEFT },
          ]
        : [{ text: this.localized('xunbao.dec3', [left]), textColor: SOME_LEFT }],
    )
  }

  // ---------------------------------------------------------------- draws

  /** Asks before a draw if all wishes are used up. */
  protected override confirm(draw: () => void): void {
    // The draw is handed over as a function, so the mark for a repeat and the request wait until
    // the player agrees. Without a wish there is no question here, because isBarred stops that
    // draw later.
    if (this.mayWish && this.wish && this.wishesLeft === 0) {
      GameUtils.openAlertWin({
        content: this.localized('xunbao.dec5'),
        rememberKey: StorageKey.XunbaoWish,
        sureObj: { func: draw },
      })
    } else {
      draw()
    }
  }

  /** Draws, but no more often than remains before the first wish: the award names the number of draws. */
  protected override find(count: number): void {
    // With wish_open at 30 and 25 made, a draw for ten becomes 5. The result stays at least 1 for
    // a positive count, since made is below wish_open as long as mayWish is false. The check for
    // enough items in press has already been made for the full ten.
    super.find(this.mayWish ? count : Math.min(count, this.rules.wish_open - this.made))
  }

  protected override isBarred(): boolean {
    // The base class calls this in find, before the vessel opens, so a repeated draw is stopped as
    // well as a pressed one.
    const isBarred = this.mayWish && !this.wish
    if (isBarred) {
      zq.module.toast(Tip.huntWishFirst)
    }
    return isBarred
  }

  /** Hides the nodes around the vessel while it opens. */
  protected override block(isOn: boolean): void {
    super.block(isOn)
    const around = this.get('node3')
    if (around) {
      // Only the opacity changes, over 0.4 seconds, and the same call with false brings the nodes
      // back to full.
      tween(around)
        .to(FADES, { opacity: isOn ? 0 : FULL })
        .start()
    }
  }

  private onWish(): void {
    if (this.mayWish) {
      zq.module.open(UIID.XunBaoWishWin, { code: this.wish })
      // Hidden at once; the next drawCosts shows it again if there is still no wish.
      this.setShown('nodeBubble', false)
    } else {
      zq.module.toast(Tip.tooEarlyToWish)
    }
  }

  // ---------------------------------------------------------------- rules

  private explain(): void {
    const row = zq.cfg.get('Systemopen').get('SystemExplain').get(`${UIID.XunBaoPage}#99`)
    this.setShown('nodeDec', true)
    this.updateRichText('labDec', [{ text: CfgUtils.transferCfgDesc(row?.dec), textColor: EXPLAINED }])
  }

  /** Closes the rules after a tap beside them. */
  private onTouch(event: TouchEvent): void {
    const rules = this.get('nodeDec')
    // The test for active comes first, so touches are ignored while the rules are hidden.
    if (rules?.active && !rules.hit(event.x, event.y)) {
      rules.active = false
    }
  }
}

register('ZhenBaoView', ZhenBaoView)
