/*
 * Runs the panel of a tree event, with draw buttons, a progress bar and entrances to a target
 * event and a shop. A draw passes through mayDraw, which checks the items, playBefore, which
 * swings the axe, and sendDraw, which sends the request. The ids of the two linked events come
 * from the config, where 0 stands for none. The moving tree, the still tree and the touch blocker
 * change only together, in showStrike.
 */
import { Claim } from '../../../app/claims'
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { ProgressBar, stopTweens, tween } from '../../../engine'
import { DrawPanel } from '../../draws/DrawPanel'
import { PrayTargetVal } from '../../draws/prayTargets/PrayTargetModel'
import type { PointsModel } from '../../points/PointsModel'
import { strikeTree } from '../../treeStrike'
import { type FairyTreeConfig, type FairyTreeModel, FairyTreeVal } from './FairyTreeModel'

const { Red } = FairyTreeVal
/** angles of the axe, and seconds of a hit */
const AXE = { raised: -15, down: 45, seconds: 0.125 } as const
/** text keys of the buttons by the look of the event */
const WORDS: { readonly [skin: number]: string | undefined } = {
  1: 'act.cutTreeBtn',
  2: 'act.qifu',
  5: 'act.qifu',
  7: 'act.qifu',
}

/** Shows a tree from which prizes fall. The hit of the axe plays before the request. */
export class FairyTreeView extends DrawPanel<FairyTreeModel, FairyTreeConfig> {
  protected override readonly buttons = {
    one: 'btnChou1',
    many: 'btnChou2',
    words: '',
    reds: [Red.chou1, Red.chou10],
  } as const
  protected override readonly skipKey = StorageKey.FairyTreeJump
  protected override readonly unskipped = ''

  /**
   * Without a view config the look counts as 1. A look that is not in WORDS, such as 3, gets
   * 'act.springBtn'.
   */
  protected override get drawWords(): string {
    return WORDS[this.getViewCfg?.skin ?? 1] ?? 'act.springBtn'
  }

  private get targetsId(): number {
    return Number(this.config.skip ?? 0)
  }

  private get shopId(): number {
    return Number(this.config.skip_1 ?? 0)
  }

  override initEvents(): void {
    this.setOnClickButton('btnAwards', () => zq.module.open(this.targetsId))
    this.setOnClickButton('btnShop', () => zq.module.open(this.shopId))
  }

  override initShow(): void {
    this.showStrike(false)
    this.bindRed(this.setRedId(PrayTargetVal.Red.get, this.targetsId), undefined, 'btnAwards')
    this.keepDrawn(this.drawProgress)
    this.tellTimeLeft('labTime', () => models.YunModel.getActLeftTime(this.actId), { words: 'yunying.leftTime' })
    this.onSecond()
  }

  /**
   * Lets the entrances follow the opening and closing of their events. initShow calls it too,
   * since both buttons start hidden and would otherwise wait for the next second.
   */
  override onSecond(): void {
    const { YunModel } = models
    this.setShown('btnAwards', this.targetsId > 0 && YunModel.checkOpen(this.targetsId))
    this.setShown('btnShop', this.shopId > 0 && YunModel.checkOpen(this.shopId))
  }

  /** Shows the progress to the first unclaimed target of the event that counts these draws. */
  private drawProgress(): void {
    const targets = models.YunModel.getModel(this.targetsId) as PointsModel | undefined
    const rows = targets?.rows ?? []
    // If every target is claimed, the last one stays on show: 120 points for a last target of 100
    // give the label 120/100, while the bar stops at 1. Without rows the default of 1 avoids a
    // division by zero.
    const { schedule = 1 } = rows.find((row) => targets?.getState(row) !== Claim.claimed) ?? rows.at(-1) ?? {}
    const { points = 0 } = targets ?? {}
    this.get('imgPro', ProgressBar, { progress: Math.min(1, points / schedule) })
    this.updateLabel('labelPro', `${points}/${schedule}`)
  }

  // ---------------------------------------------------------------- drawing

  protected override mayDraw(count: number): boolean {
    return GameUtils.isEnoughItem(this.token, count, true)
  }

  protected override sendDraw(count: number): void {
    zq.proxy.yunProxy.reqAction({ id: this.actId, key: count })
  }

  /** Does nothing, since the window of the prizes sends the request itself. */
  protected override drawAgain(): void {}

  // ---------------------------------------------------------------- the axe

  protected override playBefore(over: () => void): void {
    const end = () => {
      this.showStrike(false)
      over()
    }
    const raise = () => this.swing(AXE.down, AXE.raised, end)
    this.showStrike(true)
    // The axe turns from -15 to 45 degrees in 0.125 seconds, strikeTree runs, and the axe swings
    // back. Only then does end call over, so nothing is requested while the axe is moving.
    this.swing(AXE.raised, AXE.down, () => strikeTree(this.get('imgTree'), raise))
  }

  /**
   * Restores the still tree and frees the touches even if the swing never reached its end.
   */
  protected override onFree(): void {
    this.showStrike(false)
  }

  private swing(from: number, to: number, done: () => void): void {
    const axe = this.get('imgFt')
    if (axe) {
      // A swing that is still running would turn the axe against the new one.
      stopTweens(axe)
      axe.angle = from
      tween(axe).to(AXE.seconds, { angle: to }).call(done).start()
    }
  }

  /** Shows the moving tree and blocks all touches, or ends both. */
  private showStrike(isOn: boolean): void {
    this.setShown('imgTree', isOn)
    this.setShown('imgStill', !isOn)
    this.setShown('blockNode', isOn)
  }
}
