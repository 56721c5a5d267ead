/*
 * Draws the player's grade, the season clock, the next grade gift and the remaining matches and
 * purchases, and turns taps into requests to the server. Values come from the shared
 * TierMatchModel into the draw methods that initShow hands to keepDrawn, while requests leave
 * through zq.proxy.tierMatch. One SeasonTime serves the clock: drawSeason works it out, then
 * showTime reads it again with the event that comes once a second. drawGift leaves its verdict in
 * _getGiftTip, and onGift acts on it. An opponent that is already waiting takes the player to the
 * matching window instead of a new search.
 */
import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { alertRemembers } from '../../app/items/alerts'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { RankEnum } from '../../ranks/RankEnum'
import { BasePanelComp, coloured, XButton, XListItem } from '../../ui'
import { COLOUR } from '../../ui/theme'
import { SeasonTime } from './seasonTime'
import { TierMatchModel } from './TierMatchModel'
import { CLASS_STARS, TierMatchOrderVar, TierMatchVal } from './TierMatchVal'

const MATCH = Ask.findTierRival
const ALL_TEAMS = 0
const { Keys, Red } = TierMatchVal
const Remember = { buy: 'TierMatchBuyTimes', hide: 'TierMatchHideTeam' } as const

const words = (text: string) => ({ text, textColor: COLOUR.ink })
const counted = (count: number) => ({ text: String(count), textColor: count > 0 ? COLOUR.good : COLOUR.bad })

/** Shows the player's grade in this season, and starts the next match. */
export class TierMatchMainPanel extends BasePanelComp {
  private readonly time = new SeasonTime()
  /** the tip for a tap on the gift; null when the gift can be claimed */
  private _getGiftTip: string | null = null

  private get model(): TierMatchModel {
    return TierMatchModel.ins
  }

  override initEvents(): void {
    const open = (view: 'TierMatchRecordWin' | 'TierMatchRewardsWin' | 'TierMatchOrderWin') => () =>
      zq.module.open(UIID[view])
    const buttons: { readonly [name: string]: () => void } = {
      matchBtn: () => this.onMatch(),
      addBtn: () => this.onBuy(),
      btnLineUp: () => this.onLineUp(),
      getBtn: () => this.onGift(),
      btnReport: open('TierMatchRecordWin'),
      btnAward: open('TierMatchRewardsWin'),
      btnWarOrder: open('TierMatchOrderWin'),
      btnRank: () => zq.module.open(UIID.RankPage, { ranks: [RankEnum.Type.TierMatch] }),
    }
    for (const [name, onTap] of Object.entries(buttons)) {
      this.setOnClickButton(name, onTap)
    }
    this.setOnClickButton('btnHelp', () => zq.module.showHelpWin(UIID.TierMatchPage))?.setPlayBtnSound(false)
    this.addEvent('GlobalPerSecond', () => this.showTime())
    this.addEvent('ParternFormatPageClose', () => this.join())
    // A successful search leads to the same check as opening the panel, so the matching window
    // appears only once the model holds an opponent.
    this.onResActionSuc(MATCH, this.openMatch)
  }

  override initShow(): void {
    // Pairs with reqInOut(0) in onDispose; the two calls must stay balanced, or the server keeps a
    // wrong idea of whether the player is watching.
    zq.proxy.tierMatch.reqInOut(1)
    this.bindRed(Red.matchNum, undefined, 'matchBtn')
    this.bindRed(Red.gradeGift, undefined, 'getBtn')
    this.bindRed(Red.challenged, undefined, 'btnReport')
    this.bindRed(TierMatchOrderVar.Red.order, undefined, 'btnWarOrder')
    for (const draw of [this.drawSeason, this.drawGrade, this.drawGift, this.drawCounts]) {
      this.keepDrawn(draw)
    }
    // Brings the player back to an opponent that was found earlier and not yet dealt with.
    this.openMatch()
  }

  override onDispose(): void {
    zq.proxy.tierMatch.reqInOut(0)
  }

  private openMatch(): void {
    // The check for an open window matters because both initShow and the answer to a search come
    // here, and the window must not be opened twice.
    if (this.model.isVaildMatch() && !zq.module.has(UIID.TierMatchingWin)) {
      zq.module.open(UIID.TierMatchingWin)
    }
  }

