/*
 * Lets the player chop the wishing tree and shows the cost, the guaranteed prize and the rank.
 * `chop` checks the axes, then sends the request either at once or together with the swing of the
 * axe, depending on the skip toggle. `initShow` sets up `drawChops` and `drawRank` to be kept
 * current. The toggle and the mark on the privilege card live in the local storage, so they
 * outlast the view.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import { shared, UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { register, stopTweens, tween } from '../../engine'
import { storage } from '../../framework'
import { BasePanelComp, ComBuyButton, playFirst, uiidOf, XToggle } from '../../ui'
import { strikeTree } from '../treeStrike'
import { ActLoopModel, type LoopTab } from './ActLoopModel'
import { ActLoopTreeModel } from './ActLoopTreeModel'
import { LoopEvent } from './groups'
import { drawLoopRank, leftTime } from './links'
import { TOP_PRIZE_AFTER } from './rules'

const SWING = { angle: 50, seconds: 0.5 } as const
/** effect of silk that moves in the wind */
const WISHES = 51000356
const CARD_TAB = 39
const CARD_RED = 70200420
const HELPED = '88fd90'
const LINE = { outlineColor: '#333333', outlineWidth: 2 } as const

/** Shows the wishing tree. Each chop takes an axe, and after a number of chops the great prize is guaranteed. */
export class ActLoopTreeView extends BasePanelComp<LoopTab> {
  override initEvents(): void {
    this.setOnClickButton('btnOne', () => this.chop(1))
    this.setOnClickButton('btnTen', () => this.chop(10))
    this.setOnClickButton('btnPrizes', () => zq.module.open(UIID.ActLoopTreeAwardWin))
    this.setOnClickButton('btnRank', () => zq.module.openModule(`${uiidOf('RakingActPage')}#${LoopEvent.tree}`))
    this.setOnClickButton('btnZhanling', this.openCard)
    this.setOnClickButton('btnHelp', () => zq.module.showHelpWin(`${UIID.ActLoopPage}#${this._vdata.type}`))
    this.get('toggleSkip', XToggle)?.setOnClickToggle(() => this.flipSkip())
  }

  override initShow(): void {
    // Without `SdkUtils` the optional call gives undefined, and the button is shown.
    this.setShown('btnZhanling', !shared.SdkUtils?.isOnReviewMode())
    this.bindRed(CARD_RED, undefined, 'btnZhanling')
    this.drawCardNews()
    this.get('toggleSkip', XToggle, { isChecked: this.isSkipping })
    this.keepDrawn(this.drawChops)
    this.keepDrawn(this.drawRank)
    leftTime(this, 'labTime', this._vdata.type)
    zq.display.addSkeletonNode(WISHES, this.get('nodeWishes'), { isAutoPlay: true, loop: true })
  }

  /**
   * The first entry of `cut` is the item that a chop costs. The badge in
   * `ActLoopModel.checkTreeRed` counts the same item.
   */
  private get axe(): number {
    return ActLoopModel.ins.getCfg().get('Config').cut[0]
  }

  private get isSkipping(): boolean {
    // Only a stored "1" skips the swing, so it is played until the player has set the toggle.
    return storage.get(StorageKey.ActTree) === '1'
  }

  // ---------------------------------------------------------------- drawing

  private drawChops(): void {
    const cfg = ActLoopModel.ins.getCfg()
    const { guaran } = cfg.get('Config')
    const left = TOP_PRIZE_AFTER - (ActLoopTreeModel.ins.chops % guaran)
    // The row marked with `guaran` 1 names the prize in the label. If its config isn't found, the
    // name stays empty and the quality is 0.
    const prize = cfg.get('Tree').values.find((row) => row.guaran === 1)?.award ?? 0
    const { name = '', quality = 0 } = CfgUtils.getCfgByCode(prize) ?? {}
    this.updateRichText('labSure', [
      { text: this.localized('actLoop.treeCnt', [left]), textColor: HELPED, props: LINE },
      { text: name, textColor: CfgUtils.getQualityColor2(quality, QualityType.Drak), props: LINE },
    ])
    // A chop costs one axe, so the same number serves as price and as count on the button.
    for (const [button, count] of [
      ['btnOne', 1],
      ['btnTen', 10],
    ] as const) {
      this.get(button, ComBuyButton)
        ?.setCost([[this.axe, count]])
        .setActionText(this.localized('actLoop.kanCnt', [count]))
    }
  }

  private drawRank(): void {
    drawLoopRank(this, LoopEvent.tree)
  }

  // ---------------------------------------------------------------- chopping

  private chop(count: number): void {
    // Checked before `oneAtATime`, so a chop that can't be paid neither starts the swing nor sends
    // a request.
    if (!GameUtils.isEnoughItem(this.axe, count, false, true)) {
      return
    }
    const ask = () => zq.proxy.activity.Req_Quest_BaoShu(count)
    this.oneAtATime(() => {
      if (this.isSkipping) {
        ask()
      } else {
        // `swing` reports its end through `over`, `ask` sends the request, and `free` puts the axe
        // back for the next chop.
        playFirst(this, { play: (over) => this.swing(over), ask, free: () => this.layAxeDown() })
      }
    })
  }

  private swing(over: () => void): void {
    const axe = this.setShown('imgFt', true)
    // Without the axe's node there is nothing to animate, so the end is reported at once and the
    // chop isn't held up.
    if (!axe) {
      over()
      return
    }
    const hit = () => {
      strikeTree(this.get('imgTree'))
      over()
    }
    // The axe turns to 50 degrees in half a second. Only then is the tree struck and the end
    // reported.
    tween(axe).to(SWING.seconds, { angle: SWING.angle }).call(hit).start()
  }

  private layAxeDown(): void {
    const axe = this.setShown('imgFt', false)
    if (axe) {
      // The swing is stopped before the angle is reset, as a running tween would go on turning the
      // axe.
      stopTweens(axe)
      axe.angle = 0
    }
  }

  private flipSkip(): void {
    storage.set(StorageKey.ActTree, this.isSkipping ? '0' : '1')
    // Reads the setting back from the storage, so the toggle shows what the next chop will use.
    this.get('toggleSkip', XToggle, { isChecked: this.isSkipping })
  }

  // ---------------------------------------------------------------- the privilege card

  private drawCardNews(): void {
    // The mark is shown as long as no number, or 0, is stored under this key.
    this.setShown('newCard', !storage.getNumber(StorageKey.FusangTreeShowFirstYueKa))
  }

  private openCard(): void {
    const place = `${UIID.PrivilegePage}#${CARD_TAB}`
    // If the card's page is still closed to the player, the mark stays for a later tap.
    if (!GameUtils.checkOpenLimit(place)) {
      return
    }
    zq.module.openModule(place)
    // Written only on the first successful opening. It must be stored before `drawCardNews`, which
    // reads it.
    if (!storage.getNumber(StorageKey.FusangTreeShowFirstYueKa)) {
      storage.set(StorageKey.FusangTreeShowFirstYueKa, 1)
      this.drawCardNews()
    }
  }
}

register('ActLoopTreeView', ActLoopTreeView)
