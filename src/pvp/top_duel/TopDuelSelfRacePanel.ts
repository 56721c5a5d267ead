/*
 * Shows the player's own part in the contest and keeps it current while the panel is open. Showing
 * the panel draws the stored data first and then asks the server for the opponent and the battle
 * log. The opponent's answer comes back as an event, fills the panel's own line-up object and
 * draws the match again. Whether the player can join decides between the match with its records
 * and the notice about qualification.
 */
import type { Message } from '../../../proto'
import { FormConst } from '../../app/items/teams/FormConst'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { FormationDisplayVO } from '../../formations/FormationDisplayVO'
import { RankEnum } from '../../ranks/RankEnum'
import { BasePanelComp } from '../../ui'
import { roundTexts, stageLeftText } from './phase'
import './recordCells'
import { TopDuelModel } from './TopDuelModel'
import { TopDuelTeamCom } from './TopDuelTeamCom'
import { TopDuelUtils } from './TopDuelUtils'
import { TopDuelStage } from './TopDuelVal'

/** The player's own rounds: the qualification, the opponent and the fights. */
export class TopDuelSelfRacePanel extends BasePanelComp {
  /**
   * One line-up object serves every opponent: each answer updates it, and onDispose gives it back.
   */
  private readonly rival = FormationDisplayVO.create({})
  /** undefined before the opponent's data have arrived */
  private rivalPower: string | undefined

  private get model(): TopDuelModel {
    return TopDuelModel.ins
  }

  override initEvents(): void {
    // A new step of the contest can change both opponent and log, so it asks for both; a new
    // opponent alone needs only the first request.
    this.addEvent('UpdateTopDuelStatus', () => this.ask())
    this.addEvent('UpdateRaceEnemy', () => this.askForRival())
    this.addEvent('UpdateSelfTopDuelRaceInfo', (_, body) => this.meet(body))
    this.addEvent('GlobalPerSecond', () => this.showTime())
    const buttons: { readonly [name: string]: () => void } = {
      btnAward: () => zq.module.open(UIID.TopDuelRankWin),
      btnGo: () => this.goToArena(),
      btnForm: () => this.onLineUp(),
      btnRank: () => zq.module.open(UIID.RankPage, { ranks: [RankEnum.Type.TopDuel] }),
      // The report is read at the tap, so the button plays the one that is current then, and
      // onPlay ignores an empty one.
      btnWatch: () => TopDuelUtils.onPlay(this.model.curReport),
      btnHelp: () => zq.module.showHelpWin(UIID.TopDuelPage),
    }
    for (const [name, onTap] of Object.entries(buttons)) {
      this.setOnClickButton(name, onTap)
    }
  }

  override initShow(): void {
    for (const draw of [this.drawStanding, this.drawMatch, this.drawRecords, this.drawWatch]) {
      this.keepDrawn(draw)
    }
    this.showTime()
    this.ask()
  }

  override onDispose(): void {
    this.rival.recover()
  }

  private ask(): void {
    this.askForRival()
    zq.proxy.topDuel.reqBattleLog()
  }

  private askForRival(): void {
    // Without an opponent there is nobody to ask about, and no request goes out.
    const { raceEnemy } = this.model
    if (raceEnemy) {
      zq.proxy.topDuel.reqSelfRace(raceEnemy)
    }
  }

  private meet({ rival }: Message<'Res_Top_Rival'>): void {
    this.rival.update(rival)
    // The power also marks that the opponent is known, so it has to be set before the match is
    // drawn. Both values belong to this panel and not to the model, which is why the draw is
    // started here.
    this.rivalPower = rival.power
    this.keepDrawn(this.drawMatch)
  }

  private drawStanding(): void {
    const { canJoin, data, stage } = this.model
    const { order = 0 } = data
    const { qualification } = zq.cfg.get('NewPeaks').get('Config')
    // Order 0 means no place and must not pass as a good one. With a qualification of 32, places 1
    // to 32 qualify and 33 does not.
    const isQualified = order > 0 && order <= qualification
    // the list of participants comes when the contest begins
    const waits = !canJoin && isQualified && stage <= TopDuelStage.apply
    // Exactly one of three states applies: the player can join, waits as a qualified player, or
    // has nothing to show.
    this.setShown('img_nothing', !canJoin && !waits)
    this.setShown('markQualified', waits)
    this.setShown('flagNode', !canJoin)
    this.updateLabel('labRule', this.localized('peakDuel.wanfatishi', [qualification]))
    const place = isQualified ? order : this.localized('common.wsb')
    this.updateLabel('labPlace', `${this.localized('peakDuel.dangqianpaiming')}${place}`)
    this.setShown('img_title', canJoin)
    this.setShown('matchNode', canJoin)
    this.setShown('recordNode', canJoin)
  }

  private drawMatch(): void {
    if (this.model.canJoin) {
      this.get('match', TopDuelTeamCom)?.setPlayer(models.FormModel.getMain(), 1)
      // Side 1 is the player's main line-up, side 2 the opponent. Until the opponent's answer
      // arrives, side 2 gets null and shows as vacant.
      this.get('match', TopDuelTeamCom)?.setPlayer(
        this.rivalPower === undefined ? null : this.rival,
        2,
        this.rivalPower,
      )
    }
  }

  private drawRecords(): void {
    this.updateXList('listRecord', this.model.log.list)
  }

  private drawWatch(): void {
    const { curReport, canJoin } = this.model
    this.setShown('btnWatch', canJoin && !!curReport)
  }

  private showTime(): void {
    // Stage 0, before any state has come, counts as ahead too: the title stays empty and the time
    // counts towards the start. From stage 2 on, both texts come from the round.
    const isAhead = this.model.stage <= TopDuelStage.apply
    const [title, time] = isAhead
      ? ['', stageLeftText('peakDuel.houkaiqihuodong')]
      : roundTexts('peakDuel.wodesaicheng')
    this.updateLabel('labTitle', title)
    this.updateLabel('labTime', time)
  }

  private goToArena(): void {
    zq.module.open(UIID.ArenaWin)
    zq.module.remove(UIID.TopDuelPage)
  }

  private onLineUp(): void {
    models.FormModel.startFormat(FormConst.PASS, {
      sureText: this.localized('common.jinruzhandou'),
      templet: models.FormModel.getMain().toJSON(),
    })
  }
}

register('TopDuelSelfRacePanel', TopDuelSelfRacePanel)