  // ---------------------------------------------------------------- display

  private drawSeason(): void {
    this.time.workOut()
    this.showTime()
  }

  private showTime(): void {
    // The state is read before and after left(), because that call can pass the turn of a season
    // and run drawTurn. The running-season text needs both readings to be true; otherwise the
    // texts of the break are written.
    const wasOpen = this.time.isOpen
    const left = DateUtils.getFormatBySecond3_2(this.time.left(() => this.drawTurn()))
    const { isOpen } = this.time
    this.setShown('nodeMatch', isOpen)
    this.setShown('nodeRest', !isOpen)
    if (wasOpen && isOpen) {
      this.updateLabel('labSeason', `${this.localized('tierMatch.reduiseSeasonTime')}${left}`)
    } else {
      this.updateLabel('labSeason', this.localized('tierMatch.truceDesc'))
      this.updateLabel('labRest', `${this.localized('tierMatch.nextSeasonTime')}${left}`)
    }
  }

  /** A season has begun or ended. */
  private drawTurn(): void {
    // The gift button and the counts depend on whether the season is open, which changes with the
    // clock alone, so both are drawn anew at the turn.
    this.keepDrawn(this.drawGift)
    this.keepDrawn(this.drawCounts)
  }

  private drawGrade(): void {
    const { model } = this
    const grade = model.curGrade
    const row = model.getGrade()
    const star = row?.star ?? 0
    const most = starsOf(grade)
    // Finds the first grade of the next class by id, which relies on consecutive ids within a
    // class. With grade 12 at star 2 in a class of 5 stars, 12 - 2 + 5 + 1 gives 16, since the
    // class covers 11 to 15.
    const next = most === undefined ? null : model.getGrade(grade - star + most + 1)
    this.updateImg('imgGrade', row ? `picture@tier/${row.tier_img}` : '')
    this.updateLabel('labNext', next ? this.localized('tierMatch.nextGrade', next.class) : '')
    // With no next class, the stars are written as a number, for instance "x37", because the row
    // of stars below is cut off at CLASS_STARS.
    this.updateLabel('labGrade', next ? (row?.class ?? '') : `${row?.class ?? ''}x${star}`)
    // One cell for each star of the class, true for those the player has: star 2 of 5 gives two
    // true cells and three false ones, if CLASS_STARS allows five. At the top, where the class has
    // no known size, the player's own stars set the length.
    const cells = Array.from({ length: Math.min(most ?? star, CLASS_STARS) }, (_, at) => at < star)
    this.updateXList('listStar', cells)
  }

  private drawGift(): void {
    const { model } = this
    const gift = model.getGradeGift()
    const grade = gift?.tier?.[0]
    const name = model.getGradeStr(grade)
    this.updateXList('listGift', GameUtils.createProps(gift?.reward_first ?? []))
    this.updateLabel('labGift', this.localized('tierMatch.reward', name || ' '))
    // Here isOpen means that the gift is still unclaimed, not that the season runs. The model
    // falls back to the last claimed gift when none is left, and then the id no longer exceeds the
    // claimed one.
    const isOpen = grade !== undefined && (gift?.id ?? 0) > (model.get(Keys.GetMaxGradeGiftId) ?? 0)
    const isReached = isOpen && (model.get(Keys.SeasonMaxGradeId) ?? 0) >= grade
    // Three cases. With 3 gifts claimed and gift 4 asking for grade 10, a season's best of 12
    // makes it claimable and a best of 8 gives the hint. If there is no gift 4, gift 3 is shown as
    // already claimed.
    const [label, tip] = isReached
      ? (['tierMatch.rewardBtn', null] as const)
      : isOpen
        ? (['shop.wdd', this.localized('tierMatch.rewardTip', name)] as const)
        : (['common.yilingqu', this.localized('charge.jlylq')] as const)
    // Null is the signal for onGift to send the claim, so a tip must be set in both other cases.
    this._getGiftTip = tip
    this.get('getBtn', XButton)
      ?.setBtnLabel(this.localized(label))
      .setGrayScale(!isReached || !model.isOpen)
  }

  private drawCounts(): void {
    const { isOpen, leftTimes, leftPurchases } = this.model
    // During the break the labels keep their last text; showTime hides nodeMatch then, and
    // drawTurn fills them again when a season begins.
    if (isOpen) {
      this.updateRichText('labMatch', [words(this.localized('tierMatch.matchNum')), counted(leftTimes)])
      this.updateRichText('labBuy', [words(this.localized('tierMatch.buyTimes')), counted(leftPurchases)])
    }
  }

