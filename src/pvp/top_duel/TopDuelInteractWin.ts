/*
 * Lists the matches on which the player has bet, with both sides, the stake and the outcome. The
 * window requests the log when it opens and after each change of the contest's status. Items check
 * once a second whether their result may be shown, because the server can send it before the fight
 * is over on screen.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { BaseWinComp, XListItem } from '../../ui'
import { COLOUR } from '../../ui/theme'
import { TopDuelModel } from './TopDuelModel'
import type { GuessRecord } from './TopDuelStore'
import { TopDuelUtils } from './TopDuelUtils'

/**
 * Any other result above 0 means that the rival won; 0 means that there is no result yet.
 */
const CHALLENGER_WON = 1
/**
 * The order matches the node names: the challenger fills iconRole1 and labName1, the rival those
 * with 2.
 */
const SIDES = ['challenge', 'rival'] as const
const DOTS = 3

/** Lists the player's guesses. */
export class TopDuelInteractWin extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.addEvent('UpdateTopDuelStatus', () => this.ask())
  }

  override initView(): void {
    this.ask()
    this.keepDrawn(this.drawGuesses)
  }

  private ask(): void {
    zq.proxy.topDuel.reqGuessLog()
  }

  private drawGuesses(): void {
    const { guessLog } = TopDuelModel.ins
    this.updateXList('listView', guessLog.list)
    // The picture for an empty list waits for the first answer, so it doesn't appear while the log
    // is still on its way.
    this.setShown('img_nothing', guessLog.isTold && guessLog.list.length === 0)
  }
}

export class TopDuelInteractItem extends XListItem<GuessRecord> {
  private dots = 0

  override initEvents(): void {
    // The moment for showing a result comes with time alone, without new data, so the state is
    // checked every second.
    this.addEvent('GlobalPerSecond', () => this.showState())
    this.setOnClickButton('btnPlay', () => TopDuelUtils.onPlay(this.data.uuid))
  }

  private get stage(): number {
    return TopDuelModel.ins.getStageByRaceType(this.data.champion_type)
  }

  override dataChanged(): void {
    const { round, guess_role, guess_num, get, result } = this.data
    const [code] = zq.cfg.get('NewPeaks').get('Config').conversion
    for (const [at, side] of SIDES.entries()) {
      const { role_id, head, head_frame, name } = this.data[side]
      this.get(`iconRole${at + 1}`, RoleIcon)?.setHead({ head, head_frame })
      this.updateLabel(`labName${at + 1}`, name)
      // The stake is written on both sides, but only the side that the player chose shows it.
      this.setShown(`stakeNode${at + 1}`, role_id === guess_role)
      this.updateLabel(`labStake${at + 1}`, guess_num)
    }
    const title = TopDuelModel.ins.getTitleByStage(this.stage)
    this.updateLabel('labRound', this.localized('peakDuel.dijilun', [title, round]))
    this.updateImg('imgItem', CfgUtils.getIconByCode(code))
    this.updateLabel('labGet', get)
    this.setShown('nodeGet', false)
    // The fight can be watched as soon as a result exists, even while showState still calls it
    // running.
    this.setShown('btnPlay', result > 0)
    this.showState()
  }

  private showState(): void {
    const { result, round, guess_role, challenge } = this.data
    // A known result is held back until the round is past, or until its fight has no more than
    // show_result_time seconds left.
    const isOver = result > 0 && TopDuelModel.ins.checkBattlekEnd(this.stage, round)
    const hasWon = result === CHALLENGER_WON
    this.setShown('imgWin1', isOver && hasWon)
    this.setShown('imgLose1', isOver && !hasWon)
    this.setShown('imgWin2', isOver && !hasWon)
    this.setShown('imgLose2', isOver && hasWon)
    if (!isOver) {
      // Counts 1, 2, 3 and then 1 again, so the text gains a dot each second and starts over.
      this.dots = (this.dots % DOTS) + 1
      const text = `${this.localized('peakDuel.jinxingzhong')}${'.'.repeat(this.dots)}`
      this.updateLabel('labSupport', { text, colour: COLOUR.inkQuiet })
      return
    }
    // True when both sides of the comparison agree: with a stake on the rival and result 2, hasWon
    // is false and so is the choice of the challenger, which makes the guess right.
    const isRight = hasWon === (guess_role === challenge.role_id)
    this.updateLabel('labSupport', {
      text: this.localized(isRight ? 'peakDuel.zhichichenggong' : 'peakDuel.zhichishibai'),
      colour: isRight ? COLOUR.good : COLOUR.bad,
    })
  }
}

register('TopDuelInteractItem', TopDuelInteractItem)
