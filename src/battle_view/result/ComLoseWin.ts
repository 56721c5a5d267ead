/*
 * Draws the result of a lost battle and offers the ways out of it. initView lets the base class
 * build the statistics and pick the batch, then fills title, progress, buttons, hints and advice
 * from the cached fight and its mode. Hints and advice leave through leaveFor, which drops its
 * action if the window is leaving already. The again button is handled by the base class, which
 * asks followOn for the mode's retry.
 */
import type { NextFight } from '../../app/fightModes'
import { zq } from '../../app/zq'
import type { FightDataVO } from '../../battle/FightDataVO'
import { isRivalSlot, partnerIdx } from '../../battle/slots'
import { type Node, tween } from '../../engine'
import { coloured, type Rich, XButton } from '../../ui'
import { uiidOf } from '../../ui/names'
import { type Advice, adviceNow } from './advice'
import { headlineOf } from './headlines'
import { hintsNow, type LoseHint } from './hints'
import { ResultWin } from './ResultWin'
import { titleOf } from './titles'
import { goBackFrom } from './wayBack'

const GREY = '#9ca9c3'
/** seconds */
const LOOK_AGAIN = 0.05

/** How a battle has ended, in words; a defeat that its window names already has none. */
function endOf(
  { preUnitVo = {} }: FightDataVO,
  isOneOfSeveral: boolean,
): 'fight.wonOne' | 'fight.lostOne' | 'fight.roundsOver' | null {
  // A side is left if one of its slots has hp above 0; an empty slot counts as 0.
  const isLeft = (isRival: boolean): boolean =>
    partnerIdx.some((slot) => isRivalSlot(slot) === isRival && (preUnitVo[slot]?.hp ?? 0) > 0)
  // Tested before the number of battles, so a single battle gets this ending too: with 120 hp left
  // on one side and 1 on the other, neither was wiped out.
  if (isLeft(false) && isLeft(true)) {
    return 'fight.roundsOver'
  }
  // of several battles each page tells its own end
  return isOneOfSeveral ? (isLeft(false) ? 'fight.wonOne' : 'fight.lostOne') : null
}

/** Opens the next view above those that are still loading. */
function onceLoaded(open: () => void): void {
  // Asks again every 0.05 s while a layer is opening; otherwise the view opens at once, within the
  // same call.
  if (zq.layerMgr.isOpening) {
    zq.timer.scheduleOnce(() => onceLoaded(open), LOOK_AGAIN)
  } else {
    open()
  }
}

/** The window after a lost fight: ways to get stronger, statistics, and another try. */
export class ComLoseWin extends ResultWin {
  protected readonly palette = { selected: '#0a0f53', other: '#cfdaff', isWon: false, rows: 'pBox' }

  override initView(): void {
    // Must come first: the base creates the statistics panel and sets the batch, and updateView
    // reads both.
    super.initView()
    this.playHeadline(headlineOf('lost'))
    this.setShown('win_title', false)
    this.setShown('LoseTiShengItem', false)
    this.updateView()
    this.loseTisView()
    this.showAwards()
  }

  // ---------------------------------------------------------------- drawing

  updateView(): void {
    // Without a cached fight the title, both lines, the buttons and the statistics stay undrawn;
    // hints and advice don't depend on it.
    const fight = this.getFightCache(this.fightType, this.batch)
    if (!fight) {
      return
    }
    this.showTitle(fight)
    // A mode without progress gives undefined, which showLine takes as a reason to hide the label.
    const progress = this.mode.progress?.(fight)
    this.showLine('labNextAward', progress && coloured(progress, GREY))
    this.showLine('labPower', this.mode.stamina?.())
    this.showButtons()
    this.updateLabView()
    this.statistics.createTypeList()
    this.upBtnLayerView()
  }

  private showTitle(fight: FightDataVO): void {
    const title = titleOf(fight, this._vdata, 'common.cesbattle')
    // A lone battle gets no won or lost suffix, as maxBatch is then 1.
    const end = endOf(fight, this.hasBatches && this.maxBatch > 1)
    this.updateLabel('aName', end ? `${title}　${this.localized(end)}` : title)
  }

  private showLine(name: string, words: string | Rich | undefined): void {
    this.setShown(name, Boolean(words))
    if (words) {
      this.updateRichText(name, words)
    }
  }