  // ---------------------------------------------------------------- taps

  private onMatch(): void {
    const { model } = this
    // The order of the checks decides which reason the player is told. A search is requested only
    // when the season is open, a match is left, the teams are complete and no opponent waits
    // already.
    if (!model.isOpen) {
      zq.module.toast(Tip.matchesRest)
    } else if (!model.checkMatchNum()) {
      zq.module.toast('guild.tzcisb', true)
    } else if (!model.judgeTeamsComple()) {
      zq.module.toast(Tip.rowsNotFilled)
      this.onLineUp()
    } else if (model.isVaildMatch()) {
      zq.module.open(UIID.TierMatchingWin)
    } else {
      zq.proxy.tierMatch.reqMatch()
    }
  }

  private onGift(): void {
    if (!this.model.isOpen) {
      zq.module.toast(Tip.matchesRest)
    } else if (this._getGiftTip === null) {
      zq.proxy.tierMatch.reqTargetAward(this.model.showGradeGiftId)
    } else {
      zq.module.toast(this._getGiftTip)
    }
  }

  private onBuy(): void {
    const prices = zq.cfg.get('TierMatch').get('Config').buy_challenge_cost
    const { buyTimes } = this.model
    // Prices are keyed by the number of the purchase, counted from 1: after two purchases the key
    // is 3.
    const price = prices[buyTimes + 1]
    if (buyTimes >= Object.keys(prices).length) {
      zq.module.toast('peakDuel.zuidagoumaitishi', true)
    } else if (!price) {
      zq.module.toast('tierMatch.numTip', true)
    } else {
      const [code, count = 0] = price
      const name = CfgUtils.getCfgByCode(code)?.name ?? ''
      const thing = coloured(name, CfgUtils.getQualityColor2ByCode(code))
      // The request is sent only if isEnoughItem returns true, and that is tested when the player
      // confirms, not when the alert opens.
      const func = () => GameUtils.isEnoughItem([price], true, true) && zq.proxy.tierMatch.reqBuyTimes()
      GameUtils.openAlertWin({
        content: this.localized('tierMatch.buyTimesTips', [count, thing]),
        rememberKey: Remember.buy,
        price: count,
        sureObj: { func },
      })
    }
  }

  private onLineUp(): void {
    const canHide = this.model.checkCanHideTeam()
    models.FormModel.startMultiFormat(this.model, ALL_TEAMS, {
      succession: () => this.remindOfHiding(),
      hide: [canHide, canHide, canHide],
      change: true,
    })
  }

  private remindOfHiding(): void {
    // The reminder stays away once its alert has a remembered choice, once some team is hidden, or
    // while the grade is too low for hiding.
    const isTold = alertRemembers[Remember.hide] !== undefined
    if (!isTold && !this.model.judgeTeamIsHide() && this.model.checkCanHideTeam()) {
      GameUtils.openAlertWin({ content: this.localized('tierMatch.yincangduiwu'), rememberKey: Remember.hide })
    }
  }

  /**
   * Runs when the formation page closes; an incomplete set of teams is not reported to the server.
   */
  private join(): void {
    if (this.model.judgeTeamsComple()) {
      zq.proxy.tierMatch.reqJoin()
    }
  }
}

/** The number of stars in the grade's class, found by the later grades; undefined at the top. */
function starsOf(grade: number): number | undefined {
  // Walks up from the next grade while the stars rise and stops where they fall back. From star 2,
  // the following stars 3, 4, 5, 1 give 5. With no later grade the loop never runs and the result
  // stays undefined.
  const model = TierMatchModel.ins
  let most: number | undefined
  for (let id = grade + 1, row = model.getGrade(id); row; row = model.getGrade(++id)) {
    if (most && row.star <= most) {
      break
    }
    most = row.star
  }
  return most
}

export class TierMatchStarItem extends XListItem<boolean> {
  override dataChanged(): void {
    this.updateImg('imgStar', { grey: !this.data })
  }
}

register('TierMatchMainPanel', TierMatchMainPanel)
register('TierMatchStarItem', TierMatchStarItem)
