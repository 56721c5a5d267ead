/*
 * Takes the player from signing up to the qualifying matches, and shows the three leaders of the
 * ranking as figures. What is seen and what a tap does both follow from two values of
 * PeakDuelModel, the stage of the contest and the state of the player's entry. Taps lead to
 * requests through the proxy, to another window or to a toast; they don't change the model here.
 * The leaders come from RankModel instead, after a separate ranking request, and are handed to
 * figure components by index.
 */
import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ImageRow } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import type { RankRow } from '../../app/ranks'
import { heed } from '../../app/reads'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { RankEnum } from '../../ranks/RankEnum'
import { RankModel } from '../../ranks/RankModel'
import { BasePanelComp, BaseViewComp, type RichSegment, XButton } from '../../ui'
import { COLOUR } from '../../ui/theme'
import { BtnColorType } from '../../ui/widgets/XButton'
import { awardOf, Settlement } from './bands'
import { PeakDuelModel } from './PeakDuelModel'
import { Entry, PeakDuelStage, PeakDuelVal } from './PeakDuelVal'
import { offerShop } from './shop'

const SIGN_UP = Ask.signUpForPeakDuel
const RANKING = Ask.ranking
const { Red } = PeakDuelVal
const { PeakDuel } = RankEnum.Type
/**
 * Serves both as index into the ranking rows and as the ending of the node names playerNode0 to
 * playerNode2.
 */
const FIGURES = [0, 1, 2] as const

const words = (text: string) => ({ text, textColor: COLOUR.ink })
/**
 * A count of 0 takes the bad colour, so used-up attempts stand out.
 */
const counted = (count: number) => ({ text: String(count), textColor: count > 0 ? COLOUR.good : COLOUR.bad })

/** The entry to the contest, and the matches that qualify players for the bracket. */
export class PeakDuelSignUpPanel extends BasePanelComp {
  private get model(): PeakDuelModel {
    return PeakDuelModel.ins
  }

  override initEvents(): void {
    this.setOnClickButton('btnSignUp', this.onSignUp)
    this.setOnClickButton('btnMatch', this.onMatch)
    this.setOnClickButton('btnAdd', this.onBuy)
    this.setOnClickButton('btnRank', () => zq.module.open(UIID.RankPage, { ranks: [PeakDuel] }))
    this.setOnClickButton('btnReport', () => zq.module.open(UIID.PeakDuelRecordWin))
    this.setOnClickButton('btnAward', () => zq.module.open(UIID.PeakDuelAwardReviewWin))
    this.setOnClickButton('btnHelp', () => zq.module.showHelpWin(UIID.PeakDuelPage))
    // The toast waits for the successful answer; the tap itself only sends the request.
    this.onResActionSuc(SIGN_UP, () => zq.module.toast('peakDuel.baomingchenggong', true))
  }

  override initShow(): void {
    this.bindRed(Red.canApply, undefined, 'btnSignUp')
    this.bindRed(Red.freeChallenge, undefined, 'btnMatch')
    this.keepAsked(this.askLeaders)
    this.keepDrawn(this.drawEntry)
    this.keepDrawn(this.drawLeaders)
    // Stages are numbered in order, so this covers apply (1) and identity (2); from guess (3) on,
    // the player's own rank isn't requested here.
    if (this.model.stage <= PeakDuelStage.identity) {
      zq.proxy.peakDuelProxy.reqSelfRank()
    }
  }

  /** Requests the ranking again when the stage has changed. */
  private askLeaders(): void {
    // The value is not used. Reading it ties the request to the stage, which the request itself
    // doesn't mention.
    heed(() => this.model.stage)
    this.reqModuleAction(RANKING, { type: PeakDuel })
  }

  // ---------------------------------------------------------------- display

