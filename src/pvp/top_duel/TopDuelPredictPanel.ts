/*
 * Shows the two sides of the present match with their counts, time and result, and takes the
 * player's guess. Match data lives in TopDuelModel; the panel keeps just the players fetched for
 * each side and the role guessed last. New match info runs through onMatch, which requests changed
 * players, and their answers come back to meet. A tap runs through onGuess, a confirm window and
 * guess; once the request succeeds, onGuessed may offer a stake. Sides are numbered 1 and 2, and
 * roleOf turns them into role ids.
 */
import type { Message } from '../../../proto'
import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { FormationDisplayVO } from '../../formations/FormationDisplayVO'
import { BasePanelComp } from '../../ui'
import './guessCells'
import { roundTexts } from './phase'
import './TopDuelChat'
import type { SideInfo } from './TopDuelDiceWin'
import { TopDuelModel } from './TopDuelModel'
import type { Side } from './TopDuelStore'
import { TopDuelTeamCom } from './TopDuelTeamCom'
import { TopDuelUtils } from './TopDuelUtils'
import { Gain, TopDuelStage, TopDuelStatus, TopDuelVal } from './TopDuelVal'

const GUESS = Ask.guessTopDuel
const ASK_SECONDS = 3
const SIDES = [1, 2] as const
const FINAL = 2
const { Red } = TopDuelVal

/** Lets the player guess the winner of the present match. */
export class TopDuelPredictPanel extends BasePanelComp {
  /**
   * A side has no entry from the moment its role changes until meet receives the new player; ask
   * and offerStake do nothing meanwhile.
   */
  private readonly players = new Map<Side, SideInfo>()
  /**
   * One display object per side for the panel's whole life: meet refills it, and onDispose gives
   * it back.
   */
  private readonly lineUps = { 1: FormationDisplayVO.create({}), 2: FormationDisplayVO.create({}) } as const

  /** role id of the side that the player has just chosen */
  private guessed = 0

  private get model(): TopDuelModel {
    return TopDuelModel.ins
  }

  private get match(): TopDuelTeamCom | null {
    return this.get('match', TopDuelTeamCom)
  }

  override initEvents(): void {
    this.setSchedule(this.askAgain, ASK_SECONDS)
    this.addEvent('GlobalPerSecond', () => this.showTime())
    this.addEvent('UpdateTopDuelStatus', () => this.onStatus())
    this.addEvent('UpdateTopDuelGuessInfo', () => this.onMatch())
    this.addEvent('UpdateTopDuelGuessPlayerInfo', (_, body) => this.meet(body))
    this.addEvent('TopDuelGotoGuess', () => this.point(true))
    // A stake is sent as the same kind of request, so its success also lands in onGuessed, where a
    // cleared guessed keeps the offer from opening again.
    this.onResActionSuc(GUESS, this.onGuessed)
    this.onResActionFail(GUESS, () => {
      this.guessed = 0
    })
    for (const side of SIDES) {
      this.setOnClickButton(`btnGuess${side}`, () => this.onGuess(side))
    }
    this.setOnClickButton('btnWatch', () => TopDuelUtils.onPlay(this.model.guessReport))
    this.setOnClickButton('btnTask', () => zq.module.open(UIID.TopDuelPredictTaskWin))
    this.setOnClickButton('btnLog', () => zq.module.open(UIID.TopDuelInteractWin))
    this.setOnClickButton('btnHelp', () => zq.module.showHelpWin(UIID.TopDuelPage))
  }

  override initShow(): void {
    zq.proxy.topDuel.reqGuessInfo()
    this.collect()
    this.bindRed(Red.canGain, undefined, 'btnTask')
    for (const side of SIDES) {
      this.match?.sideOf(side)?.setBetHandler(() => this.onGuess(side), Red.canGuess)
    }
    const rounds = zq.cfg.get('NewPeaks').get('Task').values
    const { model } = this
    // Scrolls to the first row that is due, else to the current round, else to the last row. With
    // ids 1 to 5, nothing due and currRound 3, that is index 2.
    const first = rounds.find(({ id }) => model.isRoundDue(id)) ?? rounds.find(({ id }) => id === model.currRound)
    this.updateXList('listAward', rounds).scrollTo(first ? rounds.indexOf(first) : rounds.length - 1)
    for (const draw of [this.drawBets, this.drawResult, this.drawWatch]) {
      this.keepDrawn(draw)
    }
    this.showTime()
  }

  override onDispose(): void {
    for (const side of SIDES) {
      this.lineUps[side].recover()
    }
  }

  // ---------------------------------------------------------------- messages of the server

  private askAgain(): void {
    // The polling goes idle once the contest is over, as the match can't change any more.
    if (!this.model.isTopRaceOver) {
      zq.proxy.topDuel.reqGuessInfo()
    }
  }

  private onStatus(): void {
    zq.proxy.topDuel.reqGuessInfo()
    this.collect()
  }

  /** Claims the points for a visit, and those for right guesses. */
  private collect(): void {
    // A missing init_status isn't taken for 0, so that gain is requested only if the model really
    // holds 0. With status at guess, no guess_win and init_status 0, two requests go out: visit
    // and beginning.
    const { status = 0, guess_win, init_status } = this.model.data
    const gains = [
      [Gain.visit, status >= TopDuelStatus.guess],
      [Gain.win, !!guess_win],
      [Gain.beginning, init_status === 0],
    ] as const
    for (const [type] of gains.filter(([, isDue]) => isDue)) {
      zq.proxy.topDuel.reqGainGuess(type)
    }
  }

  /**
   * Side 1 is the challenger and side 2 the rival; 0 means that no player is known for the side.
   */
  private roleOf(side: Side): number {
    const { challenge_id = 0, rival_id = 0 } = this.model.data
    return side === 1 ? challenge_id : rival_id
  }

