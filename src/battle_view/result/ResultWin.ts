/*
 * Holds what the windows after won and lost fights share: choosing the battle to show, paging
 * through several, and handling the buttons. initView creates the statistics panel, sets the batch
 * and draws the team, so subclasses call it before drawing anything of their own. Clicks run
 * through clickFn, which hands page changes to onBatchChanged and another fight to followOn. The
 * subclass decides by canGoOn whether the buttons for going on are offered.
 */
import { type FightMode, fightModeOf, type NextFight } from '../../app/fightModes'
import { zq } from '../../app/zq'
import { FightCache } from '../../battle/FightCache'
import { ETypeFight } from '../../battle/FightConst'
import type { FightDataVO } from '../../battle/FightDataVO'
import { QuMuiTeam, teamsType } from '../../battle/fightTypes'
import { DisplayUtils } from '../../ui/display/DisplayUtils'
import { BaseWinOrLoseWin } from './BaseWinOrLoseWin'
import { openStatistics } from './openStatistics'
import { type Palette, StatisticsPanel } from './StatisticsPanel'
import { showTeam } from './team'

const FOLLOW_ON_AFTER = 0.2

/** The base of the windows after won and lost fights: title, batches, statistics, and the buttons back and again. */
export abstract class ResultWin extends BaseWinOrLoseWin {
  /**
   * Counts from 0, while the label shows it from 1.
   */
  batch = 0
  maxBatch = 1
  /** the window stays until the server has answered */
  isLastClose = false
  /**
   * Set by the back and again buttons and not reset in this class, so from then on clickFn ignores
   * further clicks.
   */
  protected _isClick = false
  protected statistics!: StatisticsPanel

  protected abstract readonly palette: Palette

  abstract updateLabView(): void
  /** the mode offers another fight here */
  protected abstract get canGoOn(): boolean
  protected abstract followOn(): NextFight

  /** Plays the sound of victory or defeat, for players who don't look at the screen. */
  override playOpenSound(): void {
    zq.sound?.playEffect(this.palette.isWon ? 'ui_victory' : 'ui_defeat')
  }

  override initEvents(): void {
    for (const name of ['spitBtn', 'playBtn', 'backBtn', 'againBtn', 'btnLeft', 'btnRigth', 'btnData']) {
      this.setOnClickButton(name, () => this.clickFn(name))
    }
  }

  override initView(): void {
    super.initView()
    // The panel gets a function rather than a fight, so after a page change it reads the batch
    // then current.
    this.statistics = new StatisticsPanel(this, this.palette, () => this.getFightCache(this.fightType, this.batch))
    // Must precede drawTeam, which looks up the fight by this batch.
    this.setBatch()
    this.drawTeam()
  }

  /** Several battles may have had a team each. */
  private drawTeam(): void {
    showTeam(this.get('team'), this.getFightCache(this.fightType, this.batch), this.palette.isWon)
  }

  getFightCache(fightType: string, batch?: number): FightDataVO | undefined {
    return FightCache.ins.getFightCache(fightType, batch)
  }

  getFightBatchCount(fightType: string): number {
    return FightCache.ins.getFightBatchCount(fightType)
  }

  protected setBatch(): void {
    this.batch = 0
    if (this.hasBatches) {
      this.maxBatch = this.getFightBatchCount(this.fightType)
      this.batch = FightCache.ins.getFightsCurIndex(this.fightType)
    } else {
      // A lone battle keeps the batch number it was stored under, and maxBatch stays as it was.
      this.batch = this.fight?.batch ?? 0
    }
    this.setShown('btnLeft', this.maxBatch > 1)
    this.setShown('btnRigth', this.maxBatch > 1)
  }

  protected get mode(): FightMode {
    return fightModeOf(this.fightType)
  }

  protected get hasBatches(): boolean {
    return teamsType(this.fightType) !== ETypeFight.Alone
  }

  protected showButtons(): void {
    // Exactly one of the two is visible, depending on whether the mode offers another fight.
    this.setShown('btnGroup', this.canGoOn)
    this.setShown('btnBlank', !this.canGoOn)
  }

  /** The headline arrives, and stays. */
  protected playHeadline(effect: number): void {
    const place = this.get('anim')
    if (place) {
      const headline = DisplayUtils.addSkeleton(effect, place, { actName: 'award', isAutoPlay: true, loop: false })
      const idle = () => headline?.play('idle', true)
      // The arrival plays once; after 0.8 s the looping idle animation takes over.
      this.scheduleOnce(idle, HEADLINE)
    }
  }

  protected showBatchLabel(): void {
    const key = QuMuiTeam.includes(this.fightType) ? 'tips.bocountshow' : 'tips.batchtxt'
    const isShown = this.hasBatches && this.maxBatch > 1
    this.setShown('extLabel', isShown)
    if (isShown) {
      // Batch 0 of 3 is shown with the numbers 1 and 3.
      this.updateLabel('extLabel', this.localized(key, [this.batch + 1, this.maxBatch]))
    }
  }

  // ---------------------------------------------------------------- buttons

  clickFn(name: string): void {
    if (this._isClick || this.isLeaving) {
      return
    }
    switch (name) {
      case 'spitBtn':
        this.statistics.switchSide()
        break
      case 'btnData':
        this.setShown('dataBox', !this.get('dataBox')?.active)
        break
      case 'playBtn':
        openStatistics(this.fight)
        break
      case 'backBtn':
        this._isClick = true
        this.close()
        break
      case 'againBtn':
        this._isClick = true
        this.onAgain()
        break
      case 'btnLeft':
      case 'btnRigth':
        // Wraps at both ends. Adding maxBatch keeps the left step from going negative: from 0 of 3
        // it gives (0 - 1 + 3) % 3 = 2, and right from 2 gives 6 % 3 = 0.
        this.batch = (this.batch + (name === 'btnLeft' ? -1 : 1) + this.maxBatch) % this.maxBatch
        // The batch is already the new one here, as both calls look up the fight by it.
        this.onBatchChanged()
        this.drawTeam()
        break
    }
  }

  protected abstract onBatchChanged(): void

  private onAgain(): void {
    this.preIfAgainBattle()
    // With isLastClose set the window stays open here, and coundMidClose closes it later.
    if (!this.isLastClose) {
      this.close()
    }
  }

  coundMidClose(): void {
    if (this.isLastClose) {
      this.close()
    }
  }

  /** Without a next fight the window closes as if the player went back. */
  preIfAgainBattle(): void {
    // This call only tests whether there is a next fight; againBattle asks again for the one to
    // start.
    if (this.followOn()) {
      this.goOnWith(() => this.againBattle(), FOLLOW_ON_AFTER)
    }
  }

  againBattle(): void {
    // Does nothing if the mode has no next fight by now.
    this.followOn()?.()
  }

  override onDispose(): void {
    // The panel is missing if the window goes before initView has run.
    this.statistics?.dispose()
    super.onDispose()
  }
}

const HEADLINE = 0.8