  private drawEntry(): void {
    const { stage, state, data } = this.model
    // Exactly one of the two nodes is shown. Stage 2 with state 1 gives the match controls; stage
    // 2 with state 0 or 2, or another stage, gives the prizes and the sign-up button.
    const isMatching = stage === PeakDuelStage.identity && state === Entry.entered
    this.setShown('awardNode', !isMatching)
    this.setShown('matchNode', isMatching)
    const codes = zq.cfg.get('Peak').get('Config').show_award
    // The config holds bare codes, so a count of 1 is added to make the pairs that createProps
    // receives.
    this.updateXList('listReward', GameUtils.createProps(codes.map((code) => [code, 1] as const)))
    this.showButtons(stage > PeakDuelStage.identity, state === Entry.entered)
    // Without an order awardOf falls back to place 0, which finds no band, and the label for no
    // award appears.
    this.showAward('listDayAward', 'labNoDay', Settlement.daily, data.order)
    this.showAward('listRankAward', 'labNoRank', Settlement.qualified, data.order)
    this.showTexts()
    this.showTime()
    offerShop(this, 'bthShop')
  }

  private showButtons(isOver: boolean, hasEntered: boolean): void {
    // The end of qualifying outranks the entry: a player who has entered reads the text for the
    // end from stage 3 on, though the button keeps its green background.
    const words = isOver ? 'copy.isend' : hasEntered ? 'peakDuel.yibaoming' : 'peakDuel.baoming'
    this.get('btnSignUp', XButton)
      ?.setDefaultBgByType(hasEntered ? BtnColorType.Big_Green : BtnColorType.Big_Yellow)
      .setBtnLabel(this.localized(words))
      .setGrayScale(isOver)
    this.get('btnMatch', XButton)?.setGrayScale(isOver)
  }

  private showAward(list: string, none: string, sheet: number, place: number | undefined): void {
    const award = awardOf(sheet, place)
    this.updateXList(list, GameUtils.createProps(award))
    this.setShown(none, award.length === 0)
  }

  private showTexts(): void {
    const { data, leftTimes, leftPurchases } = this.model
    const line = (name: string, key: string, value: RichSegment) =>
      this.updateRichText(name, [words(this.localized(key)), value])
    line('labRank', 'peakDuel.dangqianpaiming', words(String(data.order ?? 0)))
    line('labScore', 'peakDuel.zigesaijifen', words(String(data.score ?? 0)))
    line('labTimes', 'peakDuel.pipeicishu', counted(leftTimes))
    // The translation is cut at its placeholder so that the number can have its own colour:
    // "a{0}b" becomes "a", the count and "b". Without a placeholder the count follows the whole
    // text.
    const [before = '', after = ''] = this.localized('peakDuel.dangqiankegoumai').split('{0}')
    this.updateRichText('labBuy', [words(before), counted(leftPurchases), words(after)])
  }

  private showTime(): void {
    const { model } = this
    // These are functions because the texts and the time are asked for after this call; a fixed
    // value would keep the wording of the stage at drawing time.
    const isEntry = () => model.stage === PeakDuelStage.apply
    // After identity the time left is 0 whatever the model counts, as its seconds then belong to a
    // later stage.
    const left = () => (model.stage <= PeakDuelStage.identity ? model.secondsLeft : 0)
    this.tellTimeLeft('labelSignUp', left, {
      words: () => this.localized(isEntry() ? 'peakDuel.baomingshengyushijian' : 'peakDuel.zigesaishengyushijian'),
      over: () => this.localized(isEntry() ? 'peakDuel.baomingyijieshu' : 'peakDuel.zigesaiyijieshu'),
    })
  }

  private drawLeaders(): void {
    const rows = RankModel.ins.getRankDatas(RankEnum.Tag.Rank, PeakDuel)
    for (const at of FIGURES) {
      const row = rows[at]
      // With fewer than three rows the remaining figures are left as they are, showing their
      // placeholder if they never had a row.
      if (row) {
        this.get(`playerNode${at}`, PeakDuelModItem)?.setViewData(row)
      }
    }
  }

  // ---------------------------------------------------------------- taps