  /** Requests the players of the match, who may have changed. */
  private onMatch(): void {
    for (const side of SIDES) {
      const role = this.roleOf(side)
      // A side without a player counts as role 0. If side 1 holds 501 and the model now says 502,
      // the old player is cleared and 502 requested; if the model says 0, the side is just
      // cleared. Until the answer arrives the ids still differ, so further match info repeats the
      // request.
      if (role !== (this.players.get(side)?.role_id ?? 0)) {
        this.players.delete(side)
        this.match?.setPlayer(null, side)
        if (role) {
          zq.proxy.topDuel.reqGuessEnemyInfo(role)
        }
      }
    }
    // the result appears only after a certain time
    this.keepDrawn(this.drawResult)
  }

  private meet(info: Message<'Res_Top_Side'>): void {
    // The answer names a role, not a side. One that comes after its player was replaced fits
    // neither side and is dropped.
    for (const side of SIDES.filter((one) => info.role_id === this.roleOf(one))) {
      this.players.set(side, info)
      this.match?.setPlayer(this.lineUps[side].update(info.team), side, info.team.power)
    }
  }

  // ---------------------------------------------------------------- display

  private drawBets(): void {
    const { hasGuessed, data } = this.model
    const { role_id: guessed, status } = data
    const isInvited = status === TopDuelStatus.guess && !hasGuessed
    const counts = { 1: data.challenge_num, 2: data.rival_num } as const
    for (const side of SIDES) {
      // The role_id in the model's data is the one guessed. If it belongs to side 2, that side
      // gets the other text, and side 1 gets true as the second argument of showBet.
      const isChosen = hasGuessed && guessed === this.roleOf(side)
      const text = this.localized(isChosen ? 'peakDuel.yijigncai' : 'peakDuel.jingcai')
      this.match?.sideOf(side)?.showBet(text, hasGuessed && !isChosen, isInvited)
      this.updateLabel(`labCount${side}`, this.localized('guild.renshu1', [counts[side] ?? 0]))
    }
  }

  private drawWatch(): void {
    const { data, guessReport } = this.model
    this.setShown('btnWatch', (data.status ?? 0) >= TopDuelStatus.battle && !!guessReport)
  }

  private drawResult(): void {
    const { model } = this
    const { own_stage = 0, own_round = 0 } = model.data
    // After the contest own_stage and own_round no longer decide which match is shown: it is the
    // final.
    const [stage, round] = model.isTopRaceOver ? [TopDuelStage.champion, FINAL] : [own_stage, own_round]
    const record = model.getBattleResult(stage, round, this.roleOf(1), this.roleOf(2))
    // The record may be there before its fight counts as ended, so the result stays 0 until then
    // and no image shows. A result of 2 shows imgLose1 and imgWin2.
    const result = record && model.checkBattlekEnd(stage, round) ? record.result : 0
    for (const side of SIDES) {
      this.setShown(`imgWin${side}`, result === side)
      this.setShown(`imgLose${side}`, result > 0 && result !== side)
    }
  }

  private showTime(): void {
    const [title, time] = roundTexts('peakDuel.dianfengsai')
    this.updateLabel('labTitle', title)
    this.updateLabel('labTime', time)
  }

  private point(isShown: boolean): void {
    for (const side of SIDES) {
      this.match?.sideOf(side)?.pointAtBet(isShown)
    }
  }

  // ---------------------------------------------------------------- the guess

  private onGuess(side: Side): void {
    this.point(false)
    const { hasGuessed, canStake, data } = this.model
    // This check must come before hasGuessed: a tap on the side already chosen reopens the stake
    // offer while staking is possible, where the next branch would only show a toast.
    if (canStake && data.role_id === this.roleOf(side)) {
      this.offerStake(side)
    } else if (hasGuessed) {
      zq.module.toast(Tip.hasGuessed)
    } else if (data.status !== TopDuelStatus.guess) {
      zq.module.toast('peakDuel.weizaijingcaiqijian', true)
    } else {
      this.ask(this.players.get(side))
    }
  }

  private ask(info: SideInfo | undefined): void {
    if (info) {
      const { role_id, team } = info
      const who = [GameUtils.roleID2SID(role_id), team.lead?.name ?? '']
      // The window keeps the role id rather than the side, so that guess can tell whether the same
      // player is still in the match.
      GameUtils.openAlertWin({
        content: this.localized('peakDuel.jingcaiqueren', who),
        sureObj: { func: () => this.guess(role_id) },
      })
    }
  }

  /** While the player was choosing, the match may have begun, or another match may have replaced it. */
  private guess(role: number): void {
    const isUp = SIDES.some((side) => this.roleOf(side) === role)
    if (this.model.data.status !== TopDuelStatus.guess || !isUp) {
      zq.module.toast('peakDuel.weizaijingcaiqijian', true)
      return
    }
    // Set before the request, because onGuessed finds the side through it. The guess itself is
    // sent with a num of 0.
    this.guessed = role
    zq.proxy.topDuel.reqGuess(role, 0)
  }

  private onGuessed(): void {
    const { guessed } = this
    this.guessed = 0
    // If another match has replaced this one meanwhile, no side has the role any more and no stake
    // is offered.
    const side = SIDES.find((one) => guessed > 0 && this.roleOf(one) === guessed)
    if (side && this.model.canStake) {
      this.offerStake(side)
    }
  }

  /** Offers the player to stake points on the guess, which is a second request of the same kind. */
  private offerStake(type: Side): void {
    const info = this.players.get(type)
    if (info) {
      zq.module.open(UIID.TopDuelDiceWin, { info, type })
    }
  }
}

register('TopDuelPredictPanel', TopDuelPredictPanel)