  override updateLabView(): void {
    this.updateExtlabel()
    this.updateLabel('againBtn.xtxt1', this.localized('common.againbattle'))
    this.updateLabel('backBtn.xtxt0', this.localized('common.back'))
  }

  updateExtlabel(): void {
    this.showBatchLabel()
  }

  upBtnLayerView(): void {
    // Only shows the two buttons; showButtons has already hidden their group if the mode has no
    // retry.
    if (this.canGoOn) {
      this.setShown('againBtn', true)
      this.setShown('backBtn', true)
    }
  }

  /** This window has none to show. */
  showAwards(): void {
    this.setShown('aList', false)
  }

  // ---------------------------------------------------------------- ways to get stronger

  loseTisView(): void {
    this.keepDrawn(this.showAdvice)
    const hints = hintsNow()
    this.setShown('upList', hints.length > 0)
    const list = this.updateXList('upList', hints)
    list?.setClickListener(({ itemData, itemNode }: { itemData: LoseHint; itemNode: Node }) =>
      this.onClickJump(itemData, itemNode),
    )
  }

  /** Advice that costs nothing comes first. */
  private showAdvice(): void {
    const advice = adviceNow(this.fight, this.mode.lineUp?.(this._vdata.viewData ?? {}))
    this.setShown('btnAdvice', advice !== null)
    // The heading serves both the advice and the hint list, so it stays while either has something
    // to say; an answer replaces the general text.
    this.setShown('tName', advice?.answer !== undefined || hintsNow().length > 0)
    this.updateLabel('tName', advice?.answer ?? this.localized('common.tiszl'))
    if (advice) {
      this.get('btnAdvice', XButton)?.setBtnLabel(this.localized(advice.text, advice.count))
      this.setOnClickButton('btnAdvice', () => this.leaveFor(() => this.follow(advice)))
    }
  }

  /** The place of the fight waits below for another try. */
  private follow({ go }: Advice): void {
    // The way back goes first, so that the advised view opens above it once loading is over.
    if (this.fight) {
      goBackFrom(this.fight, true)
    }
    onceLoaded(go)
  }

  private leaveFor(go: () => void): void {
    if (!this.isLeaving) {
      this.isNoOpenWin = true
      this.noOpenOtherWinClose()
      go()
    }
  }

  /**
   * The jump waits for the 0.1 s press animation, during which another button may already close
   * the window; goTo therefore checks isLeaving again.
   */
  onClickJump(hint: LoseHint, cell: Node): void {
    tween(cell)
      .to(0.05, { scale: 0.92 })
      .to(0.05, { scale: 1 })
      .call(() => this.goTo(hint))
      .start()
  }

  private goTo({ jump, guideId }: LoseHint): void {
    if (!jump || this.isLeaving) {
      return
    }
    const charge = uiidOf('FirstRechargePage')
    if (jump === charge) {
      // The recharge page isn't opened here: its id is left in lastOpenUIID before closing, and
      // the flags are set the other way round from leaveFor.
      this.isNoOpenWin = false
      this.isCloseThisOpenCloud = false
      this.lastOpenUIID = charge
      this.close()
    } else {
      this.leaveFor(() => zq.module.open(jump))
    }
    // Reached after both kinds of jump, but not if the hint had no jump or the window was leaving.
    if (guideId) {
      zq.guide.triggerGuide(guideId)
    }
  }

  // ---------------------------------------------------------------- another try

  protected get canGoOn(): boolean {
    return this.mode.retry !== undefined
  }

  protected override get hasBatches(): boolean {
    // For a mode that shows its last defeat, setBatch then takes the batch of the fight itself and
    // leaves maxBatch at 1, which hides the arrows and the batch label.
    return super.hasBatches && !this.mode.showsLastDefeat
  }

  protected override onBatchChanged(): void {
    // If this batch has no cached fight the old title stays, while label and statistics still
    // follow the new batch.
    const fight = this.getFightCache(this.fightType, this.batch)
    if (fight) {
      this.showTitle(fight)
    }
    this.updateExtlabel()
    this.statistics.createTypeList()
  }

  protected override followOn(): NextFight {
    // Null means there is no further try, and the base then just closes the window.
    return this.mode.retry?.(this._vdata.viewData ?? {}) ?? null
  }
}