  private onSignUp(): void {
    const { state, stage } = this.model
    if (state === Entry.none) {
      zq.proxy.peakDuelProxy.reqSignUp()
    } else {
      // An entered player is told so up to stage 4. Once the contest is over (5), or if the entry
      // was missed, the toast says that signing up has ended.
      const isIn = state === Entry.entered && stage <= PeakDuelStage.champion
      zq.module.toast(isIn ? 'peakDuel.yibaomingtishi' : 'peakDuel.baomingyijieshu', true)
    }
  }

  private onMatch(): void {
    const { state, stage, leftTimes, leftPurchases } = this.model
    // The checks run from the most basic obstacle on: no entry, wrong stage, no attempts. With 0
    // attempts but 2 purchases left the tap offers a purchase; with 0 of both it only shows a
    // toast.
    if (state !== Entry.entered) {
      zq.module.toast('peakDuel.firstEnter', true)
      return
    }
    if (stage !== PeakDuelStage.identity) {
      zq.module.toast('peakDuel.zigesaiyijieshu', true)
    } else if (leftTimes > 0) {
      zq.module.open(UIID.PeakDuelMatchWin)
    } else if (leftPurchases > 0) {
      this.onBuy()
    } else {
      zq.module.toast('guild.tzcisb', true)
    }
  }

  private onBuy(): void {
    // Checked here as well as in onMatch, because btnAdd calls this method directly.
    if (!this.model.checkBuyLimit()) {
      zq.module.toast('peakDuel.zuidagoumaitishi', true)
      return
    }
    const [code, count] = zq.cfg.get('Peak').get('Config').buy_cost
    const name = CfgUtils.getCfgByCode(code)?.name ?? ''
    const func = () => {
      // Runs when the player confirms. The stage may have moved on while the dialog was open, so
      // it is tested again before the cost and the request.
      if (this.model.stage > PeakDuelStage.identity) {
        zq.module.toast('peakDuel.zigesaiyijieshu', true)
      } else if (GameUtils.isEnoughItem([[code, count]], true)) {
        zq.proxy.peakDuelProxy.reqBuy()
      }
    }
    GameUtils.openAlertWin({
      content: this.localized('copy.shifouxiaohaogoumaicishu', [count, name, 1]),
      sureObj: { func },
    })
  }
}

const STAND = 'stand'

/** One of the first three players of the ranking, as a figure. */
export class PeakDuelModItem extends BaseViewComp<RankRow | undefined> {
  override initEvents(): void {
    this.setOnClickButton('btnArea', () => GameUtils.checkPlayerInfo(this._vdata?.role_id))
  }

  override initShow(): void {
    this.redraw()
  }

  override setViewData(row: RankRow): this {
    super.setViewData(row)
    // Until the item is shown the row is only kept; initShow draws it.
    if (this.isShow) {
      this.redraw()
    }
    return this
  }

  private redraw(): void {
    const row = this._vdata
    this.setShown('img_xuwei', !row)
    this.setShown('nodeInfo', !!row)
    if (!row) {
      return
    }
    // The defaults replace undefined fields only, as destructuring lets null through.
    const { name = '', role_id = 0, role_skin, sex = 1, title = 0 } = row
    this.updateLabel('labName', name)
    this.updateLabel('labServer', `${this.localized('common.qufu1')}${GameUtils.roleID2SID(role_id)}`)
    const look = models.RoleModel.vo.getSkinSpineId(role_skin, sex)
    const figure = { actName: STAND, isAutoPlay: true, loop: true, scale: 1.3, y: 0 }
    zq.display.addSkeleton(look, this.get('model'), figure)
    // A title needs a positive code and a config row not marked is_kong. If the row is missing,
    // the title still counts and its icon is looked up.
    const isTitled = title > 0 && !CfgUtils.getCfgByCode<ImageRow>(title)?.is_kong
    this.updateImg('imgTitle', isTitled ? CfgUtils.getIconByCode(title) : '', false)
  }
}

register('PeakDuelSignUpPanel', PeakDuelSignUpPanel)
register('PeakDuelModItem', PeakDuelModItem)
