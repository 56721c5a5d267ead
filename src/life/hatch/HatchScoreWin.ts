/*
 * Shows the hatching score on a bar with an award for each round, and lets the player claim them.
 * HatchModel supplies the score and the state of each round, from which the marks, the highlights
 * and the claim button are drawn. A round's button claims its award when that is ready and
 * otherwise shows what the award is. The draw methods are handed to keepDrawn, and the handlers
 * read the states afresh on each click.
 */
import { Ask } from '../../../proto'
import { Claim } from '../../app/claims'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { ProgressBar } from '../../engine'
import { playHeadline } from '../../partners/growth/headline'
import { BaseItem, BaseWinComp, XButton } from '../../ui'
import { shine } from '../../ui/display/shine'
import { HatchModel } from './HatchModel'
import { SCORE_ROUNDS } from './HatchVal'

const CLAIM = Ask.claimHatchScore
const [TITLE, DUE] = [50000128, 50000001]
/** scores at both ends of the bar */
const BAR = [100, 500] as const

/** Shows the awards for the score of the hatchery. */
export class HatchScoreWin extends BaseWinComp {
  override initEvents(): void {
    for (const round of SCORE_ROUNDS) {
      this.setOnClickButton(`round${round}`, () => this.onRound(round))
    }
    this.setOnClickButton('btnGet', () => {
      if (this.isAnyDue) {
        // Message 0 asks for all due awards together, while onRound sends the number of a single
        // round.
        this.reqModuleAction(CLAIM, { msg: 0 })
      } else {
        zq.module.toast(Tip.nothingDue)
      }
    })
  }

  override initView(): void {
    playHeadline(this.get('effTitle'), TITLE)
    for (const round of SCORE_ROUNDS) {
      this.updateLabel(`labPoint${round}`, HatchModel.ins.getHatchScoreCfg(round)?.[0] ?? 0)
    }
    this.keepDrawn(this.drawAwards)
    this.keepDrawn(this.drawScore)
  }

  private drawAwards(): void {
    for (const round of SCORE_ROUNDS) {
      this.get(`baseItem${round}`, BaseItem, { data: this.awardOf(round) })
    }
  }

  private awardOf(round: number) {
    // The first entry of a row is the score it needs, and the rest describes the award. A missing
    // row yields an award of zeros, so a prop is still created.
    const [, ...award] = HatchModel.ins.getHatchScoreCfg(round) ?? [0, 0, 0]
    return GameUtils.createProps(models.ExploreModel.byTime([award]))[0]
  }

  private stateOf(round: number): Claim {
    return HatchModel.ins.getScoreState(round)
  }

  private get isAnyDue(): boolean {
    return SCORE_ROUNDS.some((round) => this.stateOf(round) === Claim.ready)
  }

  private drawScore(): void {
    const score = HatchModel.ins.getHatchScore()
    this.get('btnGet', XButton)?.setBtnLabel(this.localized('mail.get_all')).setGrayScale(!this.isAnyDue)
    this.updateLabel('labTips', this.localized('hatch.score_tips', score))
    for (const round of SCORE_ROUNDS) {
      const state = this.stateOf(round)
      // Ready and claimed rounds share the image for a reached score; the received mark tells them
      // apart.
      this.updateImg(`imgPoint${round}`, state === Claim.pending ? 'clear6#img_wdc' : 'clear6#img_dc')
      this.setShown(`received${round}`, state === Claim.claimed)
      shine(this.get(`skeNode${round}`), state === Claim.ready ? DUE : 0)
      this.showRed(state === Claim.ready, undefined, `round${round}`)
    }
    const [from, to] = BAR
    // The bar covers scores 100 to 500, so 300 gives (300 - 100) / 400 = 0.5. Scores outside that
    // range are held at 0 or 1.
    this.get('pgScore', ProgressBar, { progress: Math.min(1, Math.max(0, (score - from) / (to - from))) })
  }

  private onRound(round: number): void {
    if (this.stateOf(round) === Claim.ready) {
      this.reqModuleAction(CLAIM, { msg: round })
    } else {
      zq.display.openTips(this.awardOf(round))
    }
  }
}
